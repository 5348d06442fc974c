/*
 * Shows alerts and remembers those without a close button until they are confirmed. Each alert
 * goes through Add() to Present(), which is also how a remembered one comes back. The subclass
 * extends Present(), so its toggle and id follow whichever alert is on show.
 */
#include "ui/overlays/alert_top.h"

#include "core/data_access.h"
#include "ui/framework/ui_pop_event_model.h"
#include "ui/overlays/toast_top.h"

ENG_CLASS(AlertTop, QuestionPop)
ENG_CLASS(AlertWithNeverTipToggleTop, AlertTop)

namespace CUI::View {

void AlertTop::SetData(const std::string& desc, const DelegateEnums::DataParam& doneFn, const Value& donePara,
                       int autoCloseTime, bool isShowCloseBtn) {
    Add({desc, {doneFn, donePara}, autoCloseTime, isShowCloseBtn});
}

// The same thing is said only once.
void AlertTop::Add(const Alert& alert) {
    if (!alert.isShowCloseBtn) {
        // A repeated text moves to the end instead of standing there twice, since the last entry
        // has to be the one on show.
        std::erase_if(m_Unanswered, [&](const Alert& earlier) { return earlier.desc == alert.desc; });
        m_Unanswered.push_back(alert);
    }
    Present(alert);
}

void AlertTop::Present(const Alert& alert) {
    Ask(alert.desc, alert.done);
    CountDown(m_ConfirmBtn.Get(), "确定({0})", alert.autoCloseTime);
    m_CloseBtn->Show(alert.isShowCloseBtn);
    m_IsClosable = alert.isShowCloseBtn;
    ToastTop::Place();  // it often says why
}

void AlertTop::OnDoneBtnClick() {
    // Popped before the answer runs, because the answer may add an alert that would then be the
    // last. The flag is reset with it, so one alert can't be popped twice.
    if (!std::exchange(m_IsClosable, true)) m_Unanswered.pop_back();
    QuestionPop::OnDoneBtnClick();
}

void AlertTop::OnClickCloseBtn(CustomButton* btn) {
    // If X has no close button and Y covers it, closing Y shows X again.
    m_Unanswered.empty() ? QuestionPop::OnClickCloseBtn(btn) : Present(m_Unanswered.back());
}

void AlertWithNeverTipToggleTop::SetData(int neverTipToggleID, const std::string& desc,
                                         const DelegateEnums::DataParam& doneFn, const Value& donePara,
                                         int autoCloseTime, bool isShowCloseBtn) {
    Add({desc, {doneFn, donePara}, autoCloseTime, isShowCloseBtn, neverTipToggleID});
}

void AlertWithNeverTipToggleTop::Present(const Alert& alert) {
    AlertTop::Present(alert);
    m_NeverTipToggleID = alert.neverTipToggleID;
    // The toggle starts off for each alert, so a choice made for one id doesn't carry over to the
    // next.
    m_NeverTipToggle->Set(false);
}

// The answer may lead to a question of another id.
void AlertWithNeverTipToggleTop::OnDoneBtnClick() {
    if (m_NeverTipToggle->IsOn()) DataAccess::uiPopEventModel->SetTipToggleStatusAsTrue(m_NeverTipToggleID);
    AlertTop::OnDoneBtnClick();
}

}  // namespace CUI::View
