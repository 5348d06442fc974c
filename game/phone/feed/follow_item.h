#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/phone/my_phone_model.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// Who of the player and a character follows whom.
class FollowSign final : public Component {
public:
    void SetUI(FollowType type);

private:
    Widget<Image> Sign{this, "Sign", kOptional};
    Widget<TextBase> Label{this, "Label", kOptional};
};

// A character in a list. Its head opens its page.
class FollowItem final : public UIBaseBehaviour, public IPoolItem<WeiboRoleList::value_type> {
    Widget<FollowSign> m_FollowSign{this, "FollowSign"};
    Widget<Image> m_Icon{this, "RoleIcon"};
    Widget<CustomButton> m_IconBtn{this, "RoleIcon"};
    Widget<TextBase> m_Name{this, "RoleName"};
    Widget<TextBase> m_Label{this, "RoleLabel"};

    void OnCreate() override;
    void BindData(const WeiboRoleList::value_type& role) override;

    int m_RoleId = 0;
};

}  // namespace CUI::View
