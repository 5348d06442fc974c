/*
 * Fills one chat entry from a message: the sender's head and labels, and either a text bubble or a
 * sticker. SetData shows the content first, because its kind decides the entry's height, and then
 * the sender. Bubbles are sized by counting characters, not by measuring laid-out text. Entries
 * are filled again with other messages, so bubble, sticker and labels are switched on or off each
 * time.
 */
#include "game/social/chat/chat_item.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/tool_kit.h"
#include "engine/assets/assets.h"
#include "engine/gfx/sprite.h"
#include "game/social/chat/chat_state.h"
#include "game/social/chat_model.h"
#include "game/social/player_interaction_pop.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/texts/analytic_link_href.h"

ENG_CLASS(ChatItem, eng::Component)
ENG_CLASS(ChatMyItem, ChatItem)

namespace CUI::View {

void ChatItem::OnStart() {
    imageText->OnHrefClick.Add([](const std::string& href) { AnalyticLinkHref::Analytic(href, LinkFrom::Player); });
    // A template may lack the button; its entries then don't open the sender.
    if (btnClick) btnClick->onClickCustom = Bind<&ChatItem::OpenSender>(this);
}

int ChatItem::GetHeight(int emojiType) {
    return emojiType == ChatModel::kSticker ? 140 : 100;
}

void ChatItem::SetData(const std::shared_ptr<Velmark::NTF_CHAT_MSG_GET>& message) {
    // Must be set before SetPlayerInfo, which reads it, as does a later click on the head.
    curData = message;
    node->SetHeight(ShowContent(message->emoji_type(), message->send_msg()));
    SetPlayerInfo();
}

// The sender names the sticker. One that doesn't exist reads as a text, or the entry's last picture would stay.
float ChatItem::ShowContent(int emojiType, const std::string& content) {
    const auto stickers = eng::Assets::Load<eng::Atlas>("Atlas/ui_chatface2_Atlas");
    const bool isSticker = emojiType == ChatModel::kSticker && stickers && stickers->Find(content);
    faceBG->SetActive(isSticker);
    talkBG->SetActive(!isSticker);
    isSticker ? SpriteTool::SetFaceContentIcon2(content, imgFace.Get()) : SetText(content);
    // The height follows what is shown, not what was sent: a sticker that isn't found gets 100,
    // not 140.
    return static_cast<float>(GetHeight(isSticker ? ChatModel::kSticker : ChatModel::kText));
}

// A narrow character counts 1, a wide one and an emoticon 1.6. Emoticons have no margin, so theirs is rounded up.
Vec2 ChatItem::BubbleSize(std::string_view text) {
    constexpr int kLineLength = 30;
    constexpr float kWidest = 400;
    std::string words(text);
    int emoticons = 0;
    // Whole codes are cut out and counted, so "Hi<%3>" leaves "Hi" and one emoticon. A code that
    // is never closed ends the loop and counts as ordinary text.
    for (size_t code = 0, end = 0; (code = words.find("<%", code)) != words.npos; ++emoticons) {
        if ((end = words.find('>', code)) == words.npos) break;
        words.erase(code, end + 1 - code);
    }
    const int wide = ToolKit::GetNoSymbolCharactersLength(words) / 2;
    // In whole numbers, 10 wide characters give 16 and 9 give 14, rounded down. Emoticons round
    // up: 1 gives 2, 2 give 4 and 3 give 5.
    const int length = ToolKit::GetStringLength(words) - 2 * wide + wide * 8 / 5 + (emoticons * 8 + 4) / 5;
    if (length > kLineLength) return {kWidest, 75};
    // A length of 10 is 175 wide and 24 is 399; from 25 on the width stays at 400.
    return {std::min(static_cast<float>(16 * std::max(length, 0) + 15), kWidest), 40};
}

void ChatItem::SetText(const std::string& text) {
    const Vec2 size = BubbleSize(text);
    talkBG->SetSize(size);
    talkText->SetSize({talkText->Width(), size.y});

    constexpr std::string_view kPicture = "<quad size=26 width=1 name=";
    std::string shown = text;
    std::ranges::replace(shown, '\n', ' ');  // or it could run over the entries below
    // Only the start of a code is replaced. Its number and ">" complete the tag, so "<%3>" ends in
    // "name=3>".
    for (size_t at = 0; (at = shown.find("<%", at)) != shown.npos; at += kPicture.size())
        shown.replace(at, 2, kPicture);
    imageText->SetText(shown);
}

void ChatItem::SetPlayerInfo() {
    constexpr int kChairman = 1;
    constexpr int kViceChairman = 2;
    const Velmark::ChatEntity& sender = curData->sender_info();
    const int position = sender.guild_position();
    // The mark depends on the tab that is open, not on the message's channel.
    const bool isMarked =
        ChatState::LastToggleId + 1 == ChatModel::kGuild && (position == kChairman || position == kViceChairman);
    XH->node->SetActive(isMarked);
    if (isMarked)
        SpriteTool::SetCommonSprite(position == kChairman ? "ChatLabel_Chairman" : "ChatLabel_ViceChairman", XH.Get());

    const ConfigService& tables = ConfigService::Instance();
    head->SetName(sender.name());
    head->SetLevel(sender.level());
    head->SetIconByID(sender.head_id());
    if (const auto* card = tables.CardCfgList.GetOne(sender.card_id())) head->SetSex(card->Sex);

    const auto* grade = sender.kawei() != 0 ? tables.GradeCfgList.GetOne(sender.kawei()) : nullptr;
    LXS->node->SetActive(grade != nullptr);
    // Steps added below this would be skipped for a sender without a grade.
    if (!grade) return;
    SpriteTool::SetCommonSprite(grade->RankLabel, LXS.Get());
    LXStext->SetText(grade->Name);
}

void ChatItem::OpenSender() {
    // Without a message, or with a player id of 0, the click does nothing.
    if (const uint64_t id = curData ? curData->sender_info().player_id() : 0) PlayerInteractionPop::OpenUI(id);
}

}  // namespace CUI::View
