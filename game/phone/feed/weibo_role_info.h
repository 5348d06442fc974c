#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// The profile of the player or of a character.
class WeiboRoleInfo final : public UIBaseBehaviour {
public:
    void SetUI();  // the player's, whose counters open their lists
    void SetUI(int roleId);

    void SetFollows(int follows, int fans);
    void SetPostNum(int posts) { m_PostNum->SetText(std::to_string(posts)); }

private:
    Widget<Image> m_Icon{this, "RoleIcon"};
    Widget<TextBase> m_Name{this, "RoleName"};
    Widget<TextBase> m_Label{this, "RoleLabel"};
    Widget<TextBase> m_Signature{this, "Signature"};
    Widget<TextBase> m_PostNum{this, "PostNum"};
    Widget<CustomButton> m_Follow{this, "Follow"};
    Widget<CustomButton> m_Fans{this, "Fans"};

    void OnCreate() override;

    void OpenList(CustomButton* counter);
};

}  // namespace CUI::View
