/*
 * Fills a list entry from a role's row. FollowItem keeps the role's id, asks the phone model how
 * the player and that role stand, and passes the result to FollowSign, which turns it into a label
 * and a sprite.
 */
#include "game/phone/feed/follow_item.h"

#include "core/data_access.h"
#include "game/phone/feed/weibo_role_pop.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"

ENG_CLASS(FollowSign, eng::Component)
ENG_CLASS(FollowItem, UIBaseBehaviour)

namespace CUI::View {

void FollowSign::SetUI(FollowType type) {
    struct Look {
        const char* label;
        const char* sprite;
    };
    // Indexed by the number behind FollowType, so the rows must keep the order of that enum. A
    // null sprite hides the sign.
    static constexpr Look kLooks[] = {
        {"互不关注", nullptr}, {"未关注", nullptr}, {"已关注", "FollowIcon"}, {"互相关注", "FollowIcon2"}};
    const Look& look = kLooks[static_cast<size_t>(type)];
    if (Label) Label->SetText(look.label);
    if (!Sign) return;
    Sign->node->SetActive(look.sprite != nullptr);
    if (look.sprite) SpriteTool::SetPhoneCommon(look.sprite, Sign.Get());
}

void FollowItem::OnCreate() {
    UIBaseBehaviour::OnCreate();
    m_IconBtn->onClickCustom = Callback<>(this, [this] {
        // The id is read at the tap, so an entry that was bound again opens its latest role. It is
        // 0 until the first binding.
        if (m_RoleId) WeiboRolePop::OpenUI(m_RoleId);
    });
}

void FollowItem::BindData(const WeiboRoleList::value_type& role) {
    constexpr int kLongestName = 10;  // characters
    if (!role) return;
    m_RoleId = role->WeiboRoleID;
    UiExt::SetTxt(m_Name.Get(), role->Name, kLongestName);
    UiExt::SetTxt(m_Label.Get(), role->Label);
    SpriteTool::SetSpriteByCfg(role->Icon, m_Icon.Get());
    m_FollowSign->SetUI(DataAccess::myPhoneModel->GetFollowType(m_RoleId));
}

}  // namespace CUI::View
