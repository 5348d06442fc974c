#pragma once

#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_toggle.h"
#include "ui/framework/base_pop.h"

class RoleBase;

namespace CUI::View {

// A place of the formation.
class PlayClimbChooseRoleItem final : public Component {
public:
    Widget<CustomToggle> toggle{this, "toggle"};

    void SetInfo(const RoleBase* role);  // none for an empty place
    void ShowChosen(bool isChosen);

private:
    Widget<Node> m_Bg{this, "Bg"};
    Widget<Node> m_RoleGo{this, "RoleGo"};
    Widget<Image> m_RoleImage{this, "RoleImage"};
    Widget<Text> m_Name{this, "Name"};
    Widget<Image> m_QualityImg{this, "QualityImg"};
    Widget<Image> m_ProfessionImg{this, "ProfessionImg"};
    Widget<Node> m_ChooseIcon{this, "ChooseIcon"};
};

// Who of the formation fights on a grid of the tower. The player's own card always does.
class PlayClimbChooseRolePop final : public BasePop {
public:
    // The action runs when the challenge has been sent. With a limit of 0 any number may fight.
    void SetInfo(const Callback<>& action, int roleLimit);

private:
    WidgetList<PlayClimbChooseRoleItem> m_Places{this, "Place"};  // three at the back, then two in front
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};
    Widget<TextBase> m_ChooseNumText{this, "chooseNumText"};

    void InitUI() override;
    void OnDisplay() override;

    void ChooseAllIfAllFit();
    int CountChosen() const;
    void UpdateNumText();
    void OnConfirmBtn();

    Callback<> m_FightAction;
    int m_RoleLimit = 0;
};

}  // namespace CUI::View
