#pragma once

#include <vector>

#include "ui/controls/custom_toggle.h"
#include "ui/overlays/question_pop.h"

namespace CUI::View {

// Something to be confirmed. Lies above everything and stays when a full-screen form opens. Open it with
// MsgCenter::ShowAlert. One without a close button is the only way on, so it comes back after a later one.
class AlertTop : public QuestionPop {
public:
    void SetData(const std::string& desc, const DelegateEnums::DataParam& doneFn = {}, const Value& donePara = {},
                 int autoCloseTime = 0, bool isShowCloseBtn = true);

protected:
    struct Alert {
        std::string desc;
        Answer done;
        int autoCloseTime = 0;
        bool isShowCloseBtn = true;
        int neverTipToggleID = 0;
    };

    void OnDoneBtnClick() override;
    void OnClickCloseBtn(CustomButton* btn) override;

    void Add(const Alert& alert);
    virtual void Present(const Alert& alert);

private:
    std::vector<Alert> m_Unanswered;  // those without a close button, the latest at the end
    bool m_IsClosable = true;         // else the last of those is shown
};

// The player may choose never to see it again. Open it with MsgCenter::ShowAlertWithNeverTipToggle.
class AlertWithNeverTipToggleTop final : public AlertTop {
public:
    void SetData(int neverTipToggleID, const std::string& desc, const DelegateEnums::DataParam& doneFn = {},
                 const Value& donePara = {}, int autoCloseTime = 0, bool isShowCloseBtn = true);

private:
    Widget<CustomToggle> m_NeverTipToggle{this, "NeverTipToggle"};

    void OnDoneBtnClick() override;
    void Present(const Alert& alert) override;

    int m_NeverTipToggleID = 0;
};

}  // namespace CUI::View
