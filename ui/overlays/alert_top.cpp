#include "ui/overlays/alert_top.h"

#include "core/data_access.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_pop_event_model.h"

ENG_CLASS(AlertTop, QuestionPop)
ENG_CLASS(AlertWithNeverTipToggleTop, AlertTop)

namespace CUI::View {

void AlertTop::Preprocessing() {
    QuestionPop::Preprocessing();
    ParentNode = UINodesManager::T4UIRoot();
    IsHideWhenNewOpen = false;
}

void AlertTop::SetData(const std::string& desc, const DelegateEnums::DataParam& doneFn, const Value& donePara,
                       int autoCloseTime, bool isShowCloseBtn) {
    Ask(desc, {doneFn, donePara});
    CountDown(m_ConfirmBtn.Get(), "确定({0})", autoCloseTime);
    m_CloseBtn->Show(isShowCloseBtn);
}

void AlertWithNeverTipToggleTop::SetData(int neverTipToggleID, const std::string& desc,
                                         const DelegateEnums::DataParam& doneFn, const Value& donePara,
                                         int autoCloseTime, bool isShowCloseBtn) {
    AlertTop::SetData(desc, doneFn, donePara, autoCloseTime, isShowCloseBtn);
    m_NeverTipToggleID = neverTipToggleID;
    m_NeverTipToggle->Set(false);
}

// The answer may lead to a question of another id.
void AlertWithNeverTipToggleTop::OnDoneBtnClick() {
    if (m_NeverTipToggle->IsOn()) DataAccess::uiPopEventModel->SetTipToggleStatusAsTrue(m_NeverTipToggleID);
    AlertTop::OnDoneBtnClick();
}

}  // namespace CUI::View
