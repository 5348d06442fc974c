/*
 * Declares a page that is reached through one shared reference: OpenUI has it made if needed and
 * then binds it to a character.
 */
#pragma once

#include "engine/ui/scroll_view.h"
#include "game/phone/feed/follow_item.h"
#include "game/phone/feed/weibo_role_info.h"
#include "ui/framework/sub_base_forms.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// A character's own page with its posts. It covers the feed.
class WeiboRolePop final : public SubBaseForms {
public:
    // Empty until ShowInFront makes the page; the back button only hides it, so the reference
    // stays.
    static inline Ref<WeiboRolePop> Instance;

    static void OpenUI(int roleId);

private:
    Widget<CustomButton> m_BackBtn{this, "BackBtn"};
    Widget<WeiboRoleInfo> m_WeiboRoleInfo{this, "WeiboRoleInfo"};
    Widget<FollowSign> m_FollowSign{this, "FollowSign"};
    Widget<ScrollView> m_PostView{this, "Posts"};
    Widget<ListPool> m_ContentList{this, "ContentList"};
    Widget<Node> m_NoPosts{this, "NoPosts"};

    void InitUI() override;

    void BindData(int roleId);

    WeiboPostList m_Weibos;
};

}  // namespace CUI::View
