// The part of FightManager that performs the instructions of a wave. Each asks for the next one when it is done.
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/loop/calls.h"
#include "game/battle/effects/effect_manager.h"
#include "game/battle/fight_model.h"
#include "game/battle/fighter/fight_role.h"
#include "game/battle/fighter/skill_ids.h"
#include "game/battle/scene/card_world.h"
#include "game/battle/scene/fight_manager.h"
#include "proto/common_types.pb.h"
#include "proto/enums.h"

using namespace Velmark;

namespace {

// Seconds of game time.
constexpr float kOpeningTime = 1.2f;
// Used when IsNormalSkillNext says yes; otherwise OnInstructionAction waits for
// FightModel::delaySkillTime.
constexpr float kBeforeNormalSkill = 0.2f;
constexpr float kAfterUltimate = 2;
// WatchAction breaks off an action that is still running after this time, so that one stuck skill
// can't hold up the replay.
constexpr float kLongestAction = 20;
constexpr float kBeforeResult = 2;

// Looks the model up anew at each call, so delayed callbacks work on the model that is current
// when they run. It must exist by then, as the pointer is dereferenced unchecked.
FightModel& Replay() {
    return *DataAccess::fightModel;
}

// A view of the field's own pointer array, without copying. It holds only as long as the message
// lives and the field isn't changed. An empty field gives an empty span.
template <class Record>
std::span<const Record* const> RecordsOf(const google::protobuf::RepeatedPtrField<Record>& field) {
    return {field.data(), static_cast<size_t>(field.size())};
}

// Goes over the records twice, so those hit directly come before those hit by a rebound, each
// group in its recorded order. Records A (rebound), B, C (rebound), D give B, D, A, C. A target
// named by several records is listed as many times, and one without an entity is left out.
template <class Record, class Test>
EntityList TargetsOf(const google::protobuf::RepeatedPtrField<Record>& records, Test isRebound) {
    EntityList targets;
    for (const bool rebounds : {false, true}) {
        for (const Record& record : records) {
            const EntityPtr target = CardWorld::Instance->GetEntityById(record.target());
            if (target && isRebound(record) == rebounds) targets.push_back(target);
        }
    }
    return targets;
}

}  // namespace

void FightManager::OnInstructionBattleBegin() {
    Replay().SetStagesDialogueCfg();
    const int waves = Replay().GetBattleCount();
    // The index counts from 0: with three waves, index 2 is the finale. A battle of a single wave
    // never counts as one, so the effect gets 0.
    const bool isFinale = waves > 1 && Replay().battleIndex == waves - 1;
    EventManager::Send(EventConstants::FIGHT_BATTLE_BEGIN_EFFECT, isFinale ? 1 : 0);
    eng::After(kOpeningTime, {this, [] { Replay().DoNextInstruction(); }});
}

void FightManager::OnInstructionBattleEnd(const GEvent& event) {
    Replay().IsFightingStatus = false;
    // The index moves on before the model is asked for that wave's data. If the model answers
    // true, the method ends here. The event's flag is read only after a false answer, and it must
    // be true for the result to open.
    if (Replay().SetWarInfoData(++Replay().battleIndex, Replay().isPvp) || !event.GetData<bool>(0)) return;
    const auto showResult = [this] {
        headerBarAllGo->SetActive(false);
        OpenFightMainUI(false);
        OpenFightResultUI();
    };
    eng::After(kBeforeResult, {this, showResult});
}

void FightManager::OnInstructionRoundBegin() {
    const WarInstruction& step = *Replay().curWarInstruction;
    // Both parts of a round are optional in the message. The next instruction is asked for in
    // either case, or the replay would stand still.
    if (step.has_round_begin())
        RoundUpdate(RecordsOf(step.round_begin().shows()), RecordsOf(step.round_begin().status()));
    Replay().DoNextInstruction();
}

void FightManager::OnInstructionRoundEnd() {
    const WarInstruction& step = *Replay().curWarInstruction;
    if (step.has_round_end()) RoundUpdate(RecordsOf(step.round_end().shows()), RecordsOf(step.round_end().status()));
    Replay().DoNextInstruction();
}

// The shows go first and the status after them, so the hit points of the status have the last word
// and deaths are judged by them.
void FightManager::RoundUpdate(ShowRecords shows, StatusRecords statuses) {
    RoundUpdateBillBlood(shows);
    RoundUpdateStatus(statuses);
}

void FightManager::RoundUpdateBillBlood(ShowRecords shows) {
    // The shows are grouped by target, and the index handed to the role counts within its own
    // group, starting at 0 for each fighter. The group of a fighter without a role is passed over.
    for (const auto& [target, own] : Replay().GetWarActionShowDic({shows.begin(), shows.end()}, true)) {
        FightRole* role = GetFightRole(target);
        for (int i = 0; role && i < std::ssize(own); ++i)
            role->HandleResulShowtList(target, *own[static_cast<size_t>(i)], i, false, false);
    }
}

