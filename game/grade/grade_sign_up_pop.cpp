/*
 * Shows how many have signed up for the next grade's contest and who they are, and lets the player
 * withdraw. SetInfo fills it from the config row and the register state.
 */
#include "game/grade/grade_sign_up_pop.h"

#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/grade/grade_model.h"
#include "proto/game_message.pb.h"

ENG_CLASS(GradeSignUpPop, BasePop)

namespace CUI::View {

void GradeSignUpPop::InitUI() {
    BasePop::InitUI();
    m_CancelBtn->onClickCustom = Bind<&GradeSignUpPop::OnClickCancelBtn>(this);
}

void GradeSignUpPop::SetInfo() {
    const GradeModel& grades = *DataAccess::gradeModel;
    const auto* next = grades.GetNextGradeChallegeCfg();
    if (!next) return;
    const auto& state =
        grades.GradeRegisterInfo ? *grades.GradeRegisterInfo : Velmark::SC_GRADE_REGISTER_INFO::default_instance();
    m_TittleTxt->SetText(next->Name);
    m_SignTxt->SetText(Format("{0}/{1}人", state.register_count(), next->MaxRegister));
    // An AdmissionCount of 20 is shown as a number; 0 means without limit.
    m_GetTxt->SetText(next->AdmissionCount ? Format("{0}人", next->AdmissionCount) : "无限");
    m_InfoTxt->SetText(Format("{0}/{1}人", state.office_count(), next->MaxOffice));
    std::string names;
    for (const auto& player : state.grade_players())
        names += player.player_name() + "\n";
    m_ContentTxt->SetText(names);
}

void GradeSignUpPop::OnClickCancelBtn() {
    DataAccess::gradeModel->CS_GRADE_CANCEL_REGISTER();
    // Closes at once, without waiting for an answer to the withdrawal.
    OnClickCloseBtn(nullptr);
}

}  // namespace CUI::View
