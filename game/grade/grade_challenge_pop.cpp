/*
 * Sells extra fights for diamonds. SetInfo reads the fee and the purchases left and sets the range
 * of the number input, OnCount keeps the chosen count and its price, and the confirm button checks
 * both limits again before the model sends the order. News of the player's grade can refill the
 * pop or close it.
 */
#include "game/grade/grade_challenge_pop.h"

#include <algorithm>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/grade/grade_model.h"
#include "game/items/item_prop_manager.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(GradeChallengePop, BasePop)

namespace CUI::View {

static int DiamondsForFights() {
    return ItemPropManager::Instance().GetItemCount(static_cast<int>(CurrencyID::CyDiamond));
}

void GradeChallengePop::AddListeners() {
    Listen(EventConstants::GradeArenaSelfInfoUpdate, Bind<&GradeChallengePop::OnGradeInfo>(this));
}

void GradeChallengePop::InitUI() {
    BasePop::InitUI();
    m_CancelBtn->onClickCustom = Bind<&GradeChallengePop::OnClickCloseBtn>(this);
    m_ConfirmBtn->onClickCustom = Bind<&GradeChallengePop::OnClickConfirmBtn>(this);
    m_InputNum->OnValueChangeAct = Bind<&GradeChallengePop::OnCount>(this);
}

void GradeChallengePop::SetInfo() {
    const GradeModel& grades = *DataAccess::gradeModel;
    const auto* params = grades.GetGradeParamsCfg();
    // Without the parameters or the grade info there is no price or limit to show, so the pop
    // closes itself.
    if (!params || !grades.GradeInfo) return OnClickCloseBtn(nullptr);
    m_Left = grades.PurchasesLeft();
    m_Fee = params->GradeFee;
    m_LeftTxt->SetText(std::to_string(m_Left));
    // The most is what the diamonds can pay for, within the purchases left: 250 diamonds at a fee
    // of 100 with 5 left allow 2. A fee of 0 would divide by zero, so then only the purchases
    // count.
    m_InputNum->InitUI(1, m_Fee > 0 ? std::clamp(DiamondsForFights() / m_Fee, 0, m_Left) : m_Left);
}

// A new day may have begun on an open screen.
void GradeChallengePop::AskServer() {
    DataAccess::gradeModel->CS_GRADE_INFO();
}

void GradeChallengePop::OnGradeInfo() {
    // Buying is for players who have run out, so any fight left closes the pop.
    if (DataAccess::gradeModel->FightsLeft() > 0) return OnClickCloseBtn(nullptr);
    // Refills only when the number left has changed, so other news doesn't reset the chosen count.
    if (DataAccess::gradeModel->PurchasesLeft() != m_Left) SetInfo();
}

void GradeChallengePop::OnCount(int count) {
    m_CurCount = count;
    m_MoneyNumTxt->SetText(std::to_string(count * m_Fee));
}

void GradeChallengePop::OnClickConfirmBtn() {
    OnClickCloseBtn(nullptr);
    // The count can be 0 when the diamonds don't pay for a single fight.
    if (m_CurCount < 1 || DataAccess::gradeModel->PurchasesLeft() == 0) return MsgCenter::ShowToast("无多余购买次数");
    if (DiamondsForFights() < m_CurCount * m_Fee) return MsgCenter::ShowToast("当前钻石不足");
    DataAccess::gradeModel->CS_GRADE_ARENA_BUYTIMES(m_CurCount);
}

}  // namespace CUI::View
