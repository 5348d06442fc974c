/*
 * Shows how a run of several main stages ended. The result pop reads the count, the collected
 * items and the stage reached from the fight model, and explains why the run stopped. The items
 * stay in the model until its button is tapped. The lose pop only offers to close or to go to the
 * cards.
 */
#include "game/battle/forms/five_fight_pops.h"

#include "config/links.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/battle/fight_model.h"
#include "game/mainscreen/on_hook_model.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(FiveFightResultPop, BasePop)
ENG_CLASS(FiveFightLosePop, BasePop)

namespace CUI::View {

// The first reason that applies wins, so the order matters: losing the last fight of a run is
// reported as a loss, not as a full run. The final text is left for a won, unfinished run whose
// next stage exists and is open.
static const char* WhyRunEnded(const FightModel& fights) {
    if (!fights.IsWon()) return "这一关有点难，练一练再来";
    if (fights.curFiveFightIndex == FightModel::FIVE_FIGHT_NUM) return "";
    if (!fights.GetNextMainStageCfg()) return "全部关卡已通关";
    if (!DataAccess::onHookModel->IsEnableChallenge()) return "下一关要先完成主线任务并领取奖励";
    return "下一关还没有回音，稍后再来";
}

void FiveFightResultPop::OpenUI(bool isWin) {
    if (auto* pop = UIManager::Instance().OpenUI<FiveFightResultPop>()) pop->ShowResult(isWin);
}

void FiveFightResultPop::InitUI() {
    BasePop::InitUI();
    m_FiveFightBtn->onClickCustom = Bind<&FiveFightResultPop::OnGetClick>(this);
}

void FiveFightResultPop::ShowResult(bool isWin) {
    const FightModel& fights = *DataAccess::fightModel;
    SpriteTool::SetHookIcon(isWin ? "SuccessIcon" : "FailedIcon", m_ResultImg.Get());
    m_FightTimesTxt->SetText(Format("{0}关", fights.curFiveFightIndex));
    m_ReasonTxt->SetText(WhyRunEnded(fights));
    m_ItemList->Init(ItemList::Records(fights.StageAllItemList.begin(), fights.StageAllItemList.end()));

    const auto* reached = fights.GetCurMainStageCfg();
    const auto* stage = reached ? DataAccess::onHookModel->GetStageCfgByMainId(*reached) : nullptr;
    // Times, reason and items are already filled in by now. Only the stage number and the rates
    // are left out.
    if (!stage) return;
    m_StageTxt->SetText(DataAccess::onHookModel->GetStageNum(stage));
    const OnHookModel::HookExpCoin& rates = DataAccess::onHookModel->InitHookExpCoin();
    m_ExpPerMinute->SetText(Format("+{0}/分", rates.totleExp));
    m_CoinsPerMinute->SetText(Format("+{0}/分", rates.totleCoin));
}

void FiveFightResultPop::OnGetClick() {
    Show(false);
    // Emptied before the event, so listeners don't meet the old items, and the next run doesn't
    // add to them.
    DataAccess::fightModel->StageAllItemList.clear();
    EventManager::Send(EventConstants::FightBeforeInfoUpdate);
}

void FiveFightLosePop::InitUI() {
    BasePop::InitUI();
    // A lambda, because OnClickCloseBtn takes an argument that the button doesn't supply.
    m_ConfirmBtn->onClickCustom = [this] { OnClickCloseBtn(nullptr); };
    m_PowerUpBtn->onClickCustom = [] { LinkNavigation::UILink(Link::Cards); };
}

}  // namespace CUI::View
