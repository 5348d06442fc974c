#pragma once

#include "ui/controls/custom_toggle.h"
#include "ui/overlays/question_pop.h"

namespace CUI::View {

// Something to be confirmed. Lies above everything and stays when a full-screen form opens. Open it with
// MsgCenter::ShowAlert.
class AlertTop : public QuestionPop {
public:
    void SetData(const std::string& desc, const DelegateEnums::DataParam& doneFn = {}, const Value& donePara = {},
                 int autoCloseTime = 0, bool isShowCloseBtn = true);

protected:
    void Preprocessing() override;
};

// The player may choose never to see it again. Open it with MsgCenter::ShowAlertWithNeverTipToggle.
class AlertWithNeverTipToggleTop final : public AlertTop {
public:
    void SetData(int neverTipToggleID, const std::string& desc, const DelegateEnums::DataParam& doneFn = {},
                 const Value& donePara = {}, int autoCloseTime = 0, bool isShowCloseBtn = true);

private:
    Widget<CustomToggle> m_NeverTipToggle{this, "NeverTipToggle"};

    void OnDoneBtnClick() override;

    int m_NeverTipToggleID = 0;
};

}  // namespace CUI::View
