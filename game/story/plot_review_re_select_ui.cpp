/*
 * Offers the ways of a fork and plays the chosen one. OpenUI passes the row and its cost to the
 * popup, SetCfg shows as many ways as can be labelled, and a tap starts the chapter and closes the
 * popup. The choice is reported to the server only once the chapter has been watched.
 */
#include "game/story/plot_review_re_select_ui.h"

#include "config/rows/story.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "game/mainscreen/on_hook_model.h"
#include "game/story/plot_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(PlotReviewReSelectUI, BasePop)
ENG_CLASS(PlotReviewReSelectPop, ConfirmTop)

namespace CUI::View {

void PlotReviewReSelectUI::OpenUI(const Part& fork) {
    auto* pop = UIManager::Instance().OpenUI<PlotReviewReSelectUI>();
    if (!pop) return;
    pop->useCost = fork.Cost;
    pop->SetCfg(fork);
}

void PlotReviewReSelectUI::InitUI() {
    BasePop::InitUI();
    const bool isMan = PlayerRoleInfo::Sex == 1;
    SpriteTool::SetTexture(isMan ? "ChooseBg1" : "ChooseBg2", rawImage1.Get());
    for (size_t i = 0; i < m_CustomBtns.Size(); ++i) {
        // The index leads from the tapped button back to its entry in Leafs, so buttons and leafs
        // must keep the same order.
        m_CustomBtns[i]->btnIndex = static_cast<int32_t>(i);
        m_CustomBtns[i]->onClickCustom = Bind<&PlotReviewReSelectUI::CustomBtnHandler>(this);
        SpriteTool::SetHookIcon(isMan ? "btn_choose1" : "btn_choose2", m_CustomBtns[i]->node->Get<Image>());
    }
}

void PlotReviewReSelectUI::OnHide() {
    BasePop::OnHide();
    useCost = 0;
}

void PlotReviewReSelectUI::SetCfg(const Part& row) {
    constexpr int kCoverDigits = 1000;  // covers are named by the last three of the part's id
    cfg = &row;
    text->SetText(row.SelectTitle);
    // Three leafs with two labels give two ways, and the third is logged and left out. The minimum
    // keeps the loop inside all three lists.
    const size_t ways = std::min({row.Leafs.size(), row.SelectDescs.size(), m_Ways.Size()});
    if (ways < row.Leafs.size()) Log::Error("PlotReviewPartCfg {0} has more ways than labels or buttons", row.Id);
    for (size_t i = 0; i < m_Ways.Size(); ++i) {
        m_Ways[i]->SetActive(i < ways);
        if (i >= ways) continue;
        m_CustomBtns[i]->SetLabel(row.SelectDescs[i]);
        // Parts 10101 and 20101 both leave 101 and so share cover_101.
        SpriteTool::SetPlotIcon(Format("cover_{0}", row.Leafs[i] % kCoverDigits), m_Covers[i]);
    }
}

void PlotReviewReSelectUI::CustomBtnHandler(CustomButton* button) {
    if (!cfg) return;
    const int curPlotID = cfg->Leafs[static_cast<size_t>(button->btnIndex)];
    const Part* way = OnHookModel::GetOne(curPlotID);
    if (!way) return Log::Error("PlotReviewPartCfg has no row {0}", curPlotID);
    // The cost is copied, because OnHide resets useCost when the popup closes, long before the
    // chapter has been watched.
    const auto watched = [curPlotID, cost = useCost] { DataAccess::onHookModel->CsFinishPlotReview(curPlotID, cost); };
    PlotManager::Instance().PlayPlotChapter(way->PlotID, watched,
                                            DataAccess::onHookModel->ServerDataListHas(curPlotID));
    ReleaseSelf();
}

}  // namespace CUI::View
