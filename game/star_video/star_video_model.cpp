/*
 * Keeps the player's works and answers questions about them: lookups, total attributes, and
 * whether the next star can be paid for. Readiness has two halves, the debris in the bag and the
 * discussion degree that owned items could bring, and IsReadyForNextStar joins them. RedTipsStatus
 * turns such answers into red dots, keyed by the work's cid. The lists handed out are copies, but
 * the records in them are shared, so a change to a record shows in every list that holds it.
 */
#include "game/star_video/star_video_model.h"

#include <algorithm>

#include "config/config_service.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/account/system_open_manager.h"
#include "game/items/item_prop_manager.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "ui/reddot/red_tip_manager.h"

using Velmark::AVWorkInfo;
using Velmark::Core::XProto::ConfigService;

void StarVideoModel::Clear() {
    aVWorkInfoList.clear();
    currentAVWorkInfo = nullptr;
    avworksStatusChgStoreInfo = nullptr;
    avworksStatusChgStoreDebrisInfo = nullptr;
}

StarVideoModel::Works StarVideoModel::GetAVList(const std::function<bool(const AVWorkInfo&)>& filter) const {
    Works works = aVWorkInfoList;
    if (filter) std::erase_if(works, [&](const AVWorkPtr& work) { return !filter(*work); });
    return works;
}

StarVideoModel::Works StarVideoModel::GetAVListByType(int type) const {
    return GetAVList([=](const AVWorkInfo& work) { return work.type() == type; });
}

StarVideoModel::Works StarVideoModel::GetAVListByStatus(int status) const {
    return GetAVList([=](const AVWorkInfo& work) { return work.status() == status; });
}

AVWorkPtr StarVideoModel::GetWorkByUUID(uint64_t id) const {
    if (const int index = GetWorkIndex(id); index >= 0) return aVWorkInfoList[static_cast<size_t>(index)];
    Log::RedInfo("GetWorkByUUID == null , uuid == {0}", id);
    return nullptr;
}

int StarVideoModel::GetWorkIndex(uint64_t id) const {
    const auto found = std::ranges::find(aVWorkInfoList, id, &AVWorkInfo::uuid);
    return found == aVWorkInfoList.end() ? -1 : static_cast<int>(found - aVWorkInfoList.begin());
}

std::string StarVideoModel::GetStarVideoType(int index) {
    constexpr const char* starVideoTypeArr[] = {"电影", "电视剧", "音乐", "纪录片", "剧场"};
    if (index >= 0 && index < std::ssize(starVideoTypeArr)) return starVideoTypeArr[index];
    Log::Error("There is no genre of works at {0}", index);
    return "";
}

int StarVideoModel::StarEventCompare(const Velmark::AVEvent& x, const Velmark::AVEvent& y) {
    // Subtracts two bools: x handled and y not gives 1 - 0 = 1, so x goes later; the reverse gives
    // -1, and equal flags give 0.
    return (x.is_handle() > y.is_handle()) - (x.is_handle() < y.is_handle());
}

RoleAttrList StarVideoModel::GetWholeWorkAttrList(const AVWorkInfo& work) {
    const BaseRow* row = StarVideoRules::BaseRowOf(work.cid());
    if (!row) return {};
    const Velmark::AdditionAttr& extra = work.attr_info();
    // An attr_id of 0 means that there is no extra attribute, so the type is checked only
    // otherwise. An unknown type is logged and still passed on.
    if (extra.attr_id() != 0 && (extra.attr_type() < 1 || extra.attr_type() > RoleAttrList::kCount))
        Log::Error("Work {0} has the unknown attribute {1}", work.cid(), extra.attr_type());
    const int star = work.star_level(), degree = work.discuss_degree();
    if (star > 0 && star < row->StarLevelLimit)
        Log::RedInfo("curDiscindex:{0}", StarVideoRules::DiscussionRowsReached(*row, star, degree) - 1);
    return RoleAttrList(StarVideoRules::WholeAttributes(
        *row, star, degree, extra.attr_id() != 0 ? extra.attr_type() : 0, extra.attr_value()));
}

RoleAttrList StarVideoModel::GetWholeWorkAttrList(uint64_t uuid) const {
    const AVWorkPtr work = GetWorkByUUID(uuid);
    return work ? GetWholeWorkAttrList(*work) : RoleAttrList();
}

std::vector<std::shared_ptr<ItemPropInfo>> StarVideoModel::GetDonorDebris(int slot) const {
    return ItemPropManager::Instance().GetItems([&](const ItemPropInfo& item) {
        // Debris counts only if the slot accepts its work and the player holds that work at its
        // star limit: with a limit of 5, a work at 4 stars does not release its debris.
        const BaseRow* donor = StarVideoRules::DonorOf(item.ID, slot);
        return donor && std::ranges::any_of(aVWorkInfoList, [&](const AVWorkPtr& work) {
                   return work->cid() == donor->Id && work->star_level() == donor->StarLevelLimit;
               });
    });
}

