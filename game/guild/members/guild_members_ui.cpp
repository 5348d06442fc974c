/*
 * Shows the guild's members or its applicants in one scroll area and sends the requests to leave,
 * disband, admit and refuse. The model events it listens to lead to Refresh, which redraws the
 * exit button, the player's own line and the page in m_CurTab from the model. Filters work on the
 * copy that ShowMembers makes, so an update from the server is drawn with the last filter still in
 * force. Decisions on one applicant and on all of them meet in DecideOnApplicant, which asks for
 * the authority before it sends.
 */
#include "game/guild/members/guild_members_ui.h"

#include <algorithm>
#include <vector>

#include "config/links.h"
#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/guild/guild_model.h"
#include "game/guild/members/guild_setting_ui.h"
#include "proto/common_types.pb.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(GuildMembersUI, BaseFullScreen)

namespace CUI::View {

// Opening the prompt sends nothing; the request sits in the callback. JoinCD is read as the text
// is built, so a value of 3600 is shown as 3600 seconds.
static void AskToLeaveGuild() {
    MsgCenter::ShowConfirm(
        Format("是否确定退出协会（退出后重新申请协会有{0}秒冷却时间，协会贡献将保留）", DataAccess::guildModel->JoinCD),
        {}, {}, [](const Value&) { DataAccess::guildModel->SendExitGuildReq(); });
}

static void AskToDisbandGuild() {
    MsgCenter::ShowConfirm("是否确定解散协会（解散后清空协会影响力和协会资金、保留协会贡献，本操作不可恢复）", {}, {},
                           [](const Value&) { DataAccess::guildModel->SendDisbandGuildReq(); });
}

// Takes its arguments in the order in which an applicant's row reports them, while SendApprovalReq
// wants the applicant first. An applicant of 0 means all of them, see DecideAll.
static void DecideOnApplicant(int decision, uint64_t applicant) {
    GuildModel& model = *DataAccess::guildModel;
    if (model.ValidateAuthority(AuthorityType::Admit, /*istips=*/true)) model.SendApprovalReq(applicant, decision);
}

void GuildMembersUI::OpenUI() {
    UIManager::Instance().OpenUI<GuildMembersUI>();
}

void GuildMembersUI::AddListeners() {
    for (const char* event :
         {GuildModel::E_OnUpdateApplyInfo, GuildModel::E_OnUpdateMembersInfo, GuildModel::E_OnUpdateGuildInfo})
        Listen(event, Bind<&GuildMembersUI::Refresh>(this));
}

void GuildMembersUI::InitUI() {
    BaseFullScreen::InitUI();
    m_Navs->E_OnNotifyToggleOn = Bind<&GuildMembersUI::OnSelectTab>(this);
    m_OnlineSwitch->onValueChanged.Add(Bind<&GuildMembersUI::OnOnlineSwitch>(this));
    m_Search->Init(/*isOn=*/false, Bind<&GuildMembersUI::OnSearch>(this));
    // One handler serves both buttons, and btnIndex alone tells it which was pressed.
    for (CustomButton* button : {m_AdmitAllBtn.Get(), m_RefuseAllBtn.Get()})
        button->onClickCustom = Bind<&GuildMembersUI::DecideAll>(this);
    m_MailBtn->onClickCustom = [] { LinkNavigation::UILink(Link::GuildMail); };
    m_SettingBtn->onClickCustom = [] {
        // Asked at the click and not when the screen is drawn, so a position gained or lost in the
        // meantime counts.
        if (DataAccess::guildModel->ValidateAuthority(AuthorityType::ModifySetting, /*istips=*/true))
            UIManager::Instance().OpenUI<GuildSettingUI>();
    };
}

void GuildMembersUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    m_Navs->SetToggleOn(kMembers);
    BackgroudUI::Instance()->OpenBackgroupUI("112025");
}

void GuildMembersUI::AskServer() {
    DataAccess::guildModel->SendGuildInfoReq();
}

void GuildMembersUI::OnHide() {
    BaseFullScreen::OnHide();
    m_Navs->SetAllTogglesOff();
    BackgroudUI::Instance()->Show(false);
}

// The toggle's id is taken as the Tab value, so the ids in m_Navs must follow the enum: 0 for
// members, 1 for applicants.
void GuildMembersUI::OnSelectTab(CustomToggle* tab) {
    m_CurTab = tab->ToggleId();
    Refresh();
}

