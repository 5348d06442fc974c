/*
 * Fills one row of the private chat with the message, its time and the sender's head. SetData
 * takes the height of the content from ShowContent, adds room for the time line and then looks up
 * the sender, who has to be either the open contact or the player.
 */
#include "game/social/friends/friend_chat_item.h"

#include "core/log.h"
#include "core/time_converter.h"
#include "core/tool_kit.h"
#include "game/account/player_role_info.h"
#include "game/social/friends/friend_chat_ui.h"
#include "game/social/friends/friend_items.h"
#include "proto/game_message.pb.h"

ENG_CLASS(FriendChatItem, ChatItem)
ENG_CLASS(FriendChatMyItem, FriendChatItem)

namespace CUI::View {

// The list gives the entries their width.
void FriendChatItem::SetData(const Velmark::FriendTalkMsg& message, int /*offsetX*/, bool isShowTime) {
    constexpr float kInfoY = -41, kTimeLineHeight = 35;
    const float timeLine = isShowTime ? kTimeLineHeight : 0;
    // Content 60 high gives a row of 60 without the time and of 95 with it; the info block then
    // moves from -41 to -76 to make room.
    node->SetHeight(ShowContent(message.emoji_type(), message.talk_msg()) + timeLine);
    m_Info->SetAnchoredPosition({m_Info->AnchoredPosition().x, kInfoY - timeLine});
    m_Time->node->SetActive(isShowTime);
    m_Time->SetText(TimeConverter::GetMDHHMM(ToolKit::GetTimestampTime(static_cast<double>(message.create_time()))));
    SetFriendPlayerInfo(message.from_id());
}

void FriendChatItem::SetFriendPlayerInfo(uint64_t senderId) {
    XH->node->SetActive(false);
    LXS->node->SetActive(false);
    // The open contact may be an applicant, who is in none of the lists.
    const FriendRecord contact = FriendChatUI::OpenFriend();
    if (contact && contact->player_id() == senderId) return ShowFriendHead(*head.Get(), *contact);
    // For a sender who is neither of the two, the head keeps what it showed before.
    if (senderId != PlayerRoleInfo::PlayerId) return Log::Error("不存在此玩家信息");
    head->SetName(PlayerRoleInfo::Name);
    head->SetLevel(PlayerRoleInfo::Level);
    head->SetIconByID(PlayerRoleInfo::PlayerHeadIcon);
}

}  // namespace CUI::View