bool StarVideoModel::IsUpgradeItemEnough(const AVWorkInfo& info, const BaseRow& baseCfg) const {
    if (info.star_level() >= baseCfg.StarLevelLimit) return false;
    // The cost is looked up by the current star: going from 2 to 3 uses the row with StarLevel 2.
    const auto* row = ConfigService::Instance().AVWorksDebrisCostCfgList.Find(
        [&](const auto& cost) { return cost.Rarity == baseCfg.Quality && cost.StarLevel == info.star_level(); });
    if (!row) {
        Log::Info("debrisCostCfg==null:{0} {1} {2}", baseCfg.Quality, info.star_level(), baseCfg.ThemeName);
        return false;
    }
    const auto costs = StarVideoRules::CostsOf(*row);
    // The first cost is paid with the work's own debris, TransInto; the later slots take what
    // GetDonorDebris finds.
    if (ItemPropManager::Instance().GetItemCount(baseCfg.TransInto) < costs[0]) return false;
    for (size_t slot = 1; slot < costs.size(); ++slot) {
        if (costs[slot] == 0) continue;
        int64_t owned = 0;
        for (const auto& debris : GetDonorDebris(static_cast<int>(slot)))
            owned += debris->Count();
        if (owned < costs[slot]) return false;
    }
    return true;
}

bool StarVideoModel::IsMaxDiscussionLevelPossible(const AVWorkInfo& info, const BaseRow& baseCfg) {
    if (info.star_level() >= baseCfg.StarLevelLimit) return false;
    // Unlike the debris cost, the needed degree stands in the row of the star to be reached.
    const auto* next = StarVideoRules::StarRowOf(baseCfg, info.star_level() + 1);
    if (!next) {
        Log::Error("升星配置不存在");
        return false;
    }
    int64_t degree = info.discuss_degree();
    for (const auto& kind : ConfigService::Instance().AVWorksDiscConsumeCfgList) {
        // Widened before multiplying, so a large stock can't overflow an int. A degree of 100 plus
        // 5 items of 10 gives 150, which meets a TotalDiscussion of 140. A degree that is already
        // enough passes at the first kind, even if that adds 0.
        degree += int64_t{kind.AddDiscDegree} * ItemPropManager::Instance().GetItemCount(kind.ItemID);
        if (degree >= next->TotalDiscussion) return true;
    }
    return false;
}

bool StarVideoModel::IsReadyForNextStar(const AVWorkInfo& info) const {
    const BaseRow* row = StarVideoRules::BaseRowOf(info.cid());
    if (!row) return false;
    // Computed up front, so the debris check runs, and logs a missing cost row, even when the
    // degree falls short.
    const bool hasDebris = IsUpgradeItemEnough(info, *row);
    return IsMaxDiscussionLevelPossible(info, *row) && hasDebris;
}

void StarVideoModel::RedTipsStatus() const {
    // With the system closed only the main button's dot is cleared; the dots of the works get no
    // notice.
    if (!DataAccess::systemOpenModel->IsSystemOpen(System::StarVideos, false))
        return RedTipManager::Instance().Notice(TipType::Main_StarVideoBtn, false);
    RedTipsEventActivatedJudge();
    RedTipsEventUpgradeJudge();
    RedTipsEventCompleteAdvertisingJudge();
}

void StarVideoModel::RedTipsEventActivatedJudge() const {
    for (const AVWorkPtr& work : aVWorkInfoList) {
        const bool waits = work->status() == AVWorksStatus::Created;
        // Sent for false as well, which clears the dot once the work leaves Created.
        RedTipManager::Instance().Notice(TipType::StarVideoBeginCreatUI_Activated, waits, work->cid());
    }
}

void StarVideoModel::RedTipsEventUpgradeJudge() const {
    for (const AVWorkPtr& work : GetAVListByStatus(static_cast<int>(AVWorksStatus::Activated)))
        RedTipManager::Instance().Notice(TipType::StarVideoBeginCreatUI_Upgrade, IsReadyForNextStar(*work),
                                         work->cid());
}

void StarVideoModel::RedTipsEventCompleteAdvertisingJudge() const {
    for (const AVWorkPtr& work : GetAVListByStatus(static_cast<int>(AVWorksStatus::Activated))) {
        // Either field is enough to put the dot out, so a work with only a temporary attribute
        // counts as tried too.
        const bool isUntried = !work->has_attr_info() && !work->has_temp_attr();
        RedTipManager::Instance().Notice(TipType::StarVideoBeginCreatUI_Advertising, isUntried, work->cid());
    }
}
