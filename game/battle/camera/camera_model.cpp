/*
 * Moves the battle camera through the close-ups of a skill and back. A feature event picks a place
 * by side and fighter. An attacker's view cuts there and, after AfterChangeShow, follows the path
 * that the skill's CameraID chooses; a victim's view glides there and ends in a white flash. All
 * moves share one tween, and the waiting steps hang on m_CloseUp, so the normal view can break off
 * a close-up at any point.
 */
#include "game/battle/camera/camera_model.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/gfx/material.h"
#include "engine/loop/calls.h"
#include "game/battle/camera/camera_manager.h"
#include "game/battle/fight_model.h"
#include "game/battle/fighter/spine_buff_layer_manager.h"
#include "game/battle/hud/blood_num_ctrl.h"
#include "game/battle/hud/ultimate_skill_name_show.h"
#include "game/battle/scene/card_world.h"
#include "game/battle/scene/fight_init.h"
#include "game/battle/scene/fight_manager.h"

ENG_CLASS(CameraModel, CameraBase)

namespace {

// The number of a row says which way the camera takes; all others below these only drift.
constexpr int kCloseBody = 4001, kFirstRising = 7000, kFirstRetreating = 8000, kFirstStill = 9000;

// Without a current skill this gives 0, which MoveForSkill takes as no move at all.
int CameraOfSkill() {
    return DataAccess::fightModel->currentSkill ? DataAccess::fightModel->currentSkill->CameraID : 0;
}

}  // namespace

void CameraModel::OnCreate() {
    CameraBase::OnCreate();
    ShiftQueue(whiteMaskGo->node, 100);
    ShiftQueue(sceneMaskGo.Get(), -1000);
    // Taken before any view has moved the camera, as the normal view glides back to it.
    originCameraPos = node->LocalPosition();
}

void CameraModel::ShiftQueue(const eng::Node* picture, int shift) {
    constexpr bool kHiddenToo = true;
    if (!picture) return;
    // Hidden pictures are searched too, and only the first drawable found is shifted.
    if (const auto found = picture->Below<eng::Drawable>(kHiddenToo); !found.empty())
        found.front()->OwnMaterial().queue = eng::Material::kDefaultQueue + shift;
}

void CameraModel::AddListeners() {
    CameraBase::AddListeners();
    // No fighter is named here, so all the living are shown or hidden alike.
    const auto showAll = [this](const GEvent& event) { HandelSkillCamera(event.GetData<bool>(0)); };
    Listen(EventConstants::CAMERA_HANDEL_SKILL, EventManager::callback(this, showAll));
    Listen(EventConstants::C_CAMEBACK, eng::Bind<&CameraModel::OnCameBack>(this));
}

void CameraModel::SetCamera(int cameraId) {
    if (!cameraId) return;
    fightCameraCfg = Velmark::Core::XProto::ConfigService::Instance().FightCameraCfgList.GetOne(cameraId);
    // An unknown id leaves the tuning of the previous camera in force.
    if (fightCameraCfg) m_Tuning.Take(*fightCameraCfg);
}

eng::Tween CameraModel::Glide(eng::Vec3 place, float seconds, const eng::Callback<>& done) {
    // One move at a time: two tweens on the same node would pull it to different places.
    m_Move.Kill();
    if (seconds <= 0) node->SetPosition(place);  // a cut: a tween would begin a frame later
    return m_Move = eng::MoveInWorld(node, place, seconds).SetEase(eng::Ease::Linear).OnDone(done);
}

void CameraModel::InView(float seconds, void (CameraModel::*step)()) {
    const auto call = [this, step] {
        if (!Destroyed()) (this->*step)();
    };
    // Tied to m_CloseUp and not to the camera itself, so that OnNormalViewEvent can drop the steps
    // still waiting.
    eng::After(seconds, {m_CloseUp, call});
}

void CameraModel::OnFeatureViewEvent(const GEvent& event) {
    const auto view = event.GetData<std::shared_ptr<FeatureData>>(0);
    if (!view) return;
    CameraBase::OnFeatureViewEvent(event);
    if (view->isUltimateSkill) {
        // With an entity the others are hidden around it; without one a whole side is shown.
        view->entity ? HandelSkillCamera(view->isShowOther, view->entity->Id, view->isSupport, view->hurters)
                     : ShowHitSide(view->isLeft, view->hurters);
        FightManager::Instance->IsShowFightMainUI(false);
    }
    // Has to be set before CameraFeatrue, since DoFeature chooses between cut and glide by it.
    IsAttacker = view->isAttacker;
    CameraFeatrue(*view);
}

void CameraModel::CameraFeatrue(const FeatureData& view) {
    ShowScenery(false);
    if (view.isChangePosition && view.entity) Relocate(view);
    DoFeature(view);
}

