/*
 * Brings a wave onto the stage. CreateEntity copies the fighters from FightModel, enters them into
 * CardWorld and hands each to the FightRole on its slot. Their loading is counted by
 * RoleResourceLoadDownOne, and the last one starts BeginWave, which waits a second, builds the
 * index by id and asks the model for the first instruction. StartNextBattleRound clears all of
 * this and takes the same path again. The lists, maps and action state are shared with the methods
 * that perform the instructions.
 */
#include "game/battle/scene/fight_manager.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/loop/calls.h"
#include "engine/ui/group.h"
#include "game/battle/effects/effect_manager.h"
#include "game/battle/effects/effect_play.h"
#include "game/battle/fight_model.h"
#include "game/battle/fighter/fight_role.h"
#include "game/battle/fighter/spine_buff_layer_manager.h"
#include "game/battle/scene/card_world.h"
#include "game/battle/scene/fight_init.h"
#include "proto/common_types.pb.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "ui/framework/ui_tool.h"

ENG_CLASS(FightManager, BaseEventListener)

using eng::Bind;

void FightManager::OnCreate() {
    Instance = this;
    // Has to be there before CreateEntity runs, which reaches it through CardWorld::Instance.
    node->Add<CardWorld>();
    InitFightRoles();
    BaseEventListener::OnCreate();
}

void FightManager::AddListeners() {
    using E = EventConstants;
    Listen(E::ON_Fight_COMPLETE, Bind<&FightManager::OnFightComplete>(this));
    Listen(E::ROLE_CREATE_ENTITY, Bind<&FightManager::CreateEntity>(this));
    Listen(E::ROLE_RESOURCE_LOAD_DOWN_ONE, Bind<&FightManager::RoleResourceLoadDownOne>(this));
    Listen(E::ROLE_SHOW_OR_HIDE_MY, Bind<&FightManager::RoleShowOrHideMe>(this));
    Listen(E::ROLE_SHOW_OR_HIDE_ENTITY, Bind<&FightManager::RoleShowOrHideEntity>(this));
    Listen(E::INSTRUCTION_BATTLE_BEGIN, Bind<&FightManager::OnInstructionBattleBegin>(this));
    Listen(E::INSTRUCTION_BATTLE_END, Bind<&FightManager::OnInstructionBattleEnd>(this));
    Listen(E::INSTRUCTION_ROUND_BEGIN, Bind<&FightManager::OnInstructionRoundBegin>(this));
    Listen(E::INSTRUCTION_ROUND_END, Bind<&FightManager::OnInstructionRoundEnd>(this));
    Listen(E::INSTRUCTION_ACTION, Bind<&FightManager::OnInstructionAction>(this));
    Listen(E::INSTRUCTION_TRIGGER_PASSIVESKILL, Bind<&FightManager::OnInstructionTriggerPassiveSkill>(this));
    Listen(E::INSTRUCTION_TRIGGER_BUFF, Bind<&FightManager::OnInstructionTriggerBuff>(this));
    Listen(E::INSTRUCTION_TRIGGER_STAR, Bind<&FightManager::OnInstructionTriggerStar>(this));
}

// Every child of the two side nodes counts as a slot, so the scene decides how many fighters fit.
void FightManager::InitFightRoles() {
    for (Node* slot : m_My->Children())
        MyFightRoles.push_back(slot->Add<FightRole>());
    for (Node* slot : m_Enermy->Children())
        EnermyFightRoles.push_back(slot->Add<FightRole>());
}

FightRole* FightManager::GetFightRole(int id) const {
    const auto found = fightRoleDic.find(id);
    // Also null for a fighter who got no slot, since the index takes in taken roles alone.
    return found == fightRoleDic.end() ? nullptr : found->second.Get();
}

FightRole* FightManager::GetFightRoleByName(std::string_view name) const {
    for (const auto* side : {&MyFightRoles, &EnermyFightRoles}) {
        for (const auto& role : *side) {
            if (role && role->node->name == name) return role.Get();
        }
    }
    return nullptr;
}

void FightManager::CreateEntity() {
    BeginSetRolesData();
    BeginLoadSpine();
    OnUpdateHeadIcon();
    SoundManager::Instance().PlaySESound(SoundEventIds::S_BATTLE_1_1);
    // With nobody to load, no report will ever come, so the wave has to be started here.
    if (fightInfoMy.empty() && fightInfoEnermy.empty()) BeginWave();
}

void FightManager::BeginSetRolesData() {
    // The wave works on its own copies: their sizes are the number of reports to wait for, and
    // both must be set before LoadSpine can cause the first report.
    fightInfoMy = DataAccess::fightModel->fightInfoMy;
    fightInfoEnermy = DataAccess::fightModel->fightInfoEnermy;
    if (fightInfoMy.empty()) return;
    for (const FightInfo& info : fightInfoMy)
        CardWorld::Instance->CreateRolePlayer(info);
    for (const FightInfo& info : fightInfoEnermy)
        CardWorld::Instance->CreateRoleEnermy(info);
}