// An empty list is logged but still runs through: the buffs are compared with it and the deaths
// are checked, which also covers fighters hurt by the shows alone.
void FightManager::RoundUpdateStatus(StatusRecords statuses) {
    if (statuses.empty()) Log::Info("当前回合无Status");
    SendUpdateRoleBuff(statuses);
    for (const WarFighterStatus* status : statuses) {
        if (FightRole* role = GetFightRole(status->who())) role->UpdateHpList(status->hp());
    }
    SendRoleDeathEvent();
}

// Take must come before the loops that read addDic and reduceDic. Then icons are updated from the
// statuses, new buffs added, and lost ones removed.
void FightManager::SendUpdateRoleBuff(StatusRecords statuses) {
    m_Buffs.Take(statuses);
    // Finds the role or logs an error with the kind of change. The caller gets null then and skips
    // that fighter, while the others go on.
    const auto fighter = [this](int id, std::string_view change) {
        FightRole* role = GetFightRole(id);
        if (!role) Log::Error("无此{0}buff数据,角色id为{1}", change, id);
        return role;
    };
    for (const WarFighterStatus* status : statuses) {
        if (FightRole* role = fighter(status->who(), "")) role->UpdateBuffIcon(*status);
    }
    for (const auto& [who, ids] : m_Buffs.addDic) {
        if (FightRole* role = fighter(who, "增加")) role->AddRoleBuff(ids);
    }
    // A fighter with a status has already had its icons updated from it in the first loop. The
    // empty status would overwrite them, so it is kept for those the list leaves out.
    for (const auto& [who, ids] : m_Buffs.reduceDic) {
        FightRole* role = fighter(who, "移除");
        if (!role) continue;
        role->RemoveRoleBuff(ids);
        // The icons of one whom the list doesn't name go with the buffs.
        if (std::ranges::none_of(statuses, [who = who](const auto* status) { return status->who() == who; }))
            role->UpdateBuffIcon(WarFighterStatus());
    }
}

void FightManager::OnInstructionTriggerPassiveSkill() {
    const WarTriggerPassiveSkill& passive = Replay().curWarInstruction->passive_skill();
    FightRole* role = GetFightRole(passive.who());
    // An id of 0 or less means there is no passive skill to show; the replay goes on all the same.
    if (role && passive.passive_skill_id() > 0) role->UpdateCurRolePassive(passive.passive_skill_id());
    Replay().DoNextInstruction();
}

void FightManager::OnInstructionTriggerBuff() {
    const WarTriggerBuff& buff = Replay().curWarInstruction->buff();
    if (FightRole* role = GetFightRole(buff.who())) role->UpdateCurRoleBuff(buff);
    Replay().DoNextInstruction();
}

void FightManager::OnInstructionTriggerStar() {
    const WarChangeStar& change = Replay().curWarInstruction->change_star();
    // Changes for another camp raise no event.
    if (BattleCampType::CampBlue == change.camp()) EventManager::Send(EventConstants::UPDATE_FIGHT_STAR, change.star());
    Replay().DoNextInstruction();
}

// First of the steps of an action: after the pause comes BeginFight, which may wait again, then
// Fight, which hands over to the actor. OnFightComplete closes the action and asks for the next
// instruction.
void FightManager::OnInstructionAction() {
    const float pause = Replay().IsNormalSkillNext() ? kBeforeNormalSkill : FightModel::delaySkillTime;
    eng::After(pause, eng::Bind<&FightManager::BeginFight>(this));
}

// The camera of an ultimate needs its time to come home.
void FightManager::BeginFight() {
    const auto* last = Replay().currentSkill;
    // The exchange stands first so that the flag is cleared whatever the last skill was. The first
    // action starts at once, as does one after a skill that is no ultimate. After an ultimate, or
    // when no last skill is known, Fight comes 2 seconds later.
    if (std::exchange(Replay().isFirstAction, false) || (last && !last->IsUltimateSkill)) return Fight();
    eng::After(kAfterUltimate, eng::Bind<&FightManager::Fight>(this));
}

// Needs a current action, which both callers check beforehand. Null means that the id isn't
// positive or that no role was found for it.
FightRole* FightManager::Actor() const {
    const int id = Replay().CurAction()->actor();
    return id > 0 ? GetFightRole(id) : nullptr;
}

void FightManager::Fight() {
    // Checked here and not only when the action was planned, because the battle may have been
    // skipped during the pause.
    if (Replay().isSkip || !Replay().CurAction()) return;
    FightRole* actor = Actor();
    // Without an actor nobody would report the end of the attack, so the action is completed right
    // away.
    actor ? actor->OnAttackStart(actor->RoleId) : OnFightComplete();
}

