// The second page of FriendUI: applications, recommendations, and the search for a player.
#pragma once

#include "engine/ui/input_field.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_event_listener.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// FriendUI keeps this page as m_AddPage and activates it when a tab other than the first is
// chosen, while the chat page is switched off. Recommendations are requested by
// FriendUI::AskServer, which does so whenever the chat page is inactive.
class FriendAddUI final : public BaseEventListener {
public:
    // FriendUI::OnTabSelected calls this after it has activated the page's node and before it asks
    // the server again, so it runs at each selection of the tab and not just once.
    void Display();

private:
    // The strings name nodes of the page. FriendChatUI uses some of the same names for its own
    // search, so the owner passed as this decides which node is meant.
    Widget<ListPool> m_Recommendations{this, "recommendListPool"};
    Widget<ListPool> m_Applications{this, "applyListPool"};
    Widget<ListPool> m_Found{this, "searchListPool"};
    Widget<Node> m_NoApplications{this, "applyEmpty"};
    Widget<Node> m_NoRecommendations{this, "recommendEmpty"};
    Widget<Node> m_RecommendArea{this, "recommendFriendGo"};
    Widget<Node> m_SearchArea{this, "searchResultGo"};
    Widget<Node> m_SearchScroll{this, "searchScroll"};
    Widget<Node> m_NobodyFound{this, "searchEmptyTxt"};
    Widget<InputField> m_SearchInput{this, "searchInputField"};
    Widget<CustomButton> m_ChangeBtn{this, "BtnChange"};
    Widget<CustomButton> m_SearchBtn{this, "BtnSearch"};
    Widget<CustomButton> m_AgreeAllBtn{this, "BtnOnekeyAgree"};
    Widget<CustomButton> m_RefuseAllBtn{this, "BtnOnekeyRefuse"};
    Widget<CustomButton> m_SearchCloseBtn{this, "BtnSearchClose"};

    void OnCreate() override;
    void AddListeners() override;

    void Init();
    void ShowSearchArea(bool isShow);
    void UpdateRecommendFriendList();
    void UpdateApplyFriendList();
    void OnFriendAddSearchUpdate(const GEvent& event);
    void OnChangeBtn();
    void OnSearchBtn();
    void OnSearchCloseBtn();
    void OnOnekeyAgree();
    void OnOnekeyRefuseBtn();
};

}  // namespace CUI::View
