/*
 * Gathers the parts and forks below its node once, then passes the finished parts on to them at
 * every refresh. It also decides whether the player needs a hint to leave for the main screen.
 */
#include "game/story/plot_review_level.h"

#include "core/event_constants.h"
#include "core/event_manager.h"
#include "game/story/plot_review_item_in_btn.h"
#include "game/story/plot_review_item_in_select.h"
#include "game/tutorial/new_guide_weak_ui.h"

ENG_CLASS(PlotReviewLevel, eng::Component)

namespace CUI::View {

void PlotReviewLevel::InitCfg() {
    for (auto* entry : node->Below<PlotReviewItemInBtn>(/*withInactive*/ true))
        btnList.emplace_back(entry)->SetCfg();
    for (auto* fork : node->Below<PlotReviewItemInSelect>(/*withInactive*/ true))
        selectList.emplace_back(fork)->SetCfg();
}

void PlotReviewLevel::InitData(const std::vector<int>& finished) {
    for (const auto& entry : btnList)
        entry->SetData(finished);
    for (const auto& fork : selectList)
        fork->SetData(finished);
    // Comes after the entries have their data, since it reads the status that SetData has just
    // set.
    JudgeWeakGuide();
}

// When only tasks lead further, the way back is pointed out.
void PlotReviewLevel::JudgeWeakGuide() const {
    NewGuideWeakUI::HideUI();
    const auto isOpen = [](const auto& entry) { return entry->status == PlotReviewStatue::isCanClick; };
    // The last button in the order of the nodes counts as the chapter's end. Seen, seen, locked
    // brings the hint; seen, open, locked doesn't.
    if (btnList.empty() || btnList.back()->status == PlotReviewStatue::isLight || std::ranges::any_of(btnList, isOpen))
        return;
    EventManager::Send(EventConstants::NewGuide_WeakGuideCommonHeaderUI, std::string("点击这里回主界面完成任务"));
}

}  // namespace CUI::View
