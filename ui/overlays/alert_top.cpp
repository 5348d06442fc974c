#include "ui/overlays/alert_top.h"

#include "ui/framework/ui_nodes_manager.h"

ENG_CLASS(AlertTop, QuestionPop)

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

}  // namespace CUI::View