void CameraModel::DoFeature(const FeatureData& view) {
    const CameraTuning& t = m_Tuning;
    if (const eng::Node* slot = view.entity ? SlotOf(view.entity->Id) : nullptr) {
        const auto bySide = [&view](eng::Vec3 left, eng::Vec3 right, eng::Vec3 centre) {
            // Support comes before side: a supporting skill takes the centre offset whether it is
            // left or right.
            return view.isSupport ? centre : view.isLeft ? left : right;
        };
        curFeaturePosition =
            slot->LocalPosition() + bySide(t.featureCLeftOffset, t.featureCRightOffset, t.featureCCenterOffset);
        curFeatureOffset = bySide(t.featureSlowLeftOffset, t.featureSlowRightOffset, t.featureSlowCenterOffset);
    } else {
        curFeaturePosition = view.isLeft ? t.featureAllLeftPosition : t.featureAllRightPosition;
    }
    if (IsAttacker) {
        // A tween still running would carry the camera away from the place set next.
        m_Move.Kill();
        return node->SetPosition(curFeaturePosition);
    }
    Glide(curFeaturePosition, t.featureHurtSpeed);
    FinishFeatureCompleteHit();
}

void CameraModel::AfterChangeShow() {
    constexpr float kBannerSeconds = 1.5f;
    FightManager::Instance->IsShowFightMainUI(false);
    if (const auto banner = FightManager::Instance->skillNameShow)
        eng::After(kBannerSeconds, {banner, [banner] { banner->node->SetActive(false); }});
    // Only the attacker's view moves on from here; the victim's has its own course in
    // FinishFeatureCompleteHit.
    if (IsAttacker) InView(m_Tuning.featureBeforeMoveStayTime, &CameraModel::MoveForSkill);
}

void CameraModel::MoveForSkill() {
    constexpr float kBeforeCloseBody = 2;
    const int id = CameraOfSkill();
    // The ranges are tried in order: 0 and 9000 or more stay still, 4001 waits and closes in, 6500
    // only drifts, 7200 drifts, closes in and rises, and 8100 drifts, closes in and draws back.
    if (id < 1 || id >= kFirstStill) return;
    if (id == kCloseBody) return InView(kBeforeCloseBody, &CameraModel::CameraFeatureCloseBody);
    const eng::Vec3 drifted = curFeaturePosition + curFeatureOffset;
    // This drift alone is kept in featureSlowTween, so that the end of the key frames or the
    // camera's return can stop it.
    if (id < kFirstRising) return void(featureSlowTween = Glide(drifted, m_Tuning.featureSlowSpeed, &Arrive));
    Glide(drifted, m_Tuning.featureSlowSpeed);
    // Timed from the start of the drift, not its end. If the drift is still running then, the next
    // Glide cuts it off.
    InView(m_Tuning.featureBeforeFaceSlowTime, &CameraModel::CameraFeatureCloseFarSlowComplete);
}

void CameraModel::CameraFeatureCloseBody() {
    Glide(curFeaturePosition + m_Tuning.featureOneClosePosition, m_Tuning.featureFaceCloseSpeed, &Arrive);
}

void CameraModel::CameraFeatureCloseFarSlowComplete() {
    // The stay at the face is counted from the arrival there.
    Glide(curFeaturePosition + m_Tuning.featureOneClosePosition, m_Tuning.featureFaceCloseSpeed,
          {this, [this] { InView(m_Tuning.featureFaceStayTime, &CameraModel::LeaveFace); }});
}

void CameraModel::LeaveFace() {
    const CameraTuning& t = m_Tuning;
    // Of the ids that come this way, from 7000 up to 8999, those below 8000 rise and the rest draw
    // back.
    if (CameraOfSkill() < kFirstRetreating) {
        Glide(curFeaturePosition + t.featureOneClosePosition + t.featureOneUpPosition, t.featureFaceUpSpeed, &Arrive);
    } else {
        Glide(curFeaturePosition + t.featureOneFarPosition, t.featureFaceFarSpeed, &Arrive);
    }
}

void CameraModel::OnKeyFrameEndEvent() {
    featureSlowTween.Kill();
    SetChanging(false);
}

