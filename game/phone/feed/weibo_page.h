// The phone's second page: the feed of those whom the player follows, the player's own posts, and the messages.
#pragma once

#include "engine/ui/scroll_view.h"
#include "game/phone/feed/weibo_role_info.h"
#include "game/phone/my_phone_model.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/ui_manager.h"

namespace CUI::View {

class WeiboPage final : public SubBaseForms {
public:
    static inline Ref<Node> WeiboMidNode;  // holds the pages that cover this one
    static inline Ref<Node> WeiboTopNode;
    static inline Ref<CustomButton> MaskBtn;
    static inline Callback<> m_OnClickMask;

    // Makes such a page unless it is there. False when there is no feed to cover.
    template <class Page>
    static bool ShowInFront(Ref<Page>& page, const std::string& name);

    void InitStatic();
    void Clear();  // the phone is put away

private:
    enum Tab { kHome, kMine, kMessages };
    enum MessageTab { kMentions, kComments, kLikes };

    Widget<CustomToggleGroup> m_Tabs{this, "Tabs"};
    Widget<CustomToggleGroup> m_MsgTabs{this, "MsgTabs"};
    Widget<CustomButton> m_HomeRoleBtn{this, "HomeRoleInfo"};
    Widget<WeiboRoleInfo> m_HomeRoleInfo{this, "HomeRoleInfo"};
    Widget<WeiboRoleInfo> m_MyRoleInfo{this, "MyRoleInfo"};
    Widget<ScrollView> m_HomeContentRect{this, "HomeContent"};
    Widget<ScrollView> m_MyContent{this, "MyContent"};
    Widget<ScrollView> m_MsgContent{this, "MsgContent"};
    Widget<ListPool> m_HomePostList{this, "HomePostList"};
    Widget<ListPool> m_MyPostList{this, "MyPostList"};
    WidgetList<ListPool> m_MsgPostLists{this, "MsgPostList"};  // by MessageTab
    Widget<Node> m_NoPosts{this, "NoPosts"};
    Widget<Node> m_NoMessages{this, "NoMessages"};
    Widget<CustomButton> m_EditBtn{this, "EditBtn"};
    Widget<CustomButton> m_BaikeBtn{this, "BaikeBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnHide() override;

    void OnTabSelect(CustomToggle* tab);
    void OnMsgTabSelect(CustomToggle* tab);
    void OnHomeRectScroll(float x, float y);
    void OnRefreshAll();
    static void OnClickEdit();
    static void OnClickMask();
    void PlayLikeEffect();

    void ShowMoreOfHome();

    WeiboPostList m_TempAllMsg;  // the whole home feed
    WeiboPostList m_TempWeiboMsg;
    std::vector<WeiboLikeData> m_TempWeiboLikeData;
    std::vector<WeiboReplyData> m_TempWeiboReplyData;
    size_t m_ShownAtHome = 0;
    bool isbot = false;  // the next approach to the bottom may show more
    int m_CurTab = kHome;
};

template <class Page>
bool WeiboPage::ShowInFront(Ref<Page>& page, const std::string& name) {
    if (!page && WeiboMidNode)
        page = UIManager::Instance().AddFormsTo<Page>(name, WeiboMidNode.Get(), /*isPush=*/false);
    if (!page) return false;
    page->node->ToLast();
    page->Show(true);
    return true;
}

}  // namespace CUI::View
