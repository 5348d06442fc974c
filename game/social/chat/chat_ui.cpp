/*
 * Runs the chat window: a tab picks the channel, the channel decides which panels show, and its
 * messages become entries in a scrolled list. The open tab lives in ChatState, where the entries
 * and the emoticon panel read it too. Opening the window chooses that tab again, which refills the
 * list from the model; later messages arrive through the listener. Entries that leave the list
 * wait under a spare node and are used again before new ones are made. System messages have a list
 * of their own.
 */
#include "game/social/chat/chat_ui.h"

#include "config/links.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/texts.h"
#include "engine/ui/layout.h"
#include "game/account/player_role_info.h"
#include "game/guild/guild_model.h"
#include "game/social/chat/chat_item.h"
#include "game/social/chat/chat_state.h"
#include "proto/game_message.pb.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(ChatUI, BasePop)

namespace CUI::View {
namespace {

constexpr float kRadioNotchMargin = 90;
constexpr float kRadioSlideSeconds = 0.22f;

int ShownChannel() {
    return ChatState::LastToggleId + 1;
}

// What the player has to do before the channel is open; none when it is.
const char* StepToJoin(int channel) {
    const auto& guild = DataAccess::guildModel->Info;
    // Guild data that hasn't arrived counts as no guild.
    if (channel == ChatModel::kGuild && (!guild || guild->guild_id() == 0)) return "加入协会";
    if (channel == ChatModel::kCamp && PlayerRoleInfo::Faction == 0) return "加入平台";
    return nullptr;
}

}  // namespace

void ChatUI::AddListeners() {
    Listen(EventConstants::MainChatTalkInfoNtf, Bind<&ChatUI::ChatInfoNtf>(this));
}

void ChatUI::InitUI() {
    BasePop::InitUI();
    m_TabNav->E_OnNotifyToggleOn = Bind<&ChatUI::OnTabSelected>(this);
    btnFace->onClickCustom = Bind<&ChatUI::OnOpenFace>(this);
    btnSend->onClickCustom = Bind<&ChatUI::OnSendChat>(this);
    // The two buttons show the state, not the action: btnLock is visible while the list is locked,
    // and a click on it unlocks.
    btnLock->onClickCustom = Bind<&ChatUI::OnUnLockChat>(this);
    btnUnLock->onClickCustom = Bind<&ChatUI::OnLockChat>(this);
    btnAddFG->onClickCustom = Bind<&ChatUI::OnAddFG>(this);
    m_Input->limit = ChatModel::InputCharacterLimit;
    m_Faces->SetInputField(m_Input.Get());
    // Belongs in the setup and not in Display, where each opening would move it by another 90.
    if (UiTool::IsFringe()) m_Radio->SetAnchoredPosition(m_Radio->AnchoredPosition() + Vec2{kRadioNotchMargin, 0});
}

void ChatUI::Display() {
    UiTool::SetParent(ParentNode.Get(), node, true);
    node->ToLast();
    // The lines below take the current position as the resting place, so a slide that is still
    // running has to reach its end first.
    m_Slide.Complete();
    m_Slide = MoveAnchoredX(m_Radio, m_Radio->AnchoredPosition().x - m_Radio->Width(), kRadioSlideSeconds);
    m_Slide.From();
}

void ChatUI::OnDisplay() {
    BasePop::OnDisplay();
    m_TabNav->SetAllTogglesOff();  // the last tab is chosen anew
    m_TabNav->SetToggleOn(ChatState::LastToggleId);
    RefreashSystemUI();
}

void ChatUI::OnHide() {
    BasePop::OnHide();
    DataAccess::chatModel->SaveLocalTalk();
}

void ChatUI::OnTabSelected(CustomToggle* tab) {
    ChatState::LastToggleId = tab->ToggleId();
    const bool isSystem = ShownChannel() == ChatModel::kSystem;
    const char* toJoin = StepToJoin(ShownChannel());
    // The system channel is for reading only and has nothing to join, so there the bar shows
    // without the join button.
    const bool canTalk = !isSystem && !toJoin;
    m_SystemPanel->SetActive(isSystem);
    m_TalkPanel->SetActive(canTalk);
    m_InputBar->SetActive(canTalk);
    m_ListenOnly->SetActive(!canTalk);
    btnAddFG->node->SetActive(toJoin != nullptr);
    if (toJoin) btnAddFG->txtLabel->SetText(toJoin);
    // Also for a channel where the player can't talk, or the last tab's entries would stay in the
    // list.
    ClearToPool();
    if (canTalk) RefreashTalkUI();
}

void ChatUI::ChatInfoNtf(const GEvent& event) {
    const auto message = event.GetData<ChatModel::Message>(0);
    if (!message) return;
    // The message itself isn't added: the list is built again from the model, which must have
    // stored it before the event.
    if (message->channel_id() == ChatModel::kSystem) return RefreashSystemUI();
    // Nothing is lost, since choosing that tab reads its messages from the model.
    if (message->channel_id() != ShownChannel()) return;
    AddItem(message);
    CalculateHeight();
}

void ChatUI::RefreashSystemUI() {
    m_ItemGridsPool->Create(DataAccess::chatModel->systemChatMsgList);
}

void ChatUI::RefreashTalkUI() {
    for (const ChatModel::Message& message : *DataAccess::chatModel->MessagesOf(ShownChannel()))
        AddItem(message);
    // One layout for the whole batch, not one for each entry.
    CalculateHeight();
}

void ChatUI::AddItem(const ChatModel::Message& message) {
    // Entries are added at the end, so child 0 is the oldest. It goes to the spares before the
    // search below and can serve the new message at once.
    if (m_TalkContent->ChildCount() > ChatModel::MaxItemInChatCount)
        m_TalkContent->Child(0)->SetParent(m_SpareItems.Get(), /*keepWorld=*/false);
    const std::string name = message->sender_info().player_id() == PlayerRoleInfo::PlayerId ? "ChatMyItem" : "ChatItem";
    // The two templates are told apart by node name alone, which is why the name is given again
    // when the entry is placed.
    Node* item = m_SpareItems->Find(name);
    if (!item) item = UiTool::InstantiateObject(name);
    UiTool::SetParent(m_TalkContent.Get(), item, true, name);
    item->Get<ChatItem>()->SetData(message);
}

void ChatUI::ClearToPool() {
    // The count is read anew each time, because moving a child shortens the list.
    while (const int count = m_TalkContent->ChildCount())
        m_TalkContent->Child(count - 1)->SetParent(m_SpareItems.Get(), /*keepWorld=*/false);
}

void ChatUI::CalculateHeight() {
    if (!IsVisible()) return;  // the page is filled anew when it is shown
    LayoutNow(m_TalkContent.Get());
    // While locked, the reader's place is kept.
    if (!isLock) m_TalkScroll->SetPosition({0, 0});
}

void ChatUI::OnSendChat() {
    const std::string text = m_Input->GetText();
    if (text.empty()) return MsgCenter::ShowToast("输入不能为空");
    // A text with bad codes is refused before the cooldown is asked. In both cases the input keeps
    // the text, so that the player can correct or resend it.
    if (!FaceContentUI::CheckFaces(text) || !DataAccess::chatModel->JudgeCDTime(ShownChannel())) return;
    m_Input->SetText("");
    DataAccess::chatModel->CsChatSend(ShownChannel(), TrimBlanks(text), ChatModel::kText, 0);
}

void ChatUI::OnOpenFace() {
    isOpenFace = !isOpenFace;
    m_Faces->node->SetActive(isOpenFace);
    const float covered = isOpenFace ? m_Faces->node->Height() : 0;  // the newest messages stay in sight above it
    m_TalkPanel->SetSizeDelta({0, -covered});
    // With 300 covered, the panel loses 150 at each end and moves up 150, so its top stays and its
    // bottom rises by 300. This counts on a pivot in the middle.
    m_TalkPanel->SetAnchoredPosition({0, covered / 2});
    CalculateHeight();
}

void ChatUI::SetLock(bool locked) {
    isLock = locked;
    btnLock->node->SetActive(locked);
    btnUnLock->node->SetActive(!locked);
}

void ChatUI::OnAddFG() {
    LinkNavigation::UILink(Link::Guild);
    Show(false);
}

}  // namespace CUI::View
