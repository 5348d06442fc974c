/*
 * Shows the player's works as a wall, filtered by tab and sorted by status and then by what can be
 * done with them. InitUI shows a loading tip and switches the first tab on a moment later;
 * OnTabSelected then stores the tab, and ShowUI takes the list from the model, sorts it, fills the
 * pool and ends the loading. The events listened to go through the same ShowUI with the stored
 * tab.
 */
#include "game/star_video/star_video_main_ui.h"

#include <algorithm>
#include <tuple>
#include <utility>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/chrome/bottom_tip_ui.h"
#include "ui/controls/custom_toggle.h"
#include "ui/framework/ui_utils.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(StarVideoMainUI, BaseFullScreen)

namespace CUI::View {

// Smaller stands earlier. A work without a row is the last of its status.
static std::tuple<int, bool, bool, bool, int, int> PlaceOfWork(const Velmark::AVWorkInfo& work) {
    const auto* row = StarVideoRules::BaseRowOf(work.cid());
    if (!row || !StarVideoRules::StarRowOf(*row, 1)) {
        Log::Error("配置或服务器数据有误");
        // true sorts after false, and 0 after the negative of a positive quality, which puts this
        // work behind the others of its status.
        return {work.status(), true, true, true, 0, work.cid()};
    }
    if (work.status() != AVWorksStatus::Activated)
        return {work.status(), false, false, false, -row->Quality, work.cid()};
    // false sorts first: ready for the next star, then without attributes, then below the star
    // limit. Quality is negated so that a higher one leads: 4 gives -4, which stands before -3. A
    // ready work of quality 2 still precedes an unready one of quality 5.
    return {work.status(),
            !DataAccess::starVideoModel->IsReadyForNextStar(work),
            work.has_attr_info() || work.has_temp_attr(),
            work.star_level() == row->StarLevelLimit,
            -row->Quality,
            work.cid()};
}

bool StarVideoMainUI::InfoComparison(const AVWorkPtr& a, const AVWorkPtr& b) {
    return PlaceOfWork(*a) < PlaceOfWork(*b);
}

void StarVideoMainUI::AddListeners() {
    for (const auto event :
         {EventConstants::StarVideo_NtfAvworksStatusChg, EventConstants::StarVideo_ScAvworksActivate,
          EventConstants::StarVideo_ScAvworksModifyName, EventConstants::StarVideo_ScAvworksUpgradeStar,
          EventConstants::StarVideo_ScAvworksInviteDiscuss})
        Listen(event, Bind<&StarVideoMainUI::RefreshUI>(this));
}

void StarVideoMainUI::InitUI() {
    constexpr float kFirstTabSeconds = 0.1f;
    m_NoItems->SetActive(false);
    m_TabNav->E_OnNotifyToggleOn = Bind<&StarVideoMainUI::OnTabSelected>(this);
    m_TabNav->LabelNormalColor = UIUtils::tabNormalColor;
    m_TabNav->LabelSelectColor = UIUtils::tabSelectedColor;
    m_IsLoading = true;
    MsgCenter::ShowLoadingTips();
    ToolKit::DelayCall(kFirstTabSeconds, Callback<>(this, [this] { m_TabNav->SetToggleOn(m_LastToggle); }));
}

void StarVideoMainUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    BackgroudUI::Instance()->OpenBackgroupUI(kStarVideoBackground);
    BottomTipUI::Instance()->OpenBottomTipUI("在商店星光小铺中可以获取各类型作品");
    DataAccess::starVideoModel->RedTipsStatus();
    // Hidden tabs can't be switched on, so a screen that was covered at once has none yet.
    if (!m_IsLoading && !m_TabNav->AnyTogglesOn()) m_TabNav->SetToggleOn(m_LastToggle);
}

void StarVideoMainUI::OnHide() {
    BaseFullScreen::OnHide();
    BackgroudUI::Instance()->Show(false);
    BottomTipUI::Instance()->Show(false);
    EndLoading();
}

void StarVideoMainUI::OnTabSelected(CustomToggle* toggle) {
    m_LastToggle = toggle->ToggleId();
    // Stopped before the offset is reset, or a wall still gliding could move on from the new
    // offset.
    m_Wall->StopMoving();
    m_Wall->SetOffset({});
    RefreshUI();
}

void StarVideoMainUI::ShowUI(int toggleId) {
    const StarVideoModel& model = *DataAccess::starVideoModel;
    // The list is a copy, so sorting it leaves the model's own order alone.
    StarVideoModel::Works works = toggleId == 0 ? model.GetAVList() : model.GetAVListByType(toggleId);
    std::ranges::stable_sort(works, &InfoComparison);
    m_NoItems->SetActive(works.empty());
    m_ItemGridsPool->Create(works);
    EndLoading();
}

void StarVideoMainUI::EndLoading() {
    // The exchange lets OnHide, RemoveListeners and ShowUI all call this, while the tip is hidden
    // once for the one time it was shown.
    if (std::exchange(m_IsLoading, false)) MsgCenter::HideLoadingTips();
}

}  // namespace CUI::View
