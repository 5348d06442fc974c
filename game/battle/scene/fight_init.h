// The root of a battle's scene: it puts the managers on their layers, and everybody finds them here. The nodes stand in
// data/res/UI/battle/FightStage.ui.
#pragma once

#include "engine/scene/widget.h"
#include "ui/framework/base_event_listener.h"

class BillBloodManager;
class CameraManager;
class EffectManager;
class SpineBuffLayerManager;

class FightInit final : public BaseEventListener {
public:
    static inline eng::Ref<FightInit> Instance;  // empty outside of battles

    eng::Widget<eng::Node> RoleLayer{this, "RoleLayer"};
    eng::Widget<eng::Node> sceneLayer{this, "SceneLayer"};
    eng::Ref<EffectManager> effectManager;
    eng::Ref<BillBloodManager> billBloodManager;
    eng::Ref<SpineBuffLayerManager> spineBuffLayerManager;
    eng::Ref<CameraManager> cameraManager;

    void OnCreate() override;
    void OnDestroy() override;

private:
    eng::Widget<eng::Node> m_EffectLayer{this, "EffectLayer"};
    eng::Widget<eng::Node> m_SpineBuffLayer{this, "SpineBuffLayer"};
    eng::Widget<eng::Node> m_CameraLayer{this, "CameraLayer"};

    void AddListeners() override;
    void OnChangeFightSpeed(const GEvent& event);
};
