// The cameras of a battle and its canvas.
#pragma once

#include "engine/gfx/camera.h"
#include "engine/scene/widget.h"

// Ties the two cameras and the canvas of a battle, found by name, to the parts that OnCreate adds
// to them. Until then the three plain references are empty.
class BloodNumCtrl;
class CameraModel;
class ShakeCameraMain;

class CameraManager final : public eng::Component {
public:
    eng::Widget<eng::Camera> cameraRole{this, "RoleCamera"};
    eng::Widget<eng::Camera> cameraFightUI{this, "FightUICamera"};
    eng::Widget<eng::Node> fightUICanvas{this, "CanvasFightUI"};
    eng::Ref<CameraModel> cameraModel;
    eng::Ref<ShakeCameraMain> shakeCameraMain;
    eng::Ref<BloodNumCtrl> bloodNumCtrl;

    void OnCreate() override;
};
