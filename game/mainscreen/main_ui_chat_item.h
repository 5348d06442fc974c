/*
 * Declares the two-line chat preview, which is fed by one event and needs to keep just one message
 * to fill both lines.
 */
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_event_listener.h"

namespace CUI::View {

// The last two messages of all chat channels.
class MainUIChatItem final : public BaseEventListener {
    Widget<Image> m_LXS1{this, "LXS1"};
    Widget<TextBase> m_LXStext1{this, "LXStext1"};
    Widget<Image> m_LXS2{this, "LXS2"};
    Widget<TextBase> m_LXStext2{this, "LXStext2"};

    void AddListeners() override;
    void MainChatTalkInfoNtf(const GEvent& event);

    // Gets its line as arguments, so the same code draws both.
    static void Show(const Velmark::NTF_CHAT_MSG_GET& message, Image* label, TextBase* line);
    static void GetLabel(int channelId, Image* image);

    // Null until a first message was shown; then it moves to the second line when the next one
    // comes.
    std::shared_ptr<Velmark::NTF_CHAT_MSG_GET> m_LastData;
};

}  // namespace CUI::View
