// The part of OnHookModel that sweeps main stages one after another and knows who waits in them.
#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/battle/fight_model.h"
#include "game/mainscreen/on_hook_model.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"

using namespace Velmark;
using Core::XProto::ConfigService;

// The fight is counted first, won or lost. A defeat, the lack of a next stage or the full count
// ends the series; otherwise the next challenge is sent at once. Items of the last won fight are
// still added. The finish flag is only ever raised here, so it has to be lowered before a new
// series.
void OnHookModel::HandleResult() {
    FightModel& fights = *DataAccess::fightModel;
    ++fights.curFiveFightIndex;
    if (fights.IsWon()) AddStageItemsList(fights.StageResult->items());
    const MainStageCfg* next = fights.IsWon() ? fights.GetNextMainStageCfg() : nullptr;
    if (!next || fights.curFiveFightIndex >= FightModel::FIVE_FIGHT_NUM) fights.isFiveFightFinish = true;
    if (!fights.isFiveFightFinish) fights.CsChallengeMainStage(next->StageID, 1);
}

// Adds what is there already, but never debris. Each thing is compared with the list as it was before.
void OnHookModel::AddStageItemsList(const ItemRecords& items) {
    std::vector<ItemBaseInfo>& all = DataAccess::fightModel->StageAllItemList;
    // Kept as a count, not an iterator, because push_back may move the vector; the end is worked
    // out anew for each item. If 3 of a thing are there and the batch brings 2 and 5 of it, the
    // entry becomes 10. If none was there, the batch leaves two entries.
    const auto before = std::ssize(all);
    for (const ItemBaseInfo& item : items) {
        const auto end = all.begin() + before;
        const auto same = std::find_if(all.begin(), end, [&](const ItemBaseInfo& other) {
            return other.cid() == item.cid() && other.type() == item.type() && !(ThingType::Debris == item.type());
        });
        if (same == end) {
            all.push_back(item);
        } else {
            same->set_num(same->num() + item.num());
        }
    }
}

const Core::Model::StagesCfg* OnHookModel::GetStageCfgByMainId(const MainStageCfg& main) {
    return ConfigService::Instance().StagesCfgList.Find(
        [&](const StagesCfg& stage) { return stage.StageID == main.StageID; });
}

// Looks at Monster4 only. A null stage or a missing row at either step gives null.
const Core::Model::MonsterFacadeCfg* OnHookModel::GetMonsterBattlePic(const StagesCfg* stage) {
    const auto* monster = stage ? ConfigService::Instance().MonsterAttrCfgList.GetOne(stage->Monster4) : nullptr;
    return monster ? ConfigService::Instance().MonsterFacadeCfgList.GetOne(monster->FacadeID) : nullptr;
}

// Also sets isHasBoss and bossMonsterId for this stage, so read them after the call. An empty name
// can mean no boss or no monster row; isHasBoss tells which.
std::string OnHookModel::GetMonsterBossName(const StagesCfg& stage) {
    isHasBoss = stage.BossPos > 0;
    bossMonsterId = isHasBoss ? stage.Monster4 : 0;
    const auto* monster = isHasBoss ? ConfigService::Instance().MonsterAttrCfgList.GetOne(bossMonsterId) : nullptr;
    return monster ? monster->Desc : "";
}

std::string OnHookModel::GetStageNum(const StagesCfg* stage) {
    if (!stage) return "";
    const std::string digits = std::to_string(stage->StageID);
    // The search starts behind the first digit and skips the zeros there: 10012 gives 12, 10100
    // gives 100. If only zeros or nothing follow, the answer is 0.
    const size_t first = digits.find_first_not_of('0', 1);
    return first == std::string::npos ? "0" : digits.substr(first);
}