// The lights come back behind the flash.
void CameraModel::FinishFeatureCompleteHit() {
    constexpr eng::Color originColor{1, 1, 1, 0.5f};
    constexpr float kRiseSeconds = 0.8f, kFadeSeconds = 1;
    SetChanging(false);
    const auto* skill = DataAccess::fightModel->currentSkill;
    if (!skill) return;
    if (skill->CameraID < 1) return ResetView();
    // No flash for this skill. If it is an ultimate one, OnCameBack brings the lights back
    // instead.
    if (skill->SkillWhiteMaskWaitTime < 1) return;

    // Head bars lie above the flash, so they come out of it with the stage.
    const eng::Ref<eng::Drawable> white = whiteMaskGo;
    const eng::Ref<eng::Group> bars = HeadBars();
    const auto rise = [=] {
        white->SetColor(originColor);
        white->node->SetActive(true);
        eng::FadeTo(white, 1, kRiseSeconds);
        bars->alpha = 0;
    };
    const auto fade = [this, white, bars] {
        ShowScenery(true);
        eng::FadeTo(white, 0, kFadeSeconds).OnDone(eng::Bind<&CameraModel::WhiteMissComplete>(this));
        eng::FadeTo(bars, 1, kFadeSeconds);
    };
    // The row counts in hundredths of a second. A wait of 50 and a show time of 200 start the
    // flash at 0.5 s, return the scenery at 1.3 s, begin the fade at 2.5 s and end it at 3.5 s.
    const float wait = static_cast<float>(skill->SkillWhiteMaskWaitTime) * 0.01f;
    eng::After(wait, {this, rise});
    // By now the flash is at its full strength, so the scenery does not visibly jump in.
    eng::After(wait + kRiseSeconds, {this, [this] { ShowScenery(true); }});
    // The fade shows the scenery once more, which covers a show time shorter than the rise.
    eng::After(wait + static_cast<float>(skill->SkillWhiteMaskShowTime) * 0.01f, {this, fade});
}

eng::Group* CameraModel::HeadBars() {
    // The first call adds the group; later ones find it again.
    return FightManager::Instance->headerBarAllGo->GetOrAdd<eng::Group>();
}

void CameraModel::WhiteMissComplete() {
    whiteMaskGo->node->SetActive(false);
    HeadBars()->alpha = 1;
    FightManager::Instance->IsShowFightMainUI(true);
    ShowShowAllShadow();
}

void CameraModel::OnNormalViewEvent() {
    // The base sets the normal view first. HandelSkillCamera reads it, and would otherwise hide
    // the shadows.
    CameraBase::OnNormalViewEvent();
    HandelSkillCamera(true);
    // Without this a close-up step still waiting would take the camera away again during the glide
    // back.
    m_CloseUp.End();
    const auto arrive = [] {
        SetChanging(false);
        // The head bars wait until the camera has arrived.
        EventManager::Send(EventConstants::BLOOD_SHOW_HIDE, true);
    };
    Glide(originCameraPos, m_Tuning.normalSpeed, {this, arrive}).SetEase(eng::Ease::SineIn);
}

void CameraModel::OnCameBack() {
    ReturnAttacker();
    // The drift may still be running, and would go on moving the camera after the skill.
    featureSlowTween.Kill();
    const auto* skill = DataAccess::fightModel->currentSkill;
    if (!skill || skill->IsUltimateSkill != 1) return;
    if (skill->CameraID < 1 || skill->SkillWhiteMaskWaitTime < 1) ResetView();  // no flash brings the lights back
}

void CameraModel::ResetView() {
    CameraManager& rig = *FightInit::Instance->cameraManager;
    ShowScenery(true);
    rig.cameraRole->SetEnabled(true);
    rig.bloodNumCtrl->BloodCamera = rig.cameraRole;
    // There was no flash, but its ending also restores the head bars, the main UI and the shadows.
    WhiteMissComplete();
}

void CameraModel::ShowScenery(bool isShow) {
    // The mask stands in for the scenery, so it is shown exactly when the scenery is not.
    IsShowSceneMask(!isShow);
    FightInit::Instance->sceneLayer->SetActive(isShow);
    FightInit::Instance->spineBuffLayerManager->ShowMarks(isShow);
}

void CameraModel::ShowShowAllShadow() {
    for (const EntityPtr& entity : CardWorld::Instance->AllCard()) {
        // Also gives back the shadows that HandelSkillCamera hid.
        if (entity->ShadowTransform) entity->ShadowTransform->SetActive(true);
    }
    CurSpecialRoleId = 0;
}

// It looks up into the lamps, and down at the fighters as they come on.
void CameraModel::OnGameBeginEvent() {
    constexpr eng::Vec3 rotateUp{-39, 180, 0}, rotateDown{0, 180, 0};
    // The fighters stay hidden for the whole turn, 1 second up and 3 down. Only at its end is
    // their layer switched on and filled.
    FightInit::Instance->RoleLayer->SetActive(false);
    CameraBase::OnGameBeginEvent();
    const auto enter = [] {
        FightInit::Instance->RoleLayer->SetActive(true);
        FightManager::Instance->CreateEntity();
    };
    eng::Sequence()
        .Append(eng::TurnInWorld(node, rotateUp, 1).SetEase(eng::Ease::CubicInOut))
        .Append(eng::TurnInWorld(node, rotateDown, 3).SetEase(eng::Ease::ExpoIn))
        .Call({this, enter});
}
