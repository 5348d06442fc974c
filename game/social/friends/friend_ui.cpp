/*
 * Joins the contact lists, the chat and the page for new friends in one popup. The main tabs
 * switch between the two pages, and a second group of tabs chooses which of two trees is shown and
 * filled. Contacts are tree nodes keyed by their player id as text, so the open one can be marked
 * again after each rebuild. Which contact is open is known to FriendChatUI alone; this class
 * reacts to events by refreshing, replacing or leaving that chat.
 */
#include "game/social/friends/friend_ui.h"

#include <algorithm>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/tool_kit.h"
#include "engine/host/device.h"
#include "game/account/player_role_info.h"
#include "proto/game_message.pb.h"

ENG_CLASS(FriendUI, BasePop)

namespace CUI::View {

constexpr int kFriendsTab = 0;

// Applicants can be talked to as well. None for anybody else.
static FriendRecord PresentRecordOf(uint64_t playerId) {
    const FriendModel& model = *DataAccess::friendModel;
    // The friend model's own record comes first. An applicant has none there, so one is built from
    // the application.
    if (const auto listed = model.SFriendInfoDic.find(playerId); listed != model.SFriendInfoDic.end())
        return listed->second;
    for (const auto& application : model.GetFriendApplyInfoList(FriendModel::kReceivedApplications)) {
        if (application.friend_info().player_id() == playerId)
            return std::make_shared<Velmark::FriendInfo>(application.friend_info());
    }
    return nullptr;
}

void FriendUI::AddListeners() {
    Listen(EventConstants::FriendInfoUpdate, Bind<&FriendUI::OnFriendInfoUpdate>(this));
    Listen(EventConstants::FRIEND_OPEN_TALK, Bind<&FriendUI::OnFriendOpenTalk>(this));
    Listen(EventConstants::FriendInputShow, Bind<&FriendUI::OnFriendInputShow>(this));
    Listen(EventConstants::FriendChatTalkInfoNtf, Bind<&FriendUI::OnTalkInfoNtf>(this));
}

void FriendUI::InitUI() {
    BasePop::InitUI();
    m_TabNav->E_OnNotifyToggleOn = Bind<&FriendUI::OnTabSelected>(this);
    m_TabFriendNav->E_OnNotifyToggleOn = Bind<&FriendUI::OnTabFriendSelected>(this);
}

void FriendUI::OnDisplay() {
    BasePop::OnDisplay();
    // With all tabs off first, switching on the first one counts as a change even if it was on
    // when the popup was last shown.
    m_TabNav->SetAllTogglesOff();
    m_TabNav->SetToggleOn(kFriendsTab);
}

void FriendUI::AskServer() {
    // The active page decides what is requested: recommendations for the second page, contacts and
    // the open talk for the first.
    if (!m_ChatPage->node->ActiveSelf()) return DataAccess::friendModel->CS_FRIEND_RECOMMEND();
    DataAccess::friendModel->CS_FREIND_INFO();
    m_ChatPage->AskServer();
}

void FriendUI::OnHide() {
    BasePop::OnHide();
    FriendChatUI::LeaveChat();
}

void FriendUI::OnClickCloseBtn(CustomButton* btn) {
    BasePop::OnClickCloseBtn(btn);
    DataAccess::friendModel->SaveLocalTalk();
    // Hiding leaves the chat as well; whichever comes second finds no open contact and sends
    // nothing.
    FriendChatUI::LeaveChat();
}

void FriendUI::OnTabSelected(CustomToggle* tab) {
    const bool isFriends = tab->ToggleId() == kFriendsTab;
    // Has to come before Display, which looks at the open contact to decide whether to show the
    // hint for an empty page.
    FriendChatUI::LeaveChat();
    m_ChatPage->node->SetActive(isFriends);
    m_AddPage->node->SetActive(!isFriends);
    if (isFriends) {
        m_ChatPage->Display();
        CreateContactsList();
    } else {
        m_AddPage->Display();
    }
    // Comes after the pages are switched, because AskServer goes by which of them is active.
    AskAgain();
}

void FriendUI::OnTabFriendSelected(CustomToggle* tab) {
    // The flag must be set before CreateContactsList, which picks tree, key and type by it.
    m_IsFriendList = tab->ToggleId() == 0;
    m_FriendList->SetActive(m_IsFriendList);
    m_RecentList->SetActive(!m_IsFriendList);
    CreateContactsList();
    AskForUnread();
}

void FriendUI::OnFriendInfoUpdate() {
    const FriendRecord open = FriendChatUI::OpenFriend();
    // Three cases: an open contact who is still known gets the fresh record and keeps the rows;
    // one who is neither listed nor an applicant any more has the chat closed; with none open,
    // only the list is renewed.
    if (const FriendRecord present = open ? PresentRecordOf(open->player_id()) : nullptr) {
        m_ChatPage->UpdateChat(present);
    } else if (open) {
        FriendChatUI::LeaveChat();
        m_ChatPage->Display();
    }
    CreateContactsList();
    AskForUnread();
}

void FriendUI::CreateContactsList() {
    UITreeView* tree = ShownTree();
    const std::string key = m_IsFriendList ? "friend" : "friendRecent";
    const TFriendType type = m_IsFriendList ? TFriendType::Friend : TFriendType::FriendTmp;
    if (!tree->GetParentNode(key)) tree->AddNode("", key, type, /*isLeafNode=*/false);
    // The group node is created once and kept, and only the contacts below it are removed, so
    // repeated updates do not pile up duplicates.
    tree->DeleteNode(key, /*isDeleteCurNode=*/false);
    const std::vector<FriendRecord> contacts = DataAccess::friendModel->GetFriendInfoList(type);
    for (const FriendRecord& contact : contacts)
        tree->AddNode(key, std::to_string(contact->player_id()), contact, /*isLeafNode=*/true);
    tree->SetNodeOpen(key, true);
    tree->UpdateNow();
    m_NoContacts->SetActive(contacts.empty());
    // The rebuild has replaced the nodes, so the mark has to be set anew.
    MarkOpenFriend();
    // The payload is the type, the number online and the total, in this order: 3 of 10 friends
    // online sends 3, then 10.
    EventManager::Send(EventConstants::FriendTrunkNodeUpdate, type, DataAccess::friendModel->GetOnlineNumByType(type),
                       static_cast<int>(contacts.size()));
}

void FriendUI::MarkOpenFriend() {
    const FriendRecord open = FriendChatUI::OpenFriend();
    UITreeView* tree = ShownTree();
    // With no open contact, null is passed as the selected node.
    tree->UpdateSelectedNode(open ? tree->GetParentNode(std::to_string(open->player_id())) : nullptr);
}

void FriendUI::AskForUnread() {
    constexpr float kDelaySeconds = 0.5f;
    ToolKit::DelayCall(kDelaySeconds, Callback<>(this, [] { DataAccess::friendModel->NoReadMsg(); }));
}

void FriendUI::OnFriendOpenTalk(const GEvent& event) {
    const FriendRecord contact = event.GetData<FriendRecord>(0);
    if (!contact) return;
    // Must come before UpdateChat, because choosing the tab leaves the current chat and empties
    // the rows. For the same reason the tab is not chosen again when the chat page is already
    // active.
    if (!m_ChatPage->node->ActiveSelf()) m_TabNav->SetToggleOn(kFriendsTab);
    m_ChatPage->UpdateChat(contact);
    MarkOpenFriend();
}

// Lights the dot of a contact who says something while the player talks to somebody else.
void FriendUI::OnTalkInfoNtf() {
    const uint64_t sender = DataAccess::friendModel->SFriendTalkMsg->talk_msg().from_id();
    const FriendRecord open = FriendChatUI::OpenFriend();
    // The player's own messages and those of the open contact need no dot.
    if (sender == PlayerRoleInfo::PlayerId || (open && open->player_id() == sender)) return;
    DataAccess::friendModel->CS_FRIEND_UNREAD(sender);
}

// The on-screen keyboard must not hide what is typed.
void FriendUI::OnFriendInputShow(const GEvent& event) {
    if (!eng::Device::Instance().screenKeyboard) return;
    constexpr float kRaisedY = 3, kMoveSeconds = 0.1f;
    // Raised to 3 when editing begins and back to 0 when it ends.
    const float y = event.GetData<int>(0) == FriendChatUI::kEditBegan ? kRaisedY : 0;
    // Finishes a move that is still running, so that two of them do not pull at the layer when the
    // field is left and selected again quickly.
    m_LayerMove.Complete();
    m_LayerMove = MoveInWorld(m_Layer.Get(), {0, y, m_Layer->Position().z}, kMoveSeconds);
    m_LayerMove.SetEase(Ease::Linear);
}

}  // namespace CUI::View
