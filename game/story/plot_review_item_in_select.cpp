/*
 * Lets the player choose a way at a fork, for free the first time and against a confirmed price
 * afterwards. SetCfg fetches the part before the fork, SetData keeps the finished parts, and a tap
 * compares the two.
 */
#include "game/story/plot_review_item_in_select.h"

#include "config/rows/story.h"
#include "core/log.h"
#include "game/items/item_prop_manager.h"
#include "game/mainscreen/on_hook_model.h"
#include "game/story/plot_review_re_select_ui.h"
#include "proto/enums.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PlotReviewItemInSelect, eng::Component, FIELD(ID))

namespace CUI::View {

void PlotReviewItemInSelect::OnCreate() {
    btn->onClickCustom = Bind<&PlotReviewItemInSelect::SelectHandler>(this);
}

void PlotReviewItemInSelect::SetCfg() {
    cfg = OnHookModel::GetOne(ID);
    if (!cfg) Log::Error("获取不到配置,看看是不是UI上面填写错了ID == {0}", ID);
}

void PlotReviewItemInSelect::SelectHandler() {
    const auto isFinished = [this](int id) { return std::ranges::count(serList, id) > 0; };
    if (!cfg) return;
    if (!isFinished(ID)) return MsgCenter::ShowToast("上一节点没有激活,不可选择");
    if (cfg->Leafs.empty()) return Log::Error("这个节点的配置有问题ID=={0}", ID);
    // With leafs 5 and 6 and neither finished, the choice opens directly. Once either is finished,
    // the price is confirmed first.
    if (std::none_of(cfg->Leafs.begin(), cfg->Leafs.end(), isFinished)) return PlotReviewReSelectUI::OpenUI(*cfg);
    if (auto* pop = UIManager::Instance().OpenUI<PlotReviewReSelectPop>())
        pop->SetData(std::to_string(cfg->Cost), {}, {}, Bind<&PlotReviewItemInSelect::ClickFuc>(this));
}

void PlotReviewItemInSelect::ClickFuc(const Value&) {
    const auto silver = static_cast<int>(CurrencyID::CySilver);
    // Only checks the balance. Nothing is deducted here; the cost goes along when the chosen part
    // is reported.
    if (ItemPropManager::Instance().IsMoneyEnough(silver, cfg->Cost, /*istips*/ true))
        PlotReviewReSelectUI::OpenUI(*cfg);
}

}  // namespace CUI::View
