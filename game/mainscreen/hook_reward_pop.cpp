/*
 * Fills two pop-ups about idle play: one shows the time and items it is handed, the other reads
 * the rates and the current stage's idle drop from the models when it opens.
 */
#include "game/mainscreen/hook_reward_pop.h"

#include "core/data_access.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/battle/fight_model.h"
#include "game/mainscreen/on_hook_model.h"
#include "proto/common_types.pb.h"

ENG_CLASS(HookRewardPop, BasePop)
ENG_CLASS(HookRewardReviewPop, BasePop)

namespace CUI::View {

void HookRewardPop::SetData(const Velmark::IdlePlayInfo& info, const ItemList::Records& items) {
    // Clamped before the cast, as a negative time would turn into a huge unsigned one.
    m_TxtTime->SetText(ToolKit::SecondToSF(static_cast<uint64_t>(std::max(info.waste_time(), 0))));
    m_ItemList->Init(items);
    FitRows(items.size());
}

// There is room for two rows; a beginner's earnings fill one.
void HookRewardPop::FitRows(int items) {
    constexpr int kInRow = 7;
    constexpr float kFrame = 488, kList = 204, kRow = 88;
    // Frame and list shrink by the same row: with 7 items 488 becomes 400 and 204 becomes 116,
    // with 8 both stay full.
    const float less = items <= kInRow ? kRow : 0;
    m_PopFrame->SetHeight(kFrame - less);
    m_Earnings->SetHeight(kList - less);
}

void HookRewardReviewPop::InitUI() {
    BasePop::InitUI();
    const OnHookModel::HookExpCoin& rates = DataAccess::onHookModel->InitHookExpCoin();
    m_TxtExp->SetText(Format("{0}/分", rates.totleExp));
    m_TxtCoin->SetText(Format("{0}/分", rates.totleCoin));
    const FightModel& fights = *DataAccess::fightModel;
    // The rates are already set here, so a player without a stage still sees them; just the item
    // list is left unfilled.
    if (!fights.CurMainStageId)
        return Log::RedInfo("HookRewardReviewPop面板 CurMainStageId == 0 ,可能是因为没有挑战过关卡");
    const auto* stage = fights.GetCurMainStageCfg();
    if (!stage) return Log::Error("mainStageCfg == null ,可能是因为没有挑战过关卡");
    m_ItemList->Init(stage->IdleDropId);
}

}  // namespace CUI::View
