// The address book: friends and the talk with one of them, and a page for finding new ones.
#pragma once

#include "game/social/friends/friend_add_ui.h"
#include "game/social/friends/friend_chat_ui.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/ui_tree_view.h"

namespace CUI::View {

// Everything here is private: the popup is driven through the overrides of BasePop and through
// events, so other code opens a chat by sending FRIEND_OPEN_TALK.
class FriendUI final : public BasePop {
    Widget<Node> m_Layer{this, "LayerTrans"};
    Widget<CustomToggleGroup> m_TabNav{this, "TabNavTittle"};
    Widget<CustomToggleGroup> m_TabFriendNav{this, "TitleTabNav"};
    // The two trees are filled separately. Only the one in view is rebuilt, and the other is
    // renewed when its tab is chosen.
    Widget<UITreeView> m_FriendTree{this, "friendTree"};
    Widget<UITreeView> m_RecentTree{this, "recentTree"};
    Widget<Node> m_FriendList{this, "friendList"};
    Widget<Node> m_RecentList{this, "recentList"};
    Widget<Node> m_NoContacts{this, "noContacts"};
    Widget<FriendChatUI> m_ChatPage{this, "friendUI"};
    Widget<FriendAddUI> m_AddPage{this, "addUI"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;
    void OnHide() override;
    void OnClickCloseBtn(CustomButton* btn) override;

    void OnTabSelected(CustomToggle* tab);
    void OnTabFriendSelected(CustomToggle* tab);
    void OnFriendInfoUpdate();
    // Follows m_IsFriendList, so a caller that changes the flag must do it before asking for the
    // tree.
    UITreeView* ShownTree() const { return m_IsFriendList ? m_FriendTree.Get() : m_RecentTree.Get(); }
    void CreateContactsList();
    void MarkOpenFriend();
    void AskForUnread();
    void OnFriendOpenTalk(const GEvent& event);
    void OnTalkInfoNtf();
    void OnFriendInputShow(const GEvent& event);

    bool m_IsFriendList = true;  // or the recent chats
    // Kept so that the next move can complete this one first.
    Tween m_LayerMove;
};

}  // namespace CUI::View
