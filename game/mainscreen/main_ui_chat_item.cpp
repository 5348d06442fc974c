/*
 * Shows the newest chat message on the first line and the one before it on the second.
 * MainChatTalkInfoNtf filters and trims what comes in, moves the kept message down and draws the
 * new one. Show turns each into words through InWords and adds the sender's name and the channel's
 * label.
 */
#include "game/mainscreen/main_ui_chat_item.h"

#include "core/event_constants.h"
#include "core/texts.h"
#include "engine/text/markup.h"
#include "game/account/player_role_info.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(MainUIChatItem, BaseEventListener)

using Velmark::NTF_CHAT_MSG_GET;

namespace CUI::View {

// Also the first of the labels in GetLabel, which count from 1.
constexpr int kSystemChannel = 1;

// Links can only be followed in the chat itself, and pictures only be seen there; words stay.
static std::string InWords(const NTF_CHAT_MSG_GET& message) {
    if (message.emoji_type() != 0) return "[贴纸]";
    std::string text = message.send_msg();
    // Each tag is cut through its closing bracket and replaced by the word: "<a href=x>hi</a>
    // <%3>" becomes "hi [表情]".
    constexpr std::pair<std::string_view, std::string_view> kTags[] = {{"<a href=", ""}, {"</a", ""}, {"<%", "[表情]"}};
    for (const auto& [tag, word] : kTags) {
        // The search goes on from the same place, as the text behind has moved up. A tag without a
        // closing bracket ends the loop and stays.
        for (size_t at = 0, end = 0; (at = text.find(tag, at)) != text.npos && (end = text.find('>', at)) != text.npos;)
            text.replace(at, end + 1 - at, word);
    }
    return text;
}

void MainUIChatItem::AddListeners() {
    Listen(EventConstants::MainChatTalkInfoNtf, Bind<&MainUIChatItem::MainChatTalkInfoNtf>(this));
    m_LXS1->SetEnabled(false);
    m_LXS2->SetEnabled(false);
}

void MainUIChatItem::MainChatTalkInfoNtf(const GEvent& event) {
    const auto message = event.GetData<std::shared_ptr<NTF_CHAT_MSG_GET>>(0);
    if (!message) return;
    // Trims the shared message itself, so other holders of it see the trimmed text too.
    message->set_send_msg(TrimBlanks(message->send_msg()));
    // Of stickers, only the player's own have their place here.
    if (message->emoji_type() != 0 && message->sender_info().player_id() != PlayerRoleInfo::PlayerId) return;
    // The first message finds none before it, and the second line stays empty. A sticker turned
    // away above isn't kept either.
    if (m_LastData) Show(*m_LastData, m_LXS2.Get(), m_LXStext2.Get());
    Show(*message, m_LXS1.Get(), m_LXStext1.Get());
    m_LastData = message;
}

// What players have typed must not change how the screen looks.
void MainUIChatItem::Show(const NTF_CHAT_MSG_GET& message, Image* label, TextBase* line) {
    const bool isSystem = message.channel_id() == kSystemChannel;
    const std::string words = InWords(message);
    // System messages keep their markup; names are escaped in every channel.
    const std::string text = isSystem ? words : RichEscape(words);
    const std::string& name = message.sender_info().name();
    line->SetText(name.empty() ? text : Format("<color=#99c9c9>[{0}]</color>{1}", RichEscape(name), text));
    label->SetEnabled(true);
    GetLabel(message.channel_id(), label);
}

void MainUIChatItem::GetLabel(int channelId, Image* image) {
    const char* labels[] = {"ChatLabel_System", "ChatLabel_World", "ChatLabel_Aliance", "ChatLabel_Group"};
    // Channels 1 to 4 become indices 0 to 3. Any other leaves the image's sprite as it is.
    if (channelId >= 1 && channelId <= static_cast<int>(std::size(labels)))
        SpriteTool::SetChat(labels[channelId - 1], image);
}

}  // namespace CUI::View
