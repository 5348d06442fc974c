/*
 * Maps a stage point to the screen through one camera and back out through the interface camera,
 * so a canvas node can follow it.
 */
#include "game/battle/hud/flow_target.h"

#include "game/battle/camera/camera_manager.h"
#include "game/battle/scene/fight_init.h"

ENG_CLASS(FlowTarget, eng::Component)

eng::Vec3 FlowTarget::WorldToUIPos(eng::Vec3 world, const eng::Camera* camera) {
    if (!FightInit::Instance) return world;
    const CameraManager& cameras = *FightInit::Instance->cameraManager;
    return cameras.cameraFightUI->ScreenToWorld((camera ? *camera : *cameras.cameraRole).WorldToScreen(world));
}

void FlowTarget::OnLate() {
    // While the target is missing or inactive, the node stays where it was last put.
    if (target && target->ActiveSelf()) node->SetPosition(WorldToUIPos(target->Position()));
}
