/*
 * Adds a gaze to a puppet. OnCreate attaches the look parameters and their controller when
 * IsLookAt is set; BindLookAt and FaceTo then choose the target. Without IsLookAt, m_lookCtrler
 * stays empty and both do nothing.
 */
#include "game/story/plot_l2d_role_ctrler.h"

#include "engine/base/format.h"

ENG_CLASS(PlotL2dRoleCtrler, eng::Component, FIELD(IsLookAt), FIELD(IsRaycaster))

namespace {

struct Look {
    const char* parameter;
    eng::LookAxis axis;
    float factor;
};
constexpr Look kLooks[] = {
    {"ParamAngleX", eng::LookAxis::X, 10},     {"ParamAngleY", eng::LookAxis::Y, 10},
    {"ParamEyeBallX", eng::LookAxis::X, 1},    {"ParamEyeBallY", eng::LookAxis::Y, 1},
    {"ParamBodyAngleX", eng::LookAxis::X, 10}, {"ParamBodyAngleY", eng::LookAxis::Y, 1},
};

}  // namespace

void PlotL2dRoleCtrler::OnCreate() {
    PlotL2dNpcCtrler::OnCreate();
    if (!IsLookAt) return;
    for (const Look& each : kLooks) {
        eng::Node* parameter = node->Find(each.parameter);
        // Puppets needn't have every parameter; those they lack are left out of the gaze.
        if (!parameter) continue;
        auto* look = parameter->GetOrAdd<eng::LookParameter>();
        look->axis = each.axis;
        look->factor = each.factor;
    }
    m_lookCtrler = node->GetOrAdd<eng::LookController>();
    m_lookCtrler->center = node;
}

eng::PuppetHits* PlotL2dRoleCtrler::Raycaster() {
    // The component is added at the first call, and later calls get the same one.
    return IsRaycaster ? node->GetOrAdd<eng::PuppetHits>() : nullptr;
}

void PlotL2dRoleCtrler::BindLookAt(eng::Node* center, eng::LookTarget* target) {
    if (!m_lookCtrler) return;
    m_lookCtrler->center = center;
    m_lookCtrler->target = target;
}

void PlotL2dRoleCtrler::FaceTo(bool isRefresh, int flag) {
    if (!m_lookCtrler || (isRefresh && flag == 0)) return;
    // Flag 2 looks for the node Pos2 under PosNode. When there is no such place, the old target is
    // cleared and not kept.
    const eng::Node* place = eng::Node::FindAnywhere(eng::Format("PlotLive2D/RolePool/PosNode/Pos{0}", flag));
    m_lookCtrler->target = place ? place->Get<eng::LookTarget>() : nullptr;
}
