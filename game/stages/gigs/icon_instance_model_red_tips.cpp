/*
 * Works out the red dots of the gigs from the list of places and the config tables. The first
 * method covers gigs to collect or begin and runs on the timer as well as after a new list. The
 * second covers the rewards of each place and level, and also runs after a claim. The third covers
 * interviews and upgrades per place.
 */
#include <algorithm>

#include "config/systems.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "game/account/system_open_manager.h"
#include "game/stages/gigs/icon_instance_model.h"
#include "proto/common_types.pb.h"
#include "ui/reddot/red_tip_manager.h"

static bool AreGigsOpen() {
    // The timer leads here too, so a closed system must not raise a toast each time.
    constexpr bool kWithToast = false;
    return DataAccess::systemOpenModel->IsSystemOpen(System::Gigs, kWithToast);
}

void IconInstanceModel::RedTipIconInstanceInner() {
    if (!AreGigsOpen()) return;
    // The test for 0 is needed, because an idle place would otherwise look like a gig that ended
    // long ago.
    const auto isDone = [](const PlacePtr& place) { return place->end_time() != 0 && SecondsLeft(*place) <= 0; };
    const auto isIdle = [](const PlacePtr& place) {
        const auto* row = ConfigService::Instance().PlaceCfgList.GetOne(place->place_id());
        // A job level of 0 means the first interview is still to be won, so there is no gig to
        // begin; RedTipUpgradeInterview lights a dot for that case.
        return row && place->end_time() == 0 && place->job_level() != 0 && PlayerRoleInfo::Level >= row->UnlockLevel;
    };
    RedTipManager& tips = RedTipManager::Instance();
    tips.Notice(TipType::IconInstanceGetRewardInnerBtn, std::ranges::any_of(placeInfoList, isDone));
    tips.Notice(TipType::IconInstanceItemDo, std::ranges::any_of(placeInfoList, isIdle));
}

void IconInstanceModel::RedTipIconInstanceRecord() {
    RedTipManager& tips = RedTipManager::Instance();
    for (const PlaceLevelCfg& row : ConfigService::Instance().PlaceLevelCfgList) {
        const PlacePtr place = FindPlace(row.PlaceID);
        if (!place) continue;
        // At job level 2, the row of level 3 is dark, both rewards of level 1 count as earned, and
        // those of level 2 depend on the gigs done.
        if (place->job_level() < row.PlaceLevel) {
            tips.Notice(TipType::IconInstanceRecordItem, false, row.Id);
            continue;
        }
        const auto isEarned = [&](size_t reward) {
            if (place->job_level() > row.PlaceLevel) return true;
            const auto times = GigTerms::Element(row.DoneTimes, reward, "PlaceLevelCfg.DoneTimes");
            return times && place->finish_job_times() >= *times;
        };
        // The second reward counts only once the first is earned, so a test of first also covers
        // the use of status for both dots below.
        const bool first = isEarned(0), second = first && isEarned(1);
        const Velmark::PlaceRewardStatus* status = RewardStatus(*place, row.PlaceLevel);
        if (first && !status) return Log::Error("星路记叙:红点判断失败，PlaceRewardStatus待填充");
        tips.Notice(TipType::IconInstanceTimesItem1, first && status->reward_1() == 0, row.Id);
        tips.Notice(TipType::IconInstanceTimesItem2, second && status->reward_2() == 0, row.Id);
    }
}

void IconInstanceModel::RedTipUpgradeInterview() {
    if (!AreGigsOpen()) return;
    RedTipManager& tips = RedTipManager::Instance();
    for (const auto& place : placeInfoList) {
        const int id = place->place_id();
        if (!ConfigService::Instance().PlaceCfgList.GetOne(id)) continue;
        const PlaceLevelCfg* level = GetPlaceLevelByIDAndLevel(id, place->job_level());
        // The top level has no row after it, so a place there can't rise, however many gigs it has
        // done.
        const bool mayRise =
            level && GetPlaceLevelByIDAndLevel(id, level->PlaceLevel + 1) && HasEarnedNextLevel(*place, *level);
        // For a place that may rise, pass_interview decides between the dots: 0 calls for the
        // interview, 1 for the upgrade.
        const bool awaitsInterview = place->job_level() == 0 || (mayRise && place->pass_interview() == 0);
        tips.Notice(TipType::IconInstanceItemInterview, awaitsInterview, id);
        tips.Notice(TipType::IconInstanceItemUpgrade, mayRise && place->pass_interview() == 1, id);
    }
}
