// Introduces the grades, once, after a story.
#pragma once

#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class GradeOpenPop final : public BasePop {
public:
    static void OpenUI();

private:
    Widget<CustomButton> m_GetBtn{this, "GetBtn"};

    void InitUI() override;
};

}  // namespace CUI::View
