// The part of FightModel that sets up a wave and hands out its instructions.
#include <algorithm>

#include "config/config_service.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "game/battle/fight_model.h"
#include "game/battle/fighter/skill_ids.h"
#include "game/battle/scene/fight_manager.h"
#include "proto/common_types.pb.h"
#include "proto/enums.h"

using namespace Velmark;
using Core::XProto::ConfigService;

namespace {

// By FIGHTEVENT, from 1.
constexpr std::string_view kInstructionEvents[] = {
    EventConstants::INSTRUCTION_BATTLE_BEGIN, EventConstants::INSTRUCTION_BATTLE_END,
    EventConstants::INSTRUCTION_ROUND_BEGIN,  EventConstants::INSTRUCTION_ROUND_END,
    EventConstants::INSTRUCTION_ACTION,       EventConstants::INSTRUCTION_TRIGGER_PASSIVESKILL,
    EventConstants::INSTRUCTION_TRIGGER_BUFF, EventConstants::INSTRUCTION_TRIGGER_STAR,
};
// Goes with the end event when a wave runs to its end; SkipBattle passes its caller's choice
// instead.
constexpr bool kShowResult = true;

// An ultimate that is absent or ruled out by the base skill is looked up as 0, and an id without a
// row is left out. The map is keyed by id, so the same id twice gives one entry.
FightInfo::SkillMap SkillsOf(const WarFighterInfo& fighter) {
    const bool hasUltimate = fighter.ultimate_skill_id() > 0 && !SkillIds::HasNoUltimate(fighter.base_skill_id());
    FightInfo::SkillMap skills;
    for (const int id : {fighter.base_skill_id(), hasUltimate ? fighter.ultimate_skill_id() : 0}) {
        if (const auto* row = FightModel::GetSkillById(id)) skills.emplace(id, row);
    }
    return skills;
}

// Says in the log which one is missing.
bool FindRows(const WarFighterInfo& fighter, FightInfo& info) {
    // A card fills cardCfgInfo alone. A monster fills the two monster rows, its look being found
    // through the FacadeID of the first, so a null cardCfgInfo marks a monster. On false
    // SetRoleData drops the fighter.
    const ConfigService& tables = ConfigService::Instance();
    const auto missing = [&](std::string_view what) {
        Log::Error("no this {0}: {1}", what, fighter.card_id());
        return false;
    };
    if (fighter.is_monster() < 1) {
        info.cardCfgInfo = tables.CardCfgList.GetOne(fighter.card_id());
        return info.cardCfgInfo || missing("role");
    }
    info.monsterAttrCfgInfo = tables.MonsterAttrCfgList.GetOne(fighter.card_id());
    if (!info.monsterAttrCfgInfo) return missing("monsterAttr");
    info.monsterFacadeCfgInfo = tables.MonsterFacadeCfgList.GetOne(info.monsterAttrCfgInfo->FacadeID);
    return info.monsterFacadeCfgInfo || missing("monsterFacade");
}

// The sort is stable, so fighters with an equal pos keep the order of the record.
void SortFightInfo(std::vector<FightInfo>& side) {
    std::ranges::stable_sort(side, {}, [](const FightInfo& info) { return info.warFighterInfo->pos(); });
}

}  // namespace

int FightModel::GetBattleCount() const {
    return WarInfo ? WarInfo->battles_size() : 0;
}

// Goes through all waves, not just the current one, and takes a row once, compared by address: two
// fighters with the same base skill add one row.
std::vector<const FightModel::SkillCfg*> FightModel::GetBattleSkills() const {
    std::vector<const SkillCfg*> skills;
    for (int wave = 0; wave < GetBattleCount(); ++wave) {
        for (const WarFighterInfo& fighter : WarInfo->battles(wave).fighters()) {
            for (const auto& [id, row] : SkillsOf(fighter)) {
                if (std::ranges::find(skills, row) == skills.end()) skills.push_back(row);
            }
        }
    }
    return skills;
}

// Answers false if a battle is running, if it was skipped or if no wave is left. The flag is up in
// all three cases, so whoever starts a later wave has to lower it first. isPvp is set after
// ClearInfo, which resets it.
bool FightModel::SetWarInfoData(int wave, bool isPvpMode) {
    ClearInfo();
    isPvp = isPvpMode;
    if (std::exchange(IsFightingStatus, true)) return false;
    if (isSkip || wave >= GetBattleCount()) {
        Log::Info("无多余波怪");
        return false;
    }
    SetRoleData(*WarInfo->mutable_battles(wave));
    SetInstructionData(wave, WarInfo->battles(wave));
    SetWarStageData(wave);
    // The first wave has to load the stage; later ones use the one that stands.
    if (wave == 0) {
        SetDataComplete();
    } else if (FightManager::Instance) {
        FightManager::Instance->StartNextBattleRound();
    }
    return true;
}

void FightModel::ClearInfo() {
    loadCount = 0;
    // With battleIndex 1 and three waves this gives 2 and 3, which FightRole shows as 2/3.
    battleRoundCur = battleIndex + 1;
    battleRoundMax = GetBattleCount();
    fightInfoMy.clear();
    fightInfoEnermy.clear();
    isPvp = false;
    curStageCfg = nullptr;
}

