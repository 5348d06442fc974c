// A message of the private chat, with its time above it after a pause.
#pragma once

#include "game/social/chat/chat_item.h"

namespace CUI::View {

class FriendChatItem : public ChatItem {
public:
    using ChatItem::SetData;
    void SetData(const Velmark::FriendTalkMsg& message, int offsetX, bool isShowTime) override;

private:
    Widget<Node> m_Info{this, "InfoTrans"};
    Widget<TextBase> m_Time{this, "TimeTxt"};

    void SetFriendPlayerInfo(uint64_t senderId);
};

// The player's own, which has its own template.
class FriendChatMyItem final : public FriendChatItem {};

}  // namespace CUI::View
