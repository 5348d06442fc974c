/*
 * Shows one chapter's map at a time, with a list and two buttons for changing chapters. Data comes
 * from the shared OnHookModel, whose events trigger the refreshes. Select is the checked entrance
 * for a new chapter, and ShowChapter does the work. menuSelectIndex is the chapter wanted and
 * lastIndex the one last shown; they differ while the wanted one can't be displayed, and OnList
 * catches up later.
 */
#include "game/story/plot_review_ui.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "game/account/player_role_info.h"
#include "game/mainscreen/on_hook_model.h"
#include "game/story/plot_manager.h"
#include "game/story/plot_review_panel_item.h"
#include "game/story/plot_tool.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PlotReviewUI, BaseFullScreen)

namespace CUI::View {

// Those that can be shown: none until the server has answered which parts were seen.
static int KnownChapters() {
    const OnHookModel& model = *DataAccess::onHookModel;
    // The smaller size keeps an index valid for names and percentages alike: 8 names with 5
    // percentages give 5 chapters.
    return static_cast<int>(std::min(model.sectionName.size(), model.completeNum.size()));
}

void PlotReviewUI::AddListeners() {
    Listen(EventConstants::OnHookModel_InitData, Bind<&PlotReviewUI::OnList>(this));
    Listen(EventConstants::OnHookModel_RefreashData, Bind<&PlotReviewUI::Refresh>(this));
    // Tasks change which parts are locked but not the percentages, so the map alone is refreshed.
    Listen(EventConstants::OnHookModel_MainTaskChange, Bind<&PlotReviewUI::RefreshMap>(this));
    Listen(EventConstants::OnHookModel_ScrollRectOnEndDrag, Bind<&PlotReviewUI::OnEndDrag>(this));
}

void PlotReviewUI::InitUI() {
    ShowList(false);
    m_AllBtn->onClickCustom = Callback<>(this, [this] { ShowList(true); });
    m_ListPanelMask->onClickCustom = Callback<>(this, [this] { ShowList(false); });
    m_FoldUp->onClickCustom = Callback<>(this, [this] { ShowList(false); });
    m_ItemsSelectGroup->E_OnNotifyToggleOn =
        Callback<CustomToggle*>(this, [this](CustomToggle* item) { ShowChapter(item->ToggleId()); });
    m_TargetFrontBtn->onClickCustom = Bind<&PlotReviewUI::Previous>(this);
    m_TargetNextBtn->onClickCustom = Bind<&PlotReviewUI::Next>(this);
    DataAccess::onHookModel->InitPlotReviewCfg();
}

void PlotReviewUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    ShowBackground();
    SoundManager::Instance().StopAll();
    SoundManager::Instance().PlayBGMSound(SoundEventIds::DAY_MUSIC);
    // OnList ignores events while the form isn't visible, so what arrived before is picked up
    // here.
    OnList();
}

void PlotReviewUI::OnHide() {
    BaseFullScreen::OnHide();
    BackgroudUI::Instance()->Show(false);
}

void PlotReviewUI::OnList() {
    if (!IsVisible() || !KnownChapters()) return;
    const auto fill = [](CustomToggle* toggle) {
        const OnHookModel& model = *DataAccess::onHookModel;
        const int index = toggle->node->Index();
        const auto at = static_cast<size_t>(index);
        // The count is read anew for each toggle, so an entry beyond the present data stays
        // unfilled instead of reading past the end.
        if (index < KnownChapters())
            As<PlotReviewPanelItem>(toggle)->InitData(index, model.sectionName[at], model.completeNum[at]);
    };
    m_ItemsSelectGroup->Create(KnownChapters(), fill, {this, [this] { Select(menuSelectIndex); }});
    // ShowChapter returns early for the chapter already shown, so new data for it has to go
    // through Refresh.
    menuSelectIndex == lastIndex ? Refresh() : ShowChapter(menuSelectIndex);
    PlayOpeningOnce();
}

void PlotReviewUI::PlayOpeningOnce() {
    constexpr int kFirstForMen = 10101, kFirstForWomen = 20101;
    // The exchange comes first, so that the question is asked once per form, whatever the answer.
    // OnList runs again with each new list.
    if (std::exchange(m_HasCheckedOpening, true) || DataAccess::onHookModel->IsDoneFirst()) return;
    const bool isMan = PlayerRoleInfo::Sex == 1;
    const int opening = isMan ? PlotManager::kOpeningForMen : PlotManager::kOpeningForWomen;
    PlotManager::Instance().PlayPlotChapter(opening, {}, /*isShowSkip*/ false);
    // Reported as soon as the opening starts, without waiting for its end, unlike the parts on the
    // map.
    DataAccess::onHookModel->CsFinishPlotReview(isMan ? kFirstForMen : kFirstForWomen, 0);
}

