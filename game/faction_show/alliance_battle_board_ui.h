// The poster of the talent contest, and the way into it.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class AllianceBattleBoardUI final : public BasePop {
public:
    static void OpenUI();

private:
    Widget<CustomButton> m_FuncBtn{this, "FuncBtn"};
    Widget<CustomButton> m_GotoBtn{this, "GotoBtn"};
    Widget<Text> m_DateTxt{this, "DateTxt"};
    Widget<Text> m_DescTxt{this, "DescTxt"};

    void InitUI() override;
    void OnDisplay() override;
};

}  // namespace CUI::View
