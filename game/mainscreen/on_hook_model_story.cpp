// The part of OnHookModel that knows which parts of the story the player has seen.
#include <algorithm>

#include "config/conf_value.h"
#include "config/config_service.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "game/mainscreen/on_hook_model.h"
#include "proto/game_message.pb.h"

using namespace Velmark;
using Core::XProto::ConfigService;

// Once after each login.
void OnHookModel::InitPlotReviewCfg() {
    // The flag is set before the work, so a second call returns at once until Clear, even if the
    // first one stopped at a missing chapter. Such a stop comes before the later chapters are read
    // and before the seen parts are requested.
    if (std::exchange(m_IsInitCfg, true)) return;
    Max_Section = ConfValue(Conf::ChapterCount);
    for (int chapter = 1; chapter <= Max_Section; ++chapter) {
        const auto& parts = CfgDic[chapter] = GetPartPlotByPartID(chapter);
        if (parts.empty()) return Log::Error("章节配置不存在,章节大ID == {0}", chapter);
        sectionName.push_back(parts.front()->PartName);
        sectionBGID.push_back(parts.front()->BgResourceID);
    }
    CsPlotReviewList();
}

// Only rows for the player's sex count, so PlayerRoleInfo::Sex must be known before the chapters
// are set up. The totals behind the percentages rest on this too.
std::vector<const Core::Model::PlotReviewPartCfg*> OnHookModel::GetPartPlotByPartID(int part) const {
    return ConfigService::Instance().PlotReviewPartCfgList.FindAll(
        [&](const PlotReviewPartCfg& row) { return row.Part == part && row.Sex == PlayerRoleInfo::Sex; });
}

const Core::Model::PlotReviewPartCfg* OnHookModel::GetOne(int id) {
    return ConfigService::Instance().PlotReviewPartCfgList.GetOne(id);
}

void OnHookModel::CsPlotReviewList() {
    SendTos(CS_PLOT_REVIEW_LIST());
}

// Sending does not mark the part as seen. It enters serverDataList only when NtfPlotReviewFinish
// arrives.
void OnHookModel::CsFinishPlotReview(int id, int cost) {
    if (ServerDataListHas(id)) return;
    CS_FINISH_PLOT_REVIEW message;
    message.set_plot_review_id(id);
    message.set_use_coin(cost);
    SendTos(message);
}

bool OnHookModel::ServerDataListHas(int id) const {
    return std::find(serverDataList.begin(), serverDataList.end(), id) != serverDataList.end();
}

// Here the part is named by its chapter and its index in it, so each seen id is looked up in the
// config. Ids without a row are ignored.
bool OnHookModel::ServerDataListHas(int part, int index) const {
    return std::any_of(serverDataList.begin(), serverDataList.end(), [&](int id) {
        const auto* row = GetOne(id);
        return row && row->Part == part && row->Index == index;
    });
}

// Any sex other than 1 or 2 gives false.
bool OnHookModel::IsDoneFirst() const {
    constexpr int kOpeningForMen = 10101, kOpeningForWomen = 20101;
    if (PlayerRoleInfo::Sex == 1) return ServerDataListHas(kOpeningForMen);
    return PlayerRoleInfo::Sex == 2 && ServerDataListHas(kOpeningForWomen);
}

// The server's list replaces the local one entirely. The percentages are rebuilt before the event,
// so that listeners read fresh numbers.
void OnHookModel::NtfPlotReview(const NTF_PLOT_REVIEW_LIST& message) {
    serverDataList.assign(message.plot_review_id().begin(), message.plot_review_id().end());
    InitHookData();
    EventManager::Send(EventConstants::OnHookModel_InitData);
}

void OnHookModel::NtfPlotReviewFinish(const NTF_PLOT_REVIEW_FINISH& message) {
    serverDataList.push_back(message.plot_review_id());
    Log::RedInfo("服务器更新数据 = {0}", message.plot_review_id());
    InitHookData();
    EventManager::Send(EventConstants::OnHookModel_RefreashData);
}

// How much of each chapter was seen.
void OnHookModel::InitHookData() {
    // Everything is rebuilt from serverDataList each time, so completeNum has one entry per
    // chapter, with chapter 1 at position 0. A chapter with nothing seen still gets an empty list
    // in DataDic.
    completeNum.clear();
    DataDic.clear();
    for (int chapter = 1; chapter <= Max_Section; ++chapter) {
        std::vector<int>& seen = DataDic[chapter];
        for (const int id : serverDataList) {
            if (const auto* row = GetOne(id); row && row->Part == chapter) seen.push_back(id);
        }
        const size_t total = CfgDic[chapter].size();
        // Integer division rounds down: 3 of 8 parts give 37. The test for zero keeps a chapter
        // without rows from dividing by zero.
        completeNum.push_back(total ? static_cast<int>(seen.size() * 100 / total) : 0);
    }
}