void FightModel::SetRoleData(WarBattleInfo& wave) {
    for (WarFighterInfo& fighter : *wave.mutable_fighters()) {
        FightInfo info;
        if (!FindRows(fighter, info)) continue;
        // The name goes into the record itself, so later readers of warFighterInfo find it.
        // FindRows has succeeded, so without a card there is a monster look to take it from.
        if (fighter.name().empty())
            fighter.set_name(info.cardCfgInfo ? info.cardCfgInfo->Name : info.monsterFacadeCfgInfo->Name);
        info.skillCfgInfo = SkillsOf(fighter);
        // Points at one fighter but shares ownership of the whole record, so it stays valid when
        // WarInfo is replaced. A camp that is neither blue nor red lands in no list.
        info.warFighterInfo = {WarInfo, &fighter};
        if (BattleCampType::CampBlue == fighter.camp()) fightInfoMy.push_back(info);
        if (BattleCampType::CampRed == fighter.camp()) fightInfoEnermy.push_back(info);
    }
    SortFightInfo(fightInfoEnermy);
    SortFightInfo(fightInfoMy);
}

void FightModel::SetInstructionData(int index, const WarBattleInfo& wave) {
    Log::Info("warBattleInfo.Instructions.Count :{0}", wave.instructions_size());
    fightInfoQueue.clear();
    // These are bare pointers into WarInfo, filed under the wave's index. The readers look them up
    // by battleIndex, so the two have to agree or the wave has no instructions.
    fightInfoQueue[index].assign(wave.instructions().pointer_begin(), wave.instructions().pointer_end());
}

void FightModel::SetWarStageData(int wave) {
    // Picked at the first wave and kept, so later waves belong to the same stage even if the next
    // main stage has moved on. MonsterIndex counts from 1, so wave 0 takes the row with 1.
    if (wave == 0) m_FoughtStage = GetNextMainStageCfg();
    curStageCfg = nullptr;
    if (!m_FoughtStage) return Log::RedInfo("没有关卡挑战了哦");
    curStageCfg = ConfigService::Instance().StagesCfgList.Find(
        [&](const auto& row) { return row.StageID == m_FoughtStage->StageID && row.MonsterIndex == wave + 1; });
    CurMainStageId = AfterWarMainStageId;
}

// Passes over what it can't send and returns the first instruction it has sent. Code 5 sends the
// fifth event, INSTRUCTION_ACTION; 0 is logged as an error, and 9 lies past the eight events and
// is dropped. Dropped ones count in instructionNum too.
const WarInstruction* FightModel::DoNextInstruction() {
    curWarInstruction = nullptr;
    const auto queue = fightInfoQueue.find(battleIndex);
    if (isSkip || queue == fightInfoQueue.end()) return nullptr;
    while (!queue->second.empty()) {
        const WarInstruction* next = queue->second.front();
        queue->second.pop_front();
        ++instructionNum;
        const int code = next->fight_event();
        if (code == 0) {
            Log::Error("InstructionStatus.UNKNOWN");
        } else if (code < 0 || code > std::ssize(kInstructionEvents)) {
            Log::Info("no this instruction");
        } else {
            // Set before the event goes out, so that handlers can read it. The instruction is off
            // the queue by then, so a handler that asks for the next one gets the one after it.
            curWarInstruction = next;
            if (::FIGHTEVENT::FeBattleEnd == code) break;
            EventManager::Send(kInstructionEvents[code - 1]);
            return next;
        }
    }
    // A wave also ends when its instructions run out.
    const WarInstruction* last = curWarInstruction;
    // The return value was taken beforehand, since a handler may change curWarInstruction. It is
    // null if the queue ran out without an end instruction.
    EventManager::Send(EventConstants::INSTRUCTION_BATTLE_END, kShowResult);
    return last;
}

void FightModel::SkipBattle(bool IsShowResult) {
    // Raised before the event: DoNextInstruction then returns null without ending the wave a
    // second time, and SetWarInfoData takes no further wave until InitFightInfo lowers it.
    isSkip = true;
    const auto queue = fightInfoQueue.find(battleIndex);
    if (queue == fightInfoQueue.end()) return;
    curWarInstruction = queue->second.empty() ? nullptr : queue->second.back();
    EventManager::Send(EventConstants::INSTRUCTION_BATTLE_END, IsShowResult);
}

std::shared_ptr<HeadList> FightModel::GetRoleListByFightSpeed() {
    headList->clear();
    const auto queue = fightInfoQueue.find(battleIndex);
    if (isSkip || queue == fightInfoQueue.end()) return nullptr;
    // The queue holds what is still to be played, in playing order, so nothing is sorted here. The
    // list is one shared object filled again on each call, so a receiver that keeps it sees the
    // new content.
    for (const WarInstruction* instruction : queue->second) {
        if (!(::FIGHTEVENT::FeAction == instruction->fight_event())) continue;
        headList->push_back({instruction->action().actor(), instruction->action().skill_id()});
        if (std::ssize(*headList) == ROLE_NUM_MAX) break;
    }
    return headList;
}

// Without a stage the old list stays; a stage with fewer than two ids leaves it empty. Sex 1 takes
// the second id, other values the first.
void FightModel::SetStagesDialogueCfg() {
    IsDialogueEnd = false;
    if (!curStageCfg) return;
    stageDialogueCfgList.clear();
    if (curStageCfg->DialogueID.size() < 2) return;
    const int id = curStageCfg->DialogueID[PlayerRoleInfo::Sex == 1 ? 1 : 0];
    stageDialogueCfgList =
        ConfigService::Instance().StageDialogueCfgList.FindAll([id](const auto& row) { return row.DialogueID == id; });
}

void FightModel::RemoveStageDialogue() {
    IsOpenDialogue = false;
    stageDialogueCfgList.clear();
}