void PlotReviewUI::Refresh() {
    if (!plotReviewLevel || menuSelectIndex >= KnownChapters()) return;
    const std::vector<int>& percents = DataAccess::onHookModel->completeNum;
    txtCurSectionRate->SetText(Format("{0}%", percents[static_cast<size_t>(menuSelectIndex)]));
    for (auto* item : m_ItemsSelectGroup->node->Below<PlotReviewPanelItem>()) {
        // Items may carry an index that the present data doesn't cover; those keep their old
        // percentage.
        if (item->curIndex < KnownChapters()) item->ChangeRate(percents[static_cast<size_t>(item->curIndex)]);
    }
    RefreshMap();
}

void PlotReviewUI::RefreshMap() {
    if (plotReviewLevel && IsVisible()) plotReviewLevel->InitData(DataAccess::onHookModel->GetCurrentServerData());
}

// It is parked instead of switched off, since its toggles have to stay in their group.
void PlotReviewUI::ShowList(bool isShow) {
    constexpr float kParked = -2000;
    ListPanel->SetLocalPosition({0, isShow ? 0 : kParked, 0});
    m_ListPanelMask->Show(isShow);
    m_FoldUp->Show(isShow);
}

void PlotReviewUI::TaskSelectToChapter(int chapter) {
    constexpr float kSeconds = 0.5f;
    // Chapters count from one here and from zero in Select, so chapter 3 becomes index 2.
    ToolKit::DelayCall(kSeconds, Callback<>(this, [this, chapter] { Select(chapter - 1); }));
}

void PlotReviewUI::Select(int index) {
    // Checked against the names and not KnownChapters, so that a chapter can be chosen before the
    // server has answered. This also stops Previous at the first chapter, where it asks for -1.
    if (index < 0 || index >= std::ssize(DataAccess::onHookModel->sectionName)) return;
    ShowChapter(index);
    // If the toggle reports back, ShowChapter runs again with the same index and returns at once,
    // so the two don't chase each other.
    m_ItemsSelectGroup->SetToggleOn(index);
}

// A chapter that can't be shown yet is kept in mind.
void PlotReviewUI::ShowChapter(int index) {
    menuSelectIndex = index;
    m_TargetFrontBtn->Show(index > 0);
    // lastIndex stays untouched on these ways out, which lets OnList see later that the wanted
    // chapter is still to be shown.
    if (index == lastIndex || index >= KnownChapters() || !IsVisible()) return;
    lastIndex = index;
    txtCurSectionNum->SetText(Format("第{0}章", ToolKit::GetChineseDigit(index + 1)));
    ShowBackground();
    // Has to come before Refresh, which fills the map that was just loaded.
    LoadMap();
    Refresh();
}

void PlotReviewUI::ShowBackground() {
    const std::vector<int>& places = DataAccess::onHookModel->sectionBGID;
    // A chapter without an entry keeps the background that is there.
    if (menuSelectIndex >= std::ssize(places)) return;
    BackgroudUI::Instance()->OpenChangeBackgroupUI(std::to_string(places[static_cast<size_t>(menuSelectIndex)]));
}

void PlotReviewUI::LoadMap() {
    if (plotReviewLevel) Destroy(plotReviewLevel->node);
    // Index 2 loads male/Level3 or female/Level3.
    const std::string name = Format("{0}/Level{1}", PlayerRoleInfo::Sex == 1 ? "male" : "female", menuSelectIndex + 1);
    Node* level = PlotTool::Make(name, viewport.Get());
    if (!level) return Log::Error("资源加载不到,资源ID == {0}", name);
    level->name = "level";
    plotReviewLevel = level->Get<PlotReviewLevel>();
    ScrollHoriList->content = level;
}

void PlotReviewUI::Previous() {
    Select(menuSelectIndex - 1);
}

void PlotReviewUI::Next() {
    // With a Max_Section of 5, index 4 is the last, and going on from there shows the toast.
    if (menuSelectIndex >= DataAccess::onHookModel->Max_Section - 1)
        return MsgCenter::ShowToast("暂无下一章节，后续敬请期待！");
    Select(menuSelectIndex + 1);
}

void PlotReviewUI::OnEndDrag() {
    constexpr float kBeyond = 0.2f;
    // Read once, because changing the chapter replaces the content that is measured. On a map that
    // fits the screen, the limit of 0.2 means 80 units of pull.
    const float pulled = ScrollHoriList->Pulled();
    if (pulled < -kBeyond) Previous();
    if (pulled >= 1 + kBeyond) Next();
}

}  // namespace CUI::View
