// A notice board for several activities, with its poster from the content server. Nothing opens it at present.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class ActivityInfoBoardUI final : public BasePop {
public:
    static void OpenUI();

private:
    Widget<CustomToggleGroup> m_NavList{this, "NavList"};
    Widget<CustomToggleGroup> m_Tabs{this, "Tabs"};
    Widget<CustomButton> m_FuncBtn{this, "FuncBtn"};
    Widget<CustomButton> m_GotoBtn{this, "GotoBtn"};
    Widget<Image> m_ContentPic{this, "ContentPic"};

    void InitUI() override;
    void OnDisplay() override;
};

}  // namespace CUI::View
