/*
 * Turns a slot of the stage into one fighter and clears the slot again afterwards. SetData stores
 * the fighter and starts loading the figure; when that is done, LoadSpineBack fills in the
 * numbers, creates the head bar, registers the nodes with FightManager and the entity, and reports
 * the fighter as loaded. Until then RoleId, hp and headBar are not those of the fighter. Leave
 * undoes this and destroys the component, but keeps the node for the next one.
 */
#include "game/battle/fighter/fight_role.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/loop/calls.h"
#include "game/battle/effects/effect_manager.h"
#include "game/battle/effects/effect_play.h"
#include "game/battle/fight_model.h"
#include "game/battle/fighter/spine_loader.h"
#include "game/battle/hud/head_bar.h"
#include "game/battle/scene/card_world.h"
#include "game/battle/scene/fight_init.h"
#include "game/battle/scene/fight_manager.h"
#include "game/mainscreen/on_hook_model.h"
#include "proto/common_types.pb.h"
#include "proto/enums.h"
#include "res/sound/sound_manager.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(FightRole, eng::Component)

void FightRole::OnCreate() {
    // The slot's own place, to which Leave returns the node after the moves of a battle.
    m_Home = node->LocalPosition();
}

EntityPtr FightRole::GetEntity() const {
    return CardWorld::Instance ? CardWorld::Instance->GetEntityById(RoleId) : nullptr;
}

void FightRole::SetData(const LoadSpineInfo& data) {
    constexpr const char* EffectAppear = "normal_e_appear";
    // Started before the load, so the appearance does not wait for the figure.
    AddEffect(EffectAppear);
    fightInfo = data.fightInfo;
    spineLoader = node->Add<SpineLoader>();
    spineLoader->BeginLoad(IsMonster() ? fightInfo.monsterFacadeCfgInfo->SpineName : fightInfo.cardCfgInfo->SpineName,
                           eng::Bind<&FightRole::LoadSpineBack>(this));
}

void FightRole::LoadSpineBack() {
    // Comes first because SetSpineGo needs IsMyRole, which is read from the record here. The event
    // at the end goes out when the fighter is complete.
    SetRoleData();
    const int thousandths =
        IsMonster() ? fightInfo.monsterFacadeCfgInfo->SpineScale : fightInfo.cardCfgInfo->FightSpineScale;
    // The tables hold whole numbers: 850 means a scale of 0.85, and below a height of 230 means
    // 2.3.
    const float scale = static_cast<float>(thousandths) * 0.001f;
    spineLoader->SetSpineGo(IsMyRole, {scale, scale, 1});
    spineLoader->SetRoleActionManager();
    EventManager::Send(EventConstants::ROLE_RESOURCE_LOAD_DOWN_ONE);
}

void FightRole::SetRoleData() {
    const Velmark::WarFighterInfo& record = *fightInfo.warFighterInfo;
    RoleId = record.wid();
    hp = record.hp();
    IsMyRole = BattleCampType::CampBlue == record.camp();
    Pos = record.pos();
    const int hundredths =
        IsMonster() ? fightInfo.monsterFacadeCfgInfo->SpineBloodHeight : fightInfo.cardCfgInfo->SpineBloodHeight;
    roleHeigh = static_cast<float>(hundredths) * 0.01f;

    constexpr int kLeaningCard = 3001;
    constexpr float kLean = 0.15f, kHeadHeight = 0.7f;
    // One card has its bar moved sideways, by -0.15 on the player's side and by 0.15 on the other,
    // so the shift is mirrored. Other cards get 0.
    const float lean = record.card_id() != kLeaningCard ? 0 : IsMyRole ? -kLean : kLean;
    bloodPos->SetLocalPosition({lean, roleHeigh});
    wavePosition->SetLocalPosition({0, roleHeigh - kHeadHeight});

    // Needs RoleId and IsMyRole from above, and has to exist before the calls that fill it.
    headBar = FightManager::Instance->CreateHeadBar(IsMyRole, RoleId);
    headBar->AddTargetPosition(bloodPos.Get());
    // A monster's level comes from its own row, so the level in the record counts for cards alone.
    headBar->UpdateLevel(IsMonster() ? fightInfo.monsterAttrCfgInfo->MonsterLevel : record.level());
    headBar->ShowSkillBg(false);
    headBar->ShowBuffBg(false);
    shadowImg->SetSprite(SpriteTool::GetSprite("ui_fight1_Atlas", "shadow"));
    UpdateHpList(hp);
    SetRoleTransform();
}

