/*
 * Puts the battle's parts on its cameras and canvas when the rig is created. FightManager has to
 * exist by then, since it builds the head bars on the same canvas.
 */
#include "game/battle/camera/camera_manager.h"

#include "game/battle/camera/camera_model.h"
#include "game/battle/camera/shake_camera_main.h"
#include "game/battle/hud/blood_num_ctrl.h"
#include "game/battle/scene/fight_manager.h"

ENG_CLASS(CameraManager, eng::Component)

void CameraManager::OnCreate() {
    cameraModel = cameraRole->node->Add<CameraModel>();
    shakeCameraMain = cameraRole->node->Add<ShakeCameraMain>();
    bloodNumCtrl = fightUICanvas->Add<BloodNumCtrl>();
    FightManager::Instance->CreateHeaderAllGo(fightUICanvas.Get());
    bloodNumCtrl->BloodCamera = cameraRole;
}
