/*
 * Lists the contacts with finished topics and replays the chat of the chosen one. Choosing a
 * contact leads through LoadAllMsg to the Replay routine, which adds lines one by one after short
 * pauses. Lines are pooled: ParkLines switches them off and LoadMsg takes them up again. A running
 * replay has to be stopped before the lines are parked, or it would go on filling the list for the
 * former contact.
 */
#include "game/phone/chat/chat_page.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/phone/chat/chat_group_detail_pop.h"
#include "game/phone/phone_selection_pop.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/chrome/help_ui.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(ChatContactItem, CustomToggle)
ENG_CLASS(ChatPage, SubBaseForms)

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {

void ChatContactItem::BindData(const ChatContactPtr& contact) {
    ContactData = contact;
    SpriteTool::SetSpriteByCfg(contact->Cfg->Icon, m_Icon.Get());
    UiExt::SetTxt(m_Name.Get(), contact->Name());
    m_SimpleMsg->SetText("");
    m_TopSign->node->SetActive(contact->IsTop());
}

// Takes a parked line of the same template, or makes one if none is free. The cast is unchecked,
// so Line must be the type that the template carries.
template <class Line>
Line* ChatPage::LoadMsg(const char* assetName) {
    constexpr int kLineWidth = 600;
    for (const Ref<PhoneChatLine>& line : LinesPool) {
        // Tests the line's own switch, not the tree's, so lines in use on a hidden page are not
        // taken for parked ones.
        if (line->AssetName != assetName || line->node->ActiveSelf()) continue;
        line->node->SetParent(m_MsgList.Get(), /*keepWorld=*/false);
        // A reused line may have stood anywhere before; the newest message belongs at the end.
        line->node->ToLast();
        line->node->SetActive(true);
        return static_cast<Line*>(line.Get());
    }
    LinesPool.push_back(PhoneChatLine::Make(assetName, m_MsgList.Get(), kLineWidth));
    return static_cast<Line*>(LinesPool.back().Get());
}

void ChatPage::AddListeners() {
    Listen(MyPhoneModel::E_OnTopicsRefresh, Bind<&ChatPage::ListContacts>(this));
}

void ChatPage::InitUI() {
    m_ContactList->E_OnNotifyToggleOn = Bind<&ChatPage::OnSelectContact>(this);
    m_HistoryBtn->onClickCustom = Bind<&ChatPage::OnClickHistory>(this);
    m_IntroBtn->onClickCustom = Bind<&ChatPage::OnClickIntro>(this);
    m_MembersBtn->onClickCustom = Bind<&ChatPage::OnClickMembers>(this);
}

void ChatPage::InitContactTabs() {
    // No contact is expected to have id 0, so the search in ListContacts fails and index 0 is
    // taken.
    m_ChosenId = 0;
    ListContacts();
}

// The answer to opening the phone may come when the player has chosen somebody already.
void ChatPage::ListContacts() {
    MyPhoneModel::TopicsToChatList(DataAccess::myPhoneModel->FinishedTopics, Datas);
    // Compare gives -1 for a pinned contact against an unpinned one and 0 for equals; the stable
    // sort then keeps the order in which equals came from the model.
    std::ranges::stable_sort(Datas,
                             [](const ChatContactPtr& a, const ChatContactPtr& b) { return a->Compare(*b) < 0; });
    m_NoChats->SetActive(Datas.empty());
    // There is no return here: the steps below still run, so that the empty list replaces the old
    // items.
    if (Datas.empty()) {
        m_Head->SetActive(false);
        ParkLines();
    }
    const auto chosen = std::ranges::find(Datas, m_ChosenId, [](const auto& contact) { return contact->ContactId; });
    // Looked up by id after sorting, because a refresh can move the contact: if it now stands
    // third, the index is 2. Set before Create, so that the new list starts with it.
    m_ContactList->SetOnIndex = chosen == Datas.end() ? 0 : static_cast<int>(chosen - Datas.begin());
    m_ContactList->Create(Datas, {}, UIConst::ChatContactItem);
}

void ChatPage::OnSelectContact(CustomToggle* toggle) {
    // A shared copy keeps the contact alive when Datas is filled again.
    const ChatContactPtr contact = static_cast<ChatContactItem*>(toggle)->ContactData;
    if (!contact) return;
    m_CurContactData = contact;
    m_ChosenId = contact->ContactId;
    m_Head->SetActive(true);
    m_ContactTopSign->node->SetActive(contact->IsTop());
    UiExt::SetTxt(m_ContactName.Get(), contact->Name());
    // A group replays its topics in a row, so it offers members and notice instead of a choice of
    // past topics.
    m_MembersBtn->Show(contact->IsGroup());
    m_IntroBtn->Show(contact->IsGroup());
    m_HistoryBtn->Show(!contact->IsGroup());
    LoadAllMsg(contact, 0);
}

void ChatPage::OnClickHistory() {
    std::vector<std::string> titles;
    m_CurContactData->HistoryTopics(titles);
    // The index counts in the captured contact's topics, so the answer is dropped if another
    // contact has been chosen meanwhile. Ids are compared, as the same contact may by then be
    // another object.
    const auto replay = [this, contact = m_CurContactData](int index) {
        if (contact->ContactId == m_CurContactData->ContactId) LoadAllMsg(contact, static_cast<size_t>(index));
    };
    PhoneSelectionPop::OpenUI("历史聊天话题", titles, {this, replay});
}

void ChatPage::OnClickIntro() {
    if (auto* help = UIManager::Instance().OpenUI<HelpUI>()) help->SetInfo("群公告", m_CurContactData->Notic());
}

void ChatPage::OnClickMembers() {
    if (m_CurContactData->IsGroup()) ChatGroupDetailPop::OpenUI(*m_CurContactData);
}

void ChatPage::LoadAllMsg(const ChatContactPtr& contact, size_t topicIndex) {
    // Must come first: it stops the previous replay as well as clearing the list.
    ParkLines();
    m_MsgView->StopMoving();
    m_MsgView->SetOffset({});
    // While the page is hidden no replay starts, and the list stays empty until the next call.
    if (node->ActiveInTree()) m_Replay = Start(Replay(contact, topicIndex));
}

// Walks the steps along the answers that were given. In a group the next topic follows.
Routine ChatPage::Replay(ChatContactPtr contact, size_t topicIndex) {
    constexpr float kPause = 0.02f;  // seconds before each line
    const ConfigService& tables = ConfigService::Instance();
    // A single contact plays just the topic at topicIndex; a group goes on from there to its last
    // topic.
    do {
        const Velmark::PhoneTopic& topic = *contact->Topics[topicIndex];
        const auto* step =
            tables.PhoneChatCfgList.GetOne(tables.PhoneTopicCfgList.GetOne(topic.topic_id())->PhoneChatID);
        // The answer given at step n is chat_option_id(n), so choice advances with the steps. A
        // next step without a row ends the loop.
        for (int choice = 0; step; ++choice) {
            if (!step->DisplayText.empty()) {
                co_await Seconds(kPause);
                LoadMsg<PhoneMsgItem>(PhoneChatLine::kSelfLine)->BindOwn(*step);
            }
            for (const int talkId : step->NPCTalk) {
                co_await Seconds(kPause);
                ShowTalk(talkId, *contact);
            }
            // Leaves only this topic, either at its last step or when the recorded answers run
            // out; a group still goes on to its next topic.
            if (step->NextChat.empty() || choice >= topic.chat_option_id_size()) break;
            const int answer = topic.chat_option_id(choice);
            // Answers count from 1: with NextChat {31, 32}, answer 2 leads to 32. One outside the
            // list would index past its end, so it ends the whole replay, later topics included.
            if (answer < 1 || answer > std::ssize(step->NextChat)) {
                Log::Error("PhoneChatCfg {0} has no answer {1}", step->Id, answer);
                co_return;
            }
            step = tables.PhoneChatCfgList.GetOne(step->NextChat[static_cast<size_t>(answer - 1)]);
        }
    } while (contact->IsGroup() && ++topicIndex < contact->Topics.size());
}

void ChatPage::ShowTalk(int talkId, const ChatContactData& contact) {
    const auto* talk = ConfigService::Instance().PhoneTalkCfgList.GetOne(talkId);
    if (!talk) return;
    // A talk without a speaker is a notice, not a message.
    if (!talk->TalkNPCID)
        return LoadMsg(PhoneChatLine::kNormalLine)->SetLine(ChatLineType::PhoneNotice, talk->TalkText);
    LoadMsg<PhoneMsgItem>(PhoneChatLine::kOtherLine)->BindOther(*talk, contact.Cfg);
}

void ChatPage::ParkLines() {
    // Stopped before the loop, so that no line is added after the others have been parked.
    Stop(m_Replay);
    for (const Ref<PhoneChatLine>& line : LinesPool) {
        // Being inactive is what marks a line as free for LoadMsg.
        line->node->SetActive(false);
        line->node->SetParent(m_LinePool.Get(), /*keepWorld=*/false);
    }
}

}  // namespace CUI::View
