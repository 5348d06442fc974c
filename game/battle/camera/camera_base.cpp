/*
 * Keeps the state that the battle cameras share: the kind of view, whether the camera is changing,
 * and who can be seen. Each view event goes through BeginView, which records the kind and raises
 * the changing flag. Lowering that flag is left to the derived camera once its move is done.
 * HandelSkillCamera and ShowHitSide then pick out the fighters for a skill.
 */
#include "game/battle/camera/camera_base.h"

#include <algorithm>

#include "core/event_constants.h"
#include "engine/loop/calls.h"
#include "game/battle/scene/card_world.h"
#include "game/battle/scene/fight_manager.h"

ENG_CLASS(CameraBase, BaseEventListener)

static void SetShown(const eng::Ref<eng::Node>& part, bool isShow) {
    if (part) part->SetActive(isShow);
}

void CameraBase::AddListeners() {
    using E = EventConstants;
    using eng::Bind;
    Listen(E::CAMERA_NORMAL, Bind<&CameraBase::OnNormalViewEvent>(this));
    Listen(E::CAMERA_FEATURE, Bind<&CameraBase::OnFeatureViewEvent>(this));
    Listen(E::CAMERA_FOLLOW, Bind<&CameraBase::OnFollowViewEvent>(this));
    Listen(E::KEY_FRAME_END, Bind<&CameraBase::OnKeyFrameEndEvent>(this));
    Listen(E::CAMERA_GAME_BEGIN, Bind<&CameraBase::OnGameBeginEvent>(this));
    Listen(E::BLOOD_SHOW_HIDE,
           EventManager::callback(this, [](const GEvent& event) { ShowHeadBars(event.GetData<bool>(0)); }));
}

void CameraBase::SetChanging(bool isChanging) {
    // A view event may arrive while there is no FightManager; the flag is then left alone.
    if (FightManager::Instance) FightManager::Instance->IsChangingCamera = isChanging;
}

void CameraBase::ShowHeadBars(bool isShow) {
    if (FightManager::Instance) SetShown(FightManager::Instance->headerBarAllGo, isShow);
}

void CameraBase::BeginView(CameraType type) {
    currentCameraType = type;
    SetChanging(true);
}

void CameraBase::OnNormalViewEvent() {
    BeginView(CameraType::NORMAL_SIGHT);
}

void CameraBase::OnFeatureViewEvent(const GEvent&) {
    BeginView(CameraType::FEATURE_SIGHT);
    ShowHeadBars(false);
}

void CameraBase::OnFollowViewEvent(const GEvent& event) {
    // An event without an entity keeps whoever was followed before.
    if (const auto entity = event.GetData<EntityPtr>(0)) currentRoleTrans = entity->RoleTransform;
    BeginView(CameraType::MOVE_SIGHT);
    ShowHeadBars(false);
}

void CameraBase::OnGameBeginEvent() {
    BeginView(CameraType::GAME_BEGIN_SIGHT);
}

void CameraBase::HandelSkillCamera(bool isShow, int featureId, bool isHitMyTeam, const EntityList& hurters) {
    // Id 0 means that nobody is featured, and every living fighter not skipped below then simply
    // gets isShow.
    const EntityPtr featured = featureId ? CardWorld::Instance->GetEntityById(featureId) : nullptr;
    for (const EntityPtr& entity : CardWorld::Instance->AllCard()) {
        if (!entity->IsAlive) continue;
        // Comes before the skip below, so that in a close view those who take part lose their
        // shadows too.
        if (currentCameraType != CameraType::NORMAL_SIGHT) SetShown(entity->ShadowTransform, false);
        const bool isHelped = isHitMyTeam && featured && entity->IsMyRole == featured->IsMyRole;
        // Those who are hit or helped stay as they are. The featured one is never skipped, even
        // when listed among the hurters.
        if (entity != featured && (isHelped || std::ranges::find(hurters, entity) != hurters.end())) continue;
        // With isShow false the featured fighter gets true and the others false; with isShow true
        // it is the other way round.
        SetShown(entity->RoleTransform, isShow != (entity == featured));
        SetShown(entity->HitTransform, isShow != (entity == featured));
    }
}

void CameraBase::ShowHitSide(bool isLeft, const EntityList& hurters) {
    constexpr float kFlickerSeconds = 0.1f;
    if (CardWorld::Instance->AllCard().empty()) return;
    for (const EntityPtr& hurter : hurters) {
        // The hurters are shown one by one first, as an earlier view may have hidden them.
        if (hurter->IsAlive) SetShown(hurter->RoleTransform, true);
    }
    const auto showSides = [](bool my, bool other) {
        EventManager::Send(EventConstants::ROLE_SHOW_OR_HIDE_MY, my);
        EventManager::Send(EventConstants::ROLE_SHOW_OR_HIDE_ENTITY, other);
    };
    // For isLeft, the MY event says show and the ENTITY event says hide. A tenth of a second later
    // both say show, so neither side stays hidden.
    showSides(isLeft, !isLeft);
    eng::After(kFlickerSeconds, {this, [showSides] { showSides(true, true); }});
}
