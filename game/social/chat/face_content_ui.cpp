/*
 * Serves the emoticon panel of the two chat screens and checks the codes in a text before it is
 * sent. An emoticon is added to the input as a code such as <%3>, a phrase replaces the input, and
 * a sticker is sent at once to the open channel or friend. The panel isn't told which screen it
 * serves: it asks by name when needed, and ChatUI wins if both are shown.
 */
#include "game/social/chat/face_content_ui.h"

#include <charconv>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "engine/base/format.h"
#include "engine/base/utf8.h"
#include "engine/text/markup.h"
#include "game/social/chat/chat_state.h"
#include "game/social/chat_model.h"
#include "game/social/friend_model.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FaceContentUI, eng::Component)

namespace CUI::View {
namespace {

constexpr std::string_view kFaceCodeStart = "<%";
enum FaceTab { kEmoticonTab, kStickerTab };

// Answers false, so that a check can explain and refuse in one return.
bool RefuseFaces(const std::string& reason) {
    MsgCenter::ShowToast(reason);
    return false;
}

std::string TooManyFaces() {
    return Format("不宜超过{0}个表情", ChatModel::MaxLFaceNumInTalk);
}

}  // namespace

int FaceContentUI::JudgeFaceNum(std::string_view text) {
    int count = 0;
    // Counts the starts, closed or not: "<%1><%" gives 2.
    for (size_t at = 0; (at = text.find(kFaceCodeStart, at)) != text.npos; at += kFaceCodeStart.size())
        ++count;
    return count;
}

bool FaceContentUI::CheckFaces(std::string_view text) {
    for (size_t at = 0; (at = text.find(kFaceCodeStart, at)) != text.npos;) {
        const size_t from = at + kFaceCodeStart.size();
        at = text.find('>', from);
        // An unclosed code is plain text and isn't checked further, but it still counts towards
        // the limit below.
        if (at == text.npos) break;
        const std::string_view code = text.substr(from, at - from);
        int32_t id = 0;
        const auto [end, error] = std::from_chars(code.data(), code.data() + code.size(), id);
        // The number has to fill the whole code: "12" passes, while "", "12a" and a number too
        // large for 32 bits are refused. The code is escaped for the toast, which could otherwise
        // read it as markup.
        if (error != std::errc() || end != code.data() + code.size())
            return RefuseFaces("非法表情Code " + RichEscape(code));
        // Ids count from 0, so the count itself is already too high.
        if (id >= ChatModel::MaxLFaceCount) return RefuseFaces(Format("非法表情ID {0}", id));
    }
    return JudgeFaceNum(text) <= ChatModel::MaxLFaceNumInTalk || RefuseFaces(TooManyFaces());
}

bool FaceContentUI::IsChatUI() {
    return UIManager::Instance().IsUIShow("ChatUI");
}

bool FaceContentUI::IsFriendUI() {
    return UIManager::Instance().IsUIShow("FriendUI");
}

void FaceContentUI::OnStart() {
    m_TabNav->E_OnNotifyToggleOn = Bind<&FaceContentUI::OnTabSelected>(this);
    m_Emoticons->SetAction(Bind<&FaceContentUI::Face1BtnClickHandler>(this));
    m_Stickers->SetAction(Bind<&FaceContentUI::Face2BtnClickHandler>(this));
    m_Phrases->SetAction(Bind<&FaceContentUI::Face3BtnClickHandler>(this));
    // Comes last, so that OnTabSelected is connected when the first tab is chosen.
    m_TabNav->SetToggleOn(LastToggleId);
}

void FaceContentUI::OnTabSelected(CustomToggle* tab) {
    LastToggleId = tab->ToggleId();
    const bool showsPhrases = LastToggleId != kEmoticonTab && LastToggleId != kStickerTab;
    m_Emoticons->node->SetActive(LastToggleId == kEmoticonTab);
    m_Stickers->node->SetActive(LastToggleId == kStickerTab);
    m_Phrases->node->SetActive(showsPhrases);
    if (!showsPhrases) return;
    // The phrases are fetched each time the tab is chosen, so those sent since then appear only
    // when it is chosen again.
    if (IsChatUI()) return m_Phrases->RefreashUI(DataAccess::chatModel->GetMySendTalkInfo());
    if (IsFriendUI()) return m_Phrases->RefreashUI(DataAccess::friendModel->GetMySendTalkInfo());
    m_Phrases->RefreashUI({});
}

void FaceContentUI::Face1BtnClickHandler(CustomButton* button) {
    if (!inputField) return;
    // Refuses at the limit because one more would be added; CheckFaces, which sees the finished
    // text, still accepts the limit itself.
    if (JudgeFaceNum(inputField->GetText()) >= ChatModel::MaxLFaceNumInTalk)
        return MsgCenter::ShowToast(TooManyFaces());
    // The button's node name becomes the code, so it has to be a number that CheckFaces accepts.
    const std::string text = inputField->GetText() + Format("<%{0}>", button->node->name);
    // The code is added whole or not at all, since a cut one would no longer be an emoticon.
    if (std::cmp_less_equal(Utf16Length(text), ChatModel::InputCharacterLimit)) inputField->SetText(text);
}

void FaceContentUI::Face2BtnClickHandler(const std::string& sticker) {
    if (IsChatUI()) {
        const int channel = ChatState::LastToggleId + 1;
        // The cooldown is asked only for a channel that takes messages.
        if (channel != ChatModel::kSystem && DataAccess::chatModel->JudgeCDTime(channel))
            DataAccess::chatModel->CsChatSend(channel, sticker, ChatModel::kSticker, 0);
    } else if (IsFriendUI()) {
        // Has to come before the send, which reads the friend's id.
        if (!ChatState::CurFriendInfo) return MsgCenter::ShowToast("请选择聊天好友");
        DataAccess::friendModel->CS_FRIEND_TALK(ChatState::CurFriendInfo->player_id(), sticker, ChatModel::kSticker);
        EventManager::Send(EventConstants::FriendCloseFaceUI);
    }
}

void FaceContentUI::Face3BtnClickHandler(const std::string& phrase) {
    // Whatever was typed before is replaced, not extended.
    if (inputField) inputField->SetText(phrase);
}

}  // namespace CUI::View
