// Films the stage. For an ultimate it cuts to the attacker and puts out the lights, moves as the skill's row of
// FightCameraCfg says, swings to the side that is hit, and comes home behind a flash.
#pragma once

#include "engine/anim/tween.h"
#include "engine/gfx/renderer.h"
#include "engine/scene/widget.h"
#include "engine/ui/group.h"
#include "engine/ui/image.h"
#include "game/battle/camera/camera_base.h"
#include "game/battle/camera/camera_tuning.h"

class CameraModel final : public CameraBase {
public:
    const Velmark::Core::Model::FightCameraCfg* fightCameraCfg = nullptr;

    void SetCamera(int cameraId);  // 0 changes nothing
    void AfterChangeShow();        // the skill begins
    void FinishFeatureCompleteHit();
    void ResetView();  // the plain stage, at once

    // For sequences (camera_model_places.cpp).
    eng::Vec3 cShowRLEndPoint;  // where a slide across the stage ends
    int CurSpecialRoleId = 0;
    void SetSpecialLRPoint(const EntityParent& entity, bool isLeft);  // puts the fighter where it begins
    void ShowSpecialRole(bool isShow, int roleId);
    void IsShowSceneMask(bool isShow) { sceneMaskGo->SetActive(isShow); }
    static void ShiftQueue(const eng::Node* picture, int shift);

    void OnCreate() override;

private:
    eng::Widget<eng::Node> sceneMaskGo{this, "BlackMask"};
    eng::Widget<eng::Image> whiteMaskGo{this, "WhiteMask"};

    void AddListeners() override;
    void OnNormalViewEvent() override;
    void OnFeatureViewEvent(const GEvent& event) override;
    void OnKeyFrameEndEvent() override;
    void OnGameBeginEvent() override;
    void OnCameBack();

    void CameraFeatrue(const FeatureData& view);
    void DoFeature(const FeatureData& view);
    void MoveForSkill();
    void CameraFeatureCloseBody();
    void CameraFeatureCloseFarSlowComplete();
    void LeaveFace();
    eng::Tween Glide(eng::Vec3 place, float seconds, const eng::Callback<>& done = {});
    void InView(float seconds, void (CameraModel::*step)());
    static void Arrive() { SetChanging(false); }

    void ShowScenery(bool isShow);
    void WhiteMissComplete();
    static eng::Group* HeadBars();
    void ShowShowAllShadow();

    void Relocate(const FeatureData& view);
    eng::Node* Remember(const EntityParent& entity);
    void ReturnAttacker();
    static eng::Node* SlotOf(int roleId);

    CameraTuning m_Tuning;
    eng::Vec3 originCameraPos;
    eng::Vec3 curFeaturePosition, curFeatureOffset;
    bool IsAttacker = false;  // is what the close-up shows
    eng::Tween m_Move, featureSlowTween;
    eng::Lifetime m_CloseUp;  // until it goes home

    eng::Vec3 cShowLeftPoint{11.555f, 0, 0.1f}, cShowRightPoint{-8.445f, 0, 0.1f};
    int changeBackEntityId = 0;  // who was moved for the close-up,
    eng::Vec3 cardOrigionPiont;  // and from where
};
