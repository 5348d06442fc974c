// A new player chooses the lead character and names it, then confirms.
#pragma once

#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

class CreatRoleUI final : public BaseFullScreen {
public:
    void EndPrintName();  // proposes a nickname for the name that was typed

private:
    Widget<Node> m_SelectJob{this, "selectJob"};
    Widget<Node> m_CreatConfirm{this, "creatConfirm"};
    Widget<Node> m_NanContainer{this, "NanContainer"};
    Widget<Node> m_NvContainer{this, "NvContainer"};
    Widget<RawImage> m_BG1{this, "BG1"};
    Widget<RawImage> m_Zhujue{this, "zhujue"};
    Widget<InputField> m_InputField1{this, "inputField1"};  // name
    Widget<InputField> m_InputField2{this, "inputField2"};  // nickname
    Widget<TextBase> m_ChosenName{this, "ChosenName"};
    Widget<TextBase> m_ChosenNickname{this, "ChosenNickname"};
    Widget<CustomToggleGroup> m_TogglesGroup{this, "TabList1"};
    Widget<CustomButton> m_NextStepBtn{this, "NextStepBtn"};
    Widget<CustomButton> m_LaseStepBtn{this, "LaseStepBtn"};
    Widget<CustomButton> m_RandomBtn{this, "RandomBtn"};
    Widget<CustomButton> m_BeginBtn{this, "BeginBtn"};

    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;
    void SetHeaderUI() override {}

    void OnClickTab(CustomToggle* toggle);
    void OnBtnRandomClick();
    void OnBtnNextStepClick();
    void OnBtnLastStepClick() { ShowStep(*m_SelectJob); }
    void OnBtnBeginClick();

    void ShowStep(const Node& panel);
    void ProposeNickname(std::string_view name);

    int toggleIndex = 0;  // 0 the woman, 1 the man
    struct {
        std::string name, nickname;
    } m_Proposed;  // goes with the lead as long as nothing else is typed
};

}  // namespace CUI::View