// Works like Fight, with the same checks, but calls the actor's Fight instead of starting its
// attack.
void FightManager::ResumeAction() {
    if (Replay().isSkip || !Replay().CurAction()) return;
    if (FightRole* actor = Actor()) return actor->Fight();
    Log::Info("no this role: {0}", Replay().CurAction()->actor());
    OnFightComplete();
}

void FightManager::WatchAction(FightRole* actor) {
    // The reference is tested when the time is up, since the actor may be gone by then. After a
    // skip there is nothing left to break off.
    const auto giveUp = [actor = eng::Ref(actor)] {
        if (!actor || Replay().isSkip) return;
        Log::Error("the skill {0} of fighter {1} did not end", Replay().currentSkill->SkillID, actor->RoleId);
        actor->BreakOff();
    };
    // Tied to m_Action, which SettleAction ends, and not to the manager, so the watch belongs to
    // this one action.
    eng::After(kLongestAction, {m_Action, giveUp});
}

// Brings the fighters to the state that the record gives for the end of the action. Hit points
// that differ from the recorded status are corrected, and only then are deaths checked, so nobody
// is judged by a passing value.
void FightManager::SettleAction() {
    m_Action.End();
    EffectManager::StopFilming();  // or their backdrop would stay before the stage for a moment
    for (const EntityPtr& target : GetWarShowHurtRoles()) {
        FightRole* role = GetFightRole(target->Id);
        const WarFighterStatus* status = Replay().GetWarFighterStatus(target->Id);
        if (role && status && role->hp != status->hp()) role->UpdateHpList(status->hp());
    }
    SendRoleDeathEvent();
}

void FightManager::OnFightComplete() {
    SettleAction();
    OnUpdateHeadIcon();
    EventManager::Send(EventConstants::CAMERA_NORMAL);
    if (const WarAction* action = Replay().CurAction()) SendUpdateRoleBuff(RecordsOf(action->status()));
    // Comes last because it moves the replay on, while the lines above still need the current
    // action and its status.
    Replay().DoNextInstruction();
}

// Takes the targets from the shows and tells rebounds by the show's type, whereas GetWarHurtRoles
// reads the results and their rebound flag. Both give an empty list without a current action.
EntityList FightManager::GetWarShowHurtRoles() const {
    if (!Replay().CurAction()) return {};
    return TargetsOf(Replay().CurAction()->shows(),
                     [](const WarShow& show) { return DamageType::DamageRebounce == show.show_type(); });
}

EntityList FightManager::GetWarHurtRoles() const {
    if (!Replay().CurAction()) return {};
    return TargetsOf(Replay().CurAction()->results(),
                     [](const WarActionResult& result) { return result.is_rebounce() == 1; });
}

// The flag and the list are set before the roles are told, so a role that looks at them while
// handling the event finds the new hit.
void FightManager::SendRoleHurtEvent(const EntityList& hurters) {
    IsHitAllEffect = false;
    HurtEntityList = hurters;
    for (const EntityPtr& hurter : hurters) {
        if (FightRole* role = GetFightRole(hurter->Id)) role->OnHurtEvent(*hurter);
    }
}

// Asks the role of every card, not just of those hit, and leaves it to UpdateRoleDeath what to do.
void FightManager::SendRoleDeathEvent() {
    for (const EntityPtr& entity : CardWorld::Instance->AllCard()) {
        if (FightRole* role = GetFightRole(entity->Id)) role->UpdateRoleDeath();
    }
}

void FightManager::OnRoleDeath(const EntityParent& entity) {
    OnUpdateHeadIcon();
    RoleDeathBlood(entity);
}

void FightManager::RoleDeathBlood(const EntityParent& entity) {
    // Extracting takes the entry out of the dictionary while finding it. A second call for the
    // same fighter gets an empty handle and does nothing.
    const auto blood = bloodDic.extract(entity.Id);
    if (blood && blood.mapped()) blood.mapped()->SetActive(false);
}

void FightManager::OnUpdateHeadIcon() {
    const std::shared_ptr<HeadList> next = Replay().GetRoleListByFightSpeed();
    // With no list or an empty one no event goes out, so the icons stay as they are.
    if (next && !next->empty()) EventManager::Send(EventConstants::FIGHT_UPDATE_HEAD_ICON, next);
}

bool FightManager::IsNvZhuSkill() {
    return Replay().currentSkill && SkillIds::IsFemaleLead(Replay().currentSkill->SkillID);
}

bool FightManager::IsNanZhuSkill() {
    return Replay().currentSkill && SkillIds::IsMaleLead(Replay().currentSkill->SkillID);
}
