// The part of FightModel that tells what the present action does.
#include <algorithm>

#include "config/config_service.h"
#include "core/log.h"
#include "game/battle/fight_model.h"
#include "game/battle/scene/card_world.h"
#include "proto/common_types.pb.h"
#include "proto/enums.h"

using namespace Velmark;

namespace {

// Records aimed at one fighter, in their order. If the attacker of the first one also has rebounds
// among them, those alone are returned: a plain hit by 1, a rebound by 1 and a rebound by 2 give
// just the second. The pointers lead into the message and are valid no longer than it is.
template <class Record, class Test>
std::vector<const Record*> AimedAt(int id, const google::protobuf::RepeatedPtrField<Record>& records, Test isRebound) {
    std::vector<const Record*> all, rebounds;
    for (const Record& record : records) {
        if (record.target() != id) continue;
        all.push_back(&record);
        if (isRebound(record) && record.attacker() == all.front()->attacker()) rebounds.push_back(&record);
    }
    return rebounds.empty() ? all : rebounds;
}

}  // namespace

const FightModel::SkillCfg* FightModel::GetSkillById(int id) {
    return Core::XProto::ConfigService::Instance().SkillCfgList.GetOne(id);
}

const WarAction* FightModel::CurAction() const {
    const bool isAction = curWarInstruction && ::FIGHTEVENT::FeAction == curWarInstruction->fight_event();
    return isAction ? &curWarInstruction->action() : nullptr;
}

// False also when there is no action or its skill isn't in the table, so it doesn't prove an
// ultimate skill.
bool FightModel::IsNormalSkillNext() const {
    const SkillCfg* skill = CurAction() ? GetSkillById(CurAction()->skill_id()) : nullptr;
    return skill && !skill->IsUltimateSkill;
}

bool FightModel::IsHitMyCampRole(bool isMyRole) const {
    const WarAction* action = CurAction();
    // The first result speaks for the whole action. Without one, or without its target in the
    // world, the answer is false for either camp.
    if (!action || action->results().empty() || !CardWorld::Instance) return false;
    const EntityPtr target = CardWorld::Instance->GetEntityById(action->results(0).target());
    return target && target->IsMyRole == isMyRole;
}

const WarFighterStatus* FightModel::GetWarFighterStatus(int id) const {
    if (!CurAction()) return nullptr;
    for (const WarFighterStatus& status : CurAction()->status()) {
        if (status.who() == id) return &status;
    }
    return nullptr;
}

FightModel::ShowList FightModel::GetWarActionShow(int id) const {
    const WarAction* action = CurAction();
    // The instruction may have moved on while currentSkill is still that of the action started
    // last; shows of another skill would be credited to the wrong one.
    if (!action || !currentSkill || action->skill_id() != currentSkill->SkillID) return {};
    return AimedAt(id, action->shows(),
                   [](const WarShow& show) { return DamageType::DamageRebounce == show.show_type(); });
}

std::vector<const WarActionResult*> FightModel::GetWarActionResult(int id) const {
    const WarAction* action = CurAction();
    if (!action || !currentSkill || action->skill_id() != currentSkill->SkillID) return {};
    return AimedAt(id, action->results(), [](const WarActionResult& result) { return result.is_rebounce() == 1; });
}

// By target, in the order in which the targets first occur.
std::vector<std::pair<int, FightModel::ShowList>> FightModel::GetWarActionShowDic(ShowList shows,
                                                                                  bool isRoundBeginEnd) const {
    // The shows passed in count at the beginning or end of a round, and when there is no action;
    // otherwise those of the action replace them.
    if (const WarAction* action = CurAction(); action && !isRoundBeginEnd)
        shows.assign(action->shows().pointer_begin(), action->shows().pointer_end());
    if (isRoundBeginEnd && shows.empty()) Log::Info("当前回合无Shows");
    std::vector<std::pair<int, ShowList>> groups;
    for (const WarShow* show : shows) {
        // A search through the list instead of a map keeps the order: shows for targets 5, 3, 5
        // give 5 with two shows, then 3 with one.
        auto group = std::ranges::find(groups, show->target(), [](const auto& each) { return each.first; });
        // Inserting may move the list in memory, so the iterator is taken anew.
        if (group == groups.end()) group = groups.insert(group, {show->target(), {}});
        group->second.push_back(show);
    }
    return groups;
}
