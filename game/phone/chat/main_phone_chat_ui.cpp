/*
 * Plays one topic as a small state machine. OpenUI starts the first step; taps bring its lines one
 * by one, then the answers appear, and the chosen one starts the next step. When no step or answer
 * follows, the reward comes, then the end line, and a last tap fades the form out. m_dialogState
 * decides what a tap does, and m_CurTopicCfg doubles as the sign that a topic is playing.
 */
#include "game/phone/chat/main_phone_chat_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "engine/anim/tween.h"
#include "engine/base/format.h"
#include "engine/ui/group.h"
#include "game/phone/chat/phone_chat_reward_line.h"
#include "game/phone/chat/phone_chat_selection_line.h"
#include "game/phone/my_phone_model.h"
#include "game/phone/phone_btn_handler.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(MainPhoneChatUI, SubBaseForms)

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {

// Records the line in Lines, so that CheckInRect can drop it later. The template must carry the
// type Line, as the cast is unchecked.
template <class Line>
Line* MainPhoneChatUI::AddLine(const char* assetName) {
    PhoneChatLine* line = PhoneChatLine::Make(assetName, m_MsgRoot.Get(), RECT_WIDTH);
    Lines.push_back(line);
    return static_cast<Line*>(line);
}

// Parts stay out of Lines: CheckInRect must not fade out answers or a reward that the player still
// has to use.
template <class Part>
Part* MainPhoneChatUI::AddPart(const char* assetName) {
    Node* made = UiTool::InstantiateObject(assetName);
    UiTool::SetParent(m_MsgRoot.Get(), made, true);
    return made->Get<Part>();
}

void MainPhoneChatUI::InitUI() {
    Instance = this;
    m_MaskBtn->onClickCustom = Bind<&MainPhoneChatUI::OnClickMask>(this);
    m_ScrollMove->Height = m_ContentList->Height();
    m_Input->SetActive(false);
}

void MainPhoneChatUI::OnDisplay() {
    constexpr float kRise = 60, kSeconds = 0.25f;
    // From() runs the tween backwards, so the phone starts 60 units lower and rises to its place.
    MoveAnchoredY(m_Phone, m_Phone->AnchoredPosition().y - kRise, kSeconds).From();
}

void MainPhoneChatUI::OpenUI(int topicId) {
    // This holds until ReleaseSelf, so a new topic is refused during the closing fade too.
    if (Playing()) return MsgCenter::ShowToast("话题正在进行中");
    // A missing row leaves the pointer null, so Playing() stays false and another topic can be
    // opened.
    m_CurTopicCfg = ConfigService::Instance().PhoneTopicCfgList.GetOne(topicId);
    if (!m_CurTopicCfg) return Log::Info("话题配置出错");
    Show(true);
    if (PhoneBtnHandler::Instance) PhoneBtnHandler::Instance->StopShake();
    m_TempOptions.clear();
    m_CurRoleInfoCfg = MyPhoneModel::GetChatRoleInfoCfg(m_CurTopicCfg->ChatNPCID);
    // The role may have no row; then there is no title, and messages carry no sign.
    if (m_CurRoleInfoCfg && m_CurRoleInfoCfg->IsGroup >= 1) ShowTitle();
    PlayStep(m_CurTopicCfg->PhoneChatID);
}

void MainPhoneChatUI::OnClickMask() {
    // In the states Selection and None a tap does nothing: an answer must be picked, or the form
    // is already fading.
    if (m_dialogState == DialogState::Npc) return PlayNextNpcLine();
    if (m_dialogState == DialogState::Reward) return MsgCenter::ShowToast("请先领取聊天话题奖励");
    if (m_dialogState == DialogState::End) FadeOut();
}

void MainPhoneChatUI::ShowTitle() {
    const auto* fans = DataAccess::myPhoneModel->ChatGroup();
    // Only the group that the model reports uses the model's count; other groups use the number in
    // their row.
    const bool isOfFans = fans && fans->phone_role_id() == m_CurTopicCfg->ChatNPCID;
    const int members = isOfFans ? fans->phone_fans() : m_CurRoleInfoCfg->GroupNum;
    AddLine(PhoneChatLine::kTitleLine)
        ->SetLine(ChatLineType::MainTitle, Format("{0}({1})", m_CurRoleInfoCfg->Name, members));
}

void MainPhoneChatUI::PlayStep(int chatId) {
    m_CurChatCfg = ConfigService::Instance().PhoneChatCfgList.GetOne(chatId);
    // A step without a row ends the topic by way of the reward.
    if (!m_CurChatCfg) return ShowReward();
    if (!m_CurChatCfg->DisplayText.empty()) AddLine<PhoneMsgItem>(PhoneChatLine::kSelfLine)->BindOwn(*m_CurChatCfg);
    m_CurNpcChatIdArr.assign(m_CurChatCfg->NPCTalk.begin(), m_CurChatCfg->NPCTalk.end());
    m_Input->SetActive(true);
    // The first line of the others comes without a tap. With NPCTalk {5, 6}, 5 shows at once, a
    // tap shows 6, and the next tap finds the queue empty and brings the answers.
    PlayNextNpcLine();
}

void MainPhoneChatUI::PlayNextNpcLine() {
    m_dialogState = DialogState::Npc;
    if (m_CurNpcChatIdArr.empty()) {
        m_Input->SetActive(false);
        return ShowSelection();
    }
    const auto* talk = ConfigService::Instance().PhoneTalkCfgList.GetOne(m_CurNpcChatIdArr.front());
    // Taken off before the row is checked, so a missing talk is logged once and the next tap moves
    // on.
    m_CurNpcChatIdArr.pop_front();
    if (!talk) return Log::Error("配置错误:{0}", m_CurChatCfg->PhoneChatID);
    if (!talk->TalkNPCID) return AddLine(PhoneChatLine::kNormalLine)->SetLine(ChatLineType::MainNotice, talk->TalkText);
    AddLine<PhoneMsgItem>(PhoneChatLine::kOtherLine)->BindOther(*talk, m_CurRoleInfoCfg);
}

void MainPhoneChatUI::ShowSelection() {
    m_dialogState = DialogState::Selection;
    std::vector<std::string> texts;
    // Answers without a row are left out, so the index on screen can differ from the place in
    // NextChat. If the second of three is missing, index 1 means place 2 and is recorded as 3, the
    // number that ChatPage::Replay expects.
    std::vector<size_t> places;  // in NextChat, of those that have a row
    for (size_t place = 0; place < m_CurChatCfg->NextChat.size(); ++place) {
        const auto* answer = ConfigService::Instance().PhoneChatCfgList.GetOne(m_CurChatCfg->NextChat[place]);
        if (!answer) continue;
        texts.push_back(answer->OptionText);
        places.push_back(place);
    }
    // Nothing to choose, be it an empty NextChat or one without rows, ends the topic.
    if (texts.empty()) return ShowReward();
    const auto answer = [this, places](int index) {
        const size_t place = places[static_cast<size_t>(index)];
        m_TempOptions.push_back(static_cast<int>(place) + 1);
        PlayStep(m_CurChatCfg->NextChat[place]);
    };
    AddPart<PhoneChatSelectionLine>("PhoneChatSelectionLine")->BindData(texts, {this, answer});
}

void MainPhoneChatUI::ShowReward() {
    m_dialogState = DialogState::Reward;
    // Without a reward nobody would call ShowEnd, so it is called directly.
    if (m_CurTopicCfg->RewardID == 0) return ShowEnd();
    auto* line = AddPart<PhoneChatRewardLine>("PhoneChatRewardLine");
    line->Init(RECT_WIDTH);
    // The topic ends when the reward line calls ShowEnd; until then taps only bring a reminder.
    line->SetUI(*m_CurTopicCfg, Bind<&MainPhoneChatUI::ShowEnd>(this), ChatSignType::None);
}

void MainPhoneChatUI::ShowEnd() {
    m_dialogState = DialogState::End;
    Log::Info("话题播放结束");
    AddLine(PhoneChatLine::kNormalLine)->SetLine(ChatLineType::MainEnd, "--点击对话框结束本话题--");
    // The answers are sent together here, before the closing tap, so a topic broken off earlier is
    // not reported as finished.
    DataAccess::myPhoneModel->SendFinishTopicReq(m_CurTopicCfg->Id, m_TempOptions);
}

void MainPhoneChatUI::FadeOut() {
    constexpr float kSeconds = 0.5f;
    // Keeps a second tap from starting another fade.
    m_dialogState = DialogState::None;
    FadeTo(node->GetOrAdd<Group>(), 0, kSeconds).OnDone(Bind<&MainPhoneChatUI::ReleaseSelf>(this));
}

void MainPhoneChatUI::CheckInRect() {
    for (const Ref<PhoneChatLine>& line : Lines) {
        if (line && !line->ShowInScrollRect(m_ContentList.Get()))
            line->ReleaseSelf({this, [this, line] { std::erase(Lines, line); }});
    }
}

void MainPhoneChatUI::ReleaseSelf() {
    // The fade's callback can arrive after the form has gone.
    if (Destroyed()) return;
    m_CurTopicCfg = nullptr;
    Lines.clear();
    SubBaseForms::ReleaseSelf();
}

}  // namespace CUI::View