// One whose figure didn't load still takes part, unseen.
void FightRole::SetRoleTransform() {
    m_Figure = node->Find("role");
    if (!m_Figure) m_Figure = Node::Create("role", node);
    // emplace keeps an entry that already stands under this id, so the one from an earlier wave
    // has to be gone before.
    FightManager::Instance->roleParentTransformDic.emplace(RoleId, node);
    FightManager::Instance->roleGoDic.emplace(RoleId, m_Figure);
    const EntityPtr entity = GetEntity();
    // The entity may not exist, and one that already has a figure keeps it.
    if (!entity || entity->RoleTransform) return;
    entity->RoleTransform = m_Figure;
    entity->ShadowTransform = shadowImg->node;
    entity->HitTransform = hitPosition;
}

void FightRole::Leave() {
    if (m_Curtain) m_Curtain->Stop();  // or it would close on whoever takes the slot
    // The moves are stopped before the node goes home, or a running one would carry it off again.
    m_Move.Kill();
    tweenLRMove.Kill();
    node->SetLocalPosition(m_Home);
    // A battle may have hidden these, and the next fighter in the slot expects them on view.
    for (Node* part : {node, shadowImg->node, hitPosition.Get()})
        part->SetActive(true);
    shadowImg->SetSprite(nullptr);
    // There is no bar yet if the fighter leaves before the figure has loaded.
    if (headBar) eng::Destroy(headBar->node);
    eng::Destroy(m_Figure);
    eng::Destroy(spineLoader);
    eng::Destroy(this);
}

void FightRole::ResetIdle() {
    if (spineLoader) spineLoader->Idle();
}

// The boss has a panel of its own.
void FightRole::UpdateRoleInfo() {
    const OnHookModel& stages = *DataAccess::onHookModel;
    // IsMonster is asked before MonsterID is read, because a card has no monsterAttrCfgInfo.
    if (!stages.isHasBoss || !IsMonster() || fightInfo.monsterAttrCfgInfo->MonsterID != stages.bossMonsterId) return;
    // The round is capped for the display: a current round of 4 with three waves still reads 3/3.
    const FightModel& fights = *DataAccess::fightModel;
    *roleShowMessage = {
        .roleId = RoleId,
        .name = fightInfo.warFighterInfo->name(),
        .curBlood = hp,
        .fullBlood = fightInfo.warFighterInfo->max_hp(),
        .level = fightInfo.monsterAttrCfgInfo->MonsterLevel,
        .icon = fightInfo.monsterFacadeCfgInfo->HeadIcon,
        .round = eng::Format("{0}/{1}", std::min(fights.battleRoundCur, fights.battleRoundMax), fights.battleRoundMax),
        .pos = Pos,
    };
    EventManager::Send(EventConstants::FIGTH_UPDATE_ROLE_INFO, roleShowMessage);
}

// Returns null if the name is empty or no effect was started. effectEnd is then scheduled with a
// delay of 0, so an action waiting for the effect still goes on; just a name that was given is
// logged.
EffectPlay* FightRole::AddEffect(const std::string& effect, bool isTurn, const eng::Callback<>& effectEnd,
                                 Node* hitAllTrans, eng::Vec3 offset) {
    EffectPlay* play = effect.empty() ? nullptr : FightInit::Instance->effectManager->PlayEffect(effect, effectEnd);
    if (play) {
        play->InitPosition(hitAllTrans ? hitAllTrans : node, isTurn, offset);
        return play;
    }
    if (!effect.empty()) Log::Error("no this effect :{0}", effect);
    if (effectEnd) eng::After(0, effectEnd);
    return nullptr;
}

void FightRole::AddEffectHandle(const std::string& effectName, Node* hitAllTrans, bool isEffectEnd) {
    // Effects of the opponents are turned round. The end is reported to the action on request
    // alone, so several effects can play while one of them ends the wait.
    AddEffect(effectName, !IsMyRole, isEffectEnd ? InAction(&FightRole::OnEffectEnd) : nullptr, hitAllTrans);
}

const FightRole::FightEffectCfg* FightRole::EffectRow(int id) {
    return Velmark::Core::XProto::ConfigService::Instance().FightEffectCfgList.GetOne(id);
}

void FightRole::PlaySound(int64_t id) {
    // Ids of 0 and below mean no sound. The check precedes the cast, which would turn a negative
    // id into a large positive one.
    if (id > 0) SoundManager::Instance().PlaySESound(static_cast<uint32_t>(id));
}
