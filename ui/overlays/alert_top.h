#pragma once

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

}  // namespace CUI::View
