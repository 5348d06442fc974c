/*
 * Runs the talk with one contact and the search among all contacts. The open contact is kept in
 * ChatState::CurFriendInfo, which the message rows and FriendUI read through OpenFriend.
 * UpdateChat sets it and requests the talk; a talk record rebuilds all rows, while a pushed
 * message adds a single one. AddItem limits the number of rows by moving the oldest into
 * m_ListPool, where GetInPool looks before it creates a new one.
 */
#include "game/social/friends/friend_chat_ui.h"

#include <algorithm>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/texts.h"
#include "engine/base/format.h"
#include "engine/ui/group.h"
#include "game/account/player_role_info.h"
#include "game/social/chat/chat_state.h"
#include "game/social/chat_model.h"
#include "game/social/friends/friend_chat_item.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FriendChatUI, BaseEventListener)

namespace CUI::View {

FriendRecord FriendChatUI::OpenFriend() {
    return ChatState::CurFriendInfo;
}

// The id has to be read before the record is cleared. With no open contact nothing is sent, so a
// second call in a row does no harm, as happens when FriendUI is closed and then hidden.
void FriendChatUI::LeaveChat() {
    if (const FriendRecord open = OpenFriend()) DataAccess::friendModel->CS_FRIEND_LASTMSG(open->player_id());
    ChatState::CurFriendInfo = nullptr;
}

void FriendChatUI::OnCreate() {
    BaseEventListener::OnCreate();
    Init();
}

void FriendChatUI::AddListeners() {
    Listen(EventConstants::FriendChatTalkInfoNtf, Bind<&FriendChatUI::FriendChatInfoNtf>(this));
    Listen(EventConstants::FriendChatTalkRecord, Bind<&FriendChatUI::FriendChatTalkRecord>(this));
    Listen(EventConstants::FriendCloseFaceUI, Bind<&FriendChatUI::FriendCloseFaceUI>(this));
}

void FriendChatUI::OnFrame() {
    // Scrolling down by hand counts as reading: the unread number is dropped in the first frame
    // that finds the list at its bottom.
    if (m_UnReadNum > 0 && IsAtBottom()) UpdateUnReadInfo(0);
}

void FriendChatUI::OnDestroy() {
    // The record is static and would outlive the page.
    ChatState::CurFriendInfo = nullptr;
    BaseEventListener::OnDestroy();
}

void FriendChatUI::Init() {
    constexpr int kLongestText = 100;
    m_Input->limit = kLongestText;
    // The payload is a plain int because FriendUI::OnFriendInputShow reads it with GetData<int>.
    m_Input->onSelected.Add([] { EventManager::Send(EventConstants::FriendInputShow, int{kEditBegan}); });
    m_Input->onEndEdit.Add([](std::string) { EventManager::Send(EventConstants::FriendInputShow, int{kEditEnded}); });
    m_Faces->SetInputField(m_Input.Get());
    m_UnReadBtn->onClickCustom = Bind<&FriendChatUI::ScrollToNewest>(this);
    m_SearchBtn->onClickCustom = Bind<&FriendChatUI::OnSearchBtn>(this);
    m_SendBtn->onClickCustom = Bind<&FriendChatUI::OnSendBtn>(this);
    m_FaceBtn->onClickCustom = Bind<&FriendChatUI::OnFaceBtn>(this);
    m_SearchCloseBtn->onClickCustom = Bind<&FriendChatUI::OnSearchCloseBtn>(this);
}

void FriendChatUI::Display() {
    ShowSearchArea(false);
    m_NoChat->SetActive(!OpenFriend());
    ClearTalk();
}

// The contact must not be null. If it is already open, only its record is replaced, for instance
// after a change of name or level, and the rows stay. Otherwise the previous chat is left first,
// since LeaveChat reports the old contact and clears the record that is set next.
void FriendChatUI::UpdateChat(const FriendRecord& contact) {
    const bool isOpen = OpenFriend() && OpenFriend()->player_id() == contact->player_id();
    if (!isOpen) LeaveChat();
    ChatState::CurFriendInfo = contact;
    if (isOpen) return;
    m_NoChat->SetActive(false);
    ClearTalk();
    DataAccess::friendModel->CS_FRIEND_GETTALK(contact->player_id());
}

// Whoever reads older lines goes on reading.
void FriendChatUI::AskServer() const {
    // A talk record clears the rows and scrolls down, so it is requested only while the newest
    // line is in view.
    if (OpenFriend() && IsAtBottom()) DataAccess::friendModel->CS_FRIEND_GETTALK(OpenFriend()->player_id());
}

void FriendChatUI::ClearTalk() {
    // The loop relies on DestroyNow taking the child out at once; if it stayed until later,
    // Child(0) would return the same node for ever. Rows in m_ListPool are not touched.
    while (Node* entry = m_TalkContent->Child(0))
        DestroyNow(entry);
    m_LastTime.reset();
    m_NothingSaid->node->SetActive(false);
    UpdateUnReadInfo(0);
}

void FriendChatUI::FriendChatTalkRecord(const GEvent& event) {
    const auto& records = DataAccess::friendModel->SFriendTalkRecordDic;
    const auto record = records.find(event.GetData<uint64_t>(0));
    // The player may have switched to another contact before the record came, so one that belongs
    // to somebody else is dropped.
    if (record == records.end() || !OpenFriend() || record->first != OpenFriend()->player_id()) return;
    ClearTalk();
    const auto& messages = record->second->talk_msg();
    // Starts one message earlier than the limit, in step with AddItem, which lets the list grow to
    // one row more than the limit. With a limit of 50 and 120 messages, i runs from 69 to 119 and
    // shows 51 rows.
    for (int i = std::max(0, messages.size() - 1 - ChatModel::MaxItemInChatCount); i < messages.size(); ++i)
        AddItem(messages[i], /*isShowTime=*/false);
    m_NothingSaid->SetText(Format("和{0}的第一句话，就从这里开始", OpenFriend()->player_name()));
    // Set after the loop because AddItem hides this hint with each row.
    m_NothingSaid->node->SetActive(messages.empty());
    ScrollToNewest();
}

void FriendChatUI::FriendChatInfoNtf() {
    const auto push = DataAccess::friendModel->SFriendTalkMsg;
    if (!push || !OpenFriend()) return;
    const Velmark::FriendTalkMsg& message = push->talk_msg();
    const uint64_t me = PlayerRoleInfo::PlayerId, other = OpenFriend()->player_id();
    const bool isOwn = message.from_id() == me && message.to_id() == other;
    // Passes only messages between the player and the open contact, in either direction.
    if (!isOwn && (message.from_id() != other || message.to_id() != me)) return;
    // Has to be measured before the row is added, as a longer list can move the view away from its
    // bottom. The player's own message scrolls down in any case.
    const bool follows = isOwn || IsAtBottom();
    AddItem(message, ShowMessageTime(message));
    follows ? ScrollToNewest() : UpdateUnReadInfo(m_UnReadNum + 1);
}

bool FriendChatUI::ShowMessageTime(const Velmark::FriendTalkMsg& message) const {
    constexpr uint64_t kPauseSeconds = 300;
    // The first message after ClearTalk shows its time. After that a gap of exactly 300 seconds
    // shows none, and one of 301 does. Rows from a talk record also set m_LastTime, so the first
    // push is compared with the last of them.
    return !m_LastTime || message.create_time() - *m_LastTime > kPauseSeconds;
}

void FriendChatUI::AddItem(const Velmark::FriendTalkMsg& message, bool isShowTime) {
    Node* oldest = m_TalkContent->Child(0);
    // The oldest row goes to the pool before a new one is fetched, so that GetInPool can hand out
    // the same row again if its kind fits.
    if (oldest && m_TalkContent->ChildCount() > ChatModel::MaxItemInChatCount)
        oldest->SetParent(m_ListPool.Get(), false);
    FriendChatItem* entry = GetInPool(message.from_id() == PlayerRoleInfo::PlayerId);
    entry->node->SetParent(m_TalkContent.Get(), false);
    entry->SetData(message, /*offsetX=*/0, isShowTime);
    m_LastTime = message.create_time();
    m_NothingSaid->node->SetActive(false);
}

// Own and foreign messages have different templates, and the node's name tells them apart in the
// pool. It is set again after fetching, so that Find recognises the row once it has been returned.
FriendChatItem* FriendChatUI::GetInPool(bool isOwn) {
    const std::string name = isOwn ? "FriendChatMyItem" : "FriendChatItem";
    Node* entry = m_ListPool->Find(name);
    if (!entry) entry = UiTool::InstantiateObject(name);
    entry->name = name;
    return entry->Get<FriendChatItem>();
}

bool FriendChatUI::IsAtBottom() const {
    // The bottom is position 0, as in ScrollToNewest; the small tolerance absorbs float
    // inaccuracy.
    return m_TalkScroll->Position().y <= 0.001f;
}

void FriendChatUI::ScrollToNewest() {
    m_TalkScroll->SetPosition({0, 0});
    UpdateUnReadInfo(0);
}

// The number, the tip and its text change only here, so that they cannot drift apart.
void FriendChatUI::UpdateUnReadInfo(int unread) {
    m_UnReadNum = unread;
    m_UnReadTip->SetActive(unread > 0);
    m_UnReadText->SetText(Format("未读消息{0}条", unread));
}

void FriendChatUI::OnSendBtn() {
    const std::string text = m_Input->GetText();
    if (!OpenFriend()) return MsgCenter::ShowToast("请选择聊天好友");
    if (text.empty()) return MsgCenter::ShowToast("输入不能为空");
    // The checks come before the field is cleared, so a rejected text stays there for the player
    // to correct.
    if (!FaceContentUI::CheckFaces(text)) return;
    m_Input->SetText("");
    DataAccess::friendModel->CS_FRIEND_TALK(OpenFriend()->player_id(), TrimBlanks(text), FriendModel::kTextMessage);
    FriendCloseFaceUI();
}

void FriendChatUI::OnFaceBtn() {
    m_Faces->node->SetActive(!m_Faces->node->ActiveSelf());
}

void FriendChatUI::FriendCloseFaceUI() {
    m_Faces->node->SetActive(false);
}

void FriendChatUI::OnSearchBtn() {
    if (m_SearchInput->GetText().empty()) return MsgCenter::ShowToast("输入不能为空");
    std::vector<Velmark::FriendInfo> found;
    for (const FriendRecord& record : DataAccess::friendModel->SearchFriendAllType(m_SearchInput->GetText())) {
        const auto isSame = [&](const auto& info) { return info.player_id() == record->player_id(); };
        if (std::ranges::none_of(found, isSame)) found.push_back(*record);  // some are in two lists
    }
    // The area opens even when nobody was found, because the message saying so is part of it.
    ShowSearchArea(true);
    m_SearchScroll->SetActive(!found.empty());
    m_NobodyFound->SetActive(found.empty());
    if (found.empty()) return MsgCenter::ShowToast("搜索不到该玩家");
    m_Found->Create(found);
}

void FriendChatUI::OnSearchCloseBtn() {
    m_SearchInput->SetText("");
    ShowSearchArea(false);
}

// The trees are only unseen meanwhile: they may be rebuilt, and their tabs stay in their group.
void FriendChatUI::ShowSearchArea(bool isShow) {
    auto* contacts = m_Contacts->GetOrAdd<Group>();
    contacts->alpha = isShow ? 0 : 1;
    // Being transparent does not by itself stop a row from taking taps, so touches are switched
    // off along with the alpha.
    contacts->takesTouches = !isShow;
    m_SearchArea->SetActive(isShow);
}

}  // namespace CUI::View
