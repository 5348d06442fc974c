// The guild's members and its applicants, and the way out of it.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/widget.h"
#include "engine/ui/scroll_view.h"
#include "game/guild/members/guild_members_item.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/controls/search_comp.h"
#include "ui/framework/base_full_screen.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Declares the screen that shares one scroll area between a list of members and a list of
// applicants. A tab, the online switch, the search and the model's events all end in ShowMembers
// or ShowApplicants, and both go through ShowPage before they fill their list. m_CurTab and
// m_Filter are the state that outlasts a redraw.
class GuildMembersUI final : public BaseFullScreen {
public:
    static void OpenUI();

private:
    // The values double as the ToggleIds of m_Navs, so a change of order here needs the same
    // change there.
    enum Tab { kMembers, kApplicants };

    Widget<CustomToggleGroup> m_Navs{this, "Navs"};
    Widget<ScrollView> m_Content{this, "Content"};
    Widget<ListPool> m_MemberList{this, "ContentList1"};
    Widget<ListPool> m_ApplicantList{this, "ContentList2"};
    Widget<Node> m_MemberHeads{this, "CategoryList1"};
    Widget<Node> m_ApplicantHeads{this, "CategoryList2"};
    Widget<Node> m_MemberTools{this, "Func1"};
    Widget<Node> m_ApplicantTools{this, "Func2"};
    Widget<Node> m_NoApplicants{this, "NoApplicants"};
    // Stands outside the pools and is filled from MyInfo(), so no filter hides the player's own
    // line.
    Widget<GuildMembersItem> m_SelfRankInfo{this, "SelfRankInfo"};
    Widget<CustomToggle> m_OnlineSwitch{this, "OnlineSwitch"};
    Widget<SearchComp> m_Search{this, "SearchComp"};
    Widget<CustomButton> m_AdmitAllBtn{this, "AdmitAllBtn"};
    Widget<CustomButton> m_RefuseAllBtn{this, "RefuseAllBtn"};
    Widget<CustomButton> m_ExitBtn{this, "ExitBtn"};
    Widget<CustomButton> m_MailBtn{this, "MailBtn"};
    Widget<CustomButton> m_SettingBtn{this, "SettingBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;
    void OnHide() override;

    void OnSelectTab(CustomToggle* tab);
    void Refresh();
    void ShowPage(Tab tab);
    void ShowMembers();
    void ShowApplicants();
    void OnOnlineSwitch(bool isOn);
    void OnSearch(bool isOn, const std::string& text);
    void DecideAll(CustomButton* btn);

    // An int, since it takes a ToggleId as it comes. Refresh shows the members for any value but
    // kApplicants.
    int m_CurTab = kMembers;
    std::function<bool(const Velmark::GuildMemberInfo&)> m_Filter;  // all members without one
};

}  // namespace CUI::View