void FightManager::BeginLoadSpine() {
    LoadSpine(fightInfoMy, true);
    LoadSpine(fightInfoEnermy, false);
}

void FightManager::LoadSpine(const std::vector<FightInfo>& fightInfos, bool isMyRole) {
    constexpr const char *PrefebNameMy = "Team_", *PrefebNameEnermy = "Enermy_";
    for (const FightInfo& info : fightInfos) {
        // Positions count from 1 and slot names from 0, so position 3 of the player's side is
        // "Team_2". Position 0 gives "Team_-1", which names no slot. The wide type keeps the
        // subtraction from overflowing.
        const int64_t index = int64_t{info.warFighterInfo->pos()} - 1;
        const std::string slot = (isMyRole ? PrefebNameMy : PrefebNameEnermy) + std::to_string(index);
        FightRole* role = GetFightRoleByName(slot);
        // If two fighters claim one position, the first keeps it and the second is merely counted
        // as loaded.
        if (role && !role->IsTaken()) {
            role->SetData({info, slot});
        } else {
            RoleResourceLoadDownOne();  // nobody waits for one who has no place
        }
    }
}

void FightManager::RoleResourceLoadDownOne() {
    // With 5 fighters against 3, the eighth report starts the wave. The test is for equality, so a
    // further report doesn't start it twice. The count is kept in FightModel and has to begin at 0
    // for each wave.
    if (++DataAccess::fightModel->loadCount == std::ssize(fightInfoMy) + std::ssize(fightInfoEnermy)) BeginWave();
}

void FightManager::BeginWave() {
    constexpr float kEntranceSeconds = 1;
    Log::Info("spine 加载完成");
    const auto begin = [this] {
        // The index comes first, because the instructions look their fighters up by id.
        InitFightRoleDic();
        DataAccess::fightModel->DoNextInstruction();
    };
    eng::After(kEntranceSeconds, {this, begin});
}

void FightManager::InitFightRoleDic() {
    fightRoleDic.clear();
    for (const auto* side : {&MyFightRoles, &EnermyFightRoles}) {
        for (const auto& role : *side) {
            // Of two roles with one id the first stays, and the player's side is entered first.
            if (role->IsTaken()) fightRoleDic.emplace(role->RoleId, role);
        }
    }
}

void FightManager::StartNextBattleRound() {
    Log::Info("StartNextBattleRound");
    // The old wave must be gone before the new one enters: CardWorld would refuse an id it still
    // holds, and a taken slot would turn its new fighter away.
    CardWorld::Instance->RemoveEntityAll();
    RemoveRoleGO();
    InitFightRoles();
    CreateEntity();
}

// What the fighters have asked for ends with them.
void FightManager::RemoveRoleGO() {
    FightInit::Instance->spineBuffLayerManager->Clear();
    for (auto* side : {&MyFightRoles, &EnermyFightRoles}) {
        // The list is emptied before the roles leave, so whatever Leave sets off no longer finds
        // them in it.
        for (const auto& role : std::exchange(*side, {}))
            role->Leave();
    }
    fightRoleDic.clear();
    bloodDic.clear();
    roleParentTransformDic.clear();
    roleGoDic.clear();
    HurtEntityList.clear();
    curMoveRole = 0;
    // With an empty snapshot, the first list of the next wave reports all its buffs as gained.
    m_Buffs = {};
}

void FightManager::RoleShowOrHideMe(const GEvent& event) {
    // This handler acts on the Enermy node and the next one on the My node. An alpha of 0 makes
    // the side invisible but leaves its nodes active.
    m_Enermy->GetOrAdd<eng::Group>()->alpha = event.GetData<bool>(0) ? 1 : 0;
}

void FightManager::RoleShowOrHideEntity(const GEvent& event) {
    m_My->GetOrAdd<eng::Group>()->alpha = event.GetData<bool>(0) ? 1 : 0;
}

void FightManager::ChangeRolesLayer(bool isMyRole, int layer) {
    for (const auto& [id, figure] : roleGoDic) {
        // The figures don't know their side, so it is asked of the entity. A fighter who is no
        // longer in CardWorld keeps its layer.
        const EntityPtr entity = CardWorld::Instance->GetEntityById(id);
        if (figure && entity && entity->IsMyRole == isMyRole) UiTool::SetLayerForAll(figure.Get(), layer);
    }
}

void FightManager::SetSceneEffect() {
    constexpr const char* sceneEffect = "scene_wutai_effect_1";
    EffectPlay* effect = FightInit::Instance->effectManager->PlayEffect(sceneEffect, eng::Callback<>());
    if (!effect) return Log::Error("no this effect :{0}", sceneEffect);
    Node* scenery = FightInit::Instance->sceneLayer.Get();
    effect->InitPosition(scenery, false, {});
    // Scenery with a place of its own for the effect gets it there, at the origin of that place.
    // Otherwise it stays where InitPosition has put it.
    if (Node* place = scenery->Find("wutai/wutai_effect")) {
        effect->node->SetParent(place);
        effect->node->SetLocalPosition({});
    }
}
