/*
 * Writes the role's resource id on the label and turns puppet and label alike; the label is
 * optional, so each use checks it.
 */
#include "game/story/plot_l2d_role_temp.h"

ENG_CLASS(PlotL2dRoleTemp, eng::Component)

void PlotL2dRoleTemp::Init() {
    PlotRole::Init();
    if (NameLabel) NameLabel->SetText(ResId());
}

// The label turns twice, and so stays readable.
void PlotL2dRoleTemp::BodyTo(bool isRefresh, int flag) {
    if (isRefresh && flag == 0) return;
    // With flag 1 the label ends up at 180 + 180 = 360 degrees.
    const eng::Vec3 angles{0, flag == 1 ? 180.f : 0, 0};
    node->SetLocalAngles(angles);
    if (NameLabel) NameLabel->node->SetLocalAngles(angles);
}
