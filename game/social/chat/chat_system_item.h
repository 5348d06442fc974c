// A line of the system channel.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/social/chat_model.h"
#include "ui/lists/list_pool.h"
#include "ui/texts/link_image_text.h"

namespace CUI::View {

// BindData may run many times on one row, so it sets up only what belongs to the message. The
// click handler is added in OnCreate, or each new message would add another.
class ChatSystemItem final : public Component, public IPoolItem<ChatModel::Message> {
    Widget<Node> m_Back{this, "rectTransformBg"};
    Widget<Node> m_TextArea{this, "rectTransformText"};
    Widget<Image> m_Label{this, "imgXH"};
    Widget<LinkImageText> m_Content{this, "txtContent"};

    void OnCreate() override;
    void BindData(const ChatModel::Message& message) override;
};

}  // namespace CUI::View