void GuildMembersUI::Refresh() {
    const GuildModel& model = *DataAccess::guildModel;
    // No tip here, since this runs on each redraw and not on something the player tried to do.
    const bool mayDisband = model.ValidateAuthority(AuthorityType::Disband, /*istips=*/false);
    m_ExitBtn->SetLabel(mayDisband ? "解散协会" : "退出协会");
    // The handler keeps its own copy of mayDisband, so a click does what the label says until the
    // next Refresh replaces both.
    m_ExitBtn->onClickCustom = [=] { mayDisband ? AskToDisbandGuild() : AskToLeaveGuild(); };
    m_SelfRankInfo->SetUI(model.MyInfo(), /*isSelf=*/true);
    m_CurTab == kApplicants ? ShowApplicants() : ShowMembers();
}

// Switches what surrounds the lists and empties the list of the other tab. It fills nothing:
// ShowMembers and ShowApplicants call Create on their own list afterwards.
void GuildMembersUI::ShowPage(Tab tab) {
    m_MemberHeads->SetActive(tab == kMembers);
    m_MemberTools->SetActive(tab == kMembers);
    m_ApplicantHeads->SetActive(tab == kApplicants);
    m_ApplicantTools->SetActive(tab == kApplicants);
    m_NoApplicants->SetActive(tab == kApplicants && DataAccess::guildModel->ApplyInfos.empty());
    (tab == kMembers ? m_ApplicantList : m_MemberList)->Clear();
    // Both lists share one scroll view, so its content must follow the tab, or it would scroll the
    // list just cleared.
    m_Content->content = (tab == kMembers ? m_MemberList : m_ApplicantList)->node;
}

void GuildMembersUI::ShowMembers() {
    // A copy, because the filter and the sort below change it and the model's list must keep its
    // order.
    std::vector<Velmark::GuildMemberInfo> members = DataAccess::guildModel->MemberInfos;
    // erase_if removes what matches while m_Filter names who stays, hence the negation. An empty
    // std::function must not be called, so it is tested first, and then nobody is removed.
    if (m_Filter) std::erase_if(members, std::not_fn(m_Filter));
    // Lower positions come first, and equals keep the model's order: 3, 1, 3 becomes the 1, then
    // both 3s as they stood.
    std::ranges::stable_sort(members, {}, &Velmark::GuildMemberInfo::guild_position);
    ShowPage(kMembers);
    // The closure owns a copy of the members, so it does not depend on this function's local list.
    // The pointer handed to a row points into that copy and is good only as long as the closure
    // is.
    m_MemberList->Create(static_cast<int>(members.size()), [this, members](int index) {
        m_MemberList->GetItemComponent<GuildMembersItem>(index)->SetUI(&members[static_cast<size_t>(index)],
                                                                       /*isSelf=*/false);
    });
}

void GuildMembersUI::ShowApplicants() {
    const std::vector<Velmark::GuildApplyInfo>& applicants = DataAccess::guildModel->ApplyInfos;
    ShowPage(kApplicants);
    // applicants is a reference into the model, so the closure copies the list; a later update
    // cannot change the entries that index refers to.
    m_ApplicantList->Create(static_cast<int>(applicants.size()), [this, kept = applicants](int index) {
        m_ApplicantList->GetItemComponent<GuildApprovalItem>(index)->SetUI(kept[static_cast<size_t>(index)],
                                                                           &DecideOnApplicant);
    });
}

// Takes the place of a filter left by the search, as the two are not combined. Switched on, it
// keeps members whose logout_ts is 0; switched off, it keeps everyone.
void GuildMembersUI::OnOnlineSwitch(bool isOn) {
    m_Filter = [=](const auto& member) { return !isOn || member.logout_ts() == 0; };
    ShowMembers();
}

// Replaces the filter of the online switch. The match is by bytes and minds the case: "an" finds
// "Dan" but not "Anna". Empty text is found in any name, so it brings everybody back.
void GuildMembersUI::OnSearch(bool, const std::string& text) {
    m_Filter = [=](const auto& member) { return member.name().find(text) != std::string::npos; };
    ShowMembers();
}

// With no applicants the toast ends it before the authority is looked at. Otherwise the button's
// btnIndex goes out as the decision.
void GuildMembersUI::DecideAll(CustomButton* btn) {
    constexpr uint64_t kAllApplicants = 0;
    if (DataAccess::guildModel->ApplyInfos.empty()) return MsgCenter::ShowToast("目前没有申请需要处理");
    DecideOnApplicant(btn->btnIndex, kAllApplicants);
}

}  // namespace CUI::View
