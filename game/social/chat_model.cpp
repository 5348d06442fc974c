/*
 * Keeps the latest messages of each chat channel, works out whether the player has to wait before
 * sending, and remembers the phrases sent. InitData reads waits and limits from the config before
 * anything is judged by them. A received message goes from NtfChatMsgGet into the list of its
 * channel and on to the listeners as an event. On the way out, JudgeCDTime has to be asked before
 * CsChatSend, which doesn't check the wait itself.
 */
#include "game/social/chat_model.h"

#include <algorithm>
#include <utility>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "engine/base/format.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

constexpr uint64_t kChatWaitMargin = 2;  // seconds, so that the server never finds a send too early

void ChatModel::InitAddTocHandler() {
    AddTocHandler<&ChatModel::NtfChatMsgGet>();
}

// The exchange stores the current player's id and yields the former one. If both are the same, the
// send times survive, which is why Clear leaves them alone.
void ChatModel::InitData() {
    GetChatConf();
    mySendTalkInfo.Load();
    // The server remembers how long a player has to wait; another one doesn't.
    if (std::exchange(m_WaitingPlayer, PlayerRoleInfo::PlayerId) != PlayerRoleInfo::PlayerId)
        sendWorldTime = sendGuildTime = sendCampTime = 0;
}

void ChatModel::Clear() {
    mySendTalkInfo.Clear();
    for (int channel = kSystem; channel <= kCamp; ++channel)
        MessagesOf(channel)->clear();
}

// A missing row leaves its value as it was. A wait of 10 in the config becomes 12 with the margin,
// whereas the defaults in the header are used without adding it.
void ChatModel::GetChatConf() {
    const auto& rows = ConfigService::Instance().ChatConfCfgList;
    const std::pair<int, uint64_t*> waits[] = {{2, &WorldCD}, {3, &GuildCD}, {4, &CampCD}};
    for (const auto& [id, wait] : waits) {
        if (const auto* row = rows.GetOne(id)) *wait = static_cast<uint64_t>(row->Value) + kChatWaitMargin;
    }
    const std::pair<int, int*> limits[] = {
        {11, &MaxLFaceCount},   {12, &MaxLFaceNumInTalk},  {13, &MaxBFaceCatNum},     {14, &MaxBFaceBoyNum},
        {15, &MaxBFaceGirlNum}, {16, &MaxItemInChatCount}, {17, &InputCharacterLimit}};
    for (const auto& [id, limit] : limits) {
        // Never negative: NtfChatMsgGet relies on this, as an empty list would be longer than a
        // limit of -1 and be popped.
        if (const auto* row = rows.GetOne(id)) *limit = std::max(row->Value, 0);
    }
}

ChatModel::Messages* ChatModel::MessagesOf(int channelID) {
    // In the order of Channel, whose first value is 1, so kGuild (3) finds lists[2].
    Messages* const lists[] = {&systemChatMsgList, &wordhatMsgList, &guildChatMsgList, &campChatMsgList};
    return channelID >= kSystem && channelID <= kCamp ? lists[channelID - kSystem] : nullptr;
}

void ChatModel::NtfChatMsgGet(const std::shared_ptr<Velmark::NTF_CHAT_MSG_GET>& message) {
    if (Messages* list = MessagesOf(message->channel_id())) {
        // Trimmed before the new message is added: with a limit of 50, a list of 51 drops its
        // oldest and is back at 51 afterwards.
        if (std::ssize(*list) > MaxItemInChatCount) list->pop_front();
        list->push_back(message);
    }
    // Sent for an unknown channel too, though no list keeps that message.
    EventManager::Send(EventConstants::MainChatTalkInfoNtf, message);
}

bool ChatModel::JudgeCDTime(int channelID) {
    // The system channel and unknown ones have no wait.
    if (channelID < kWorld || channelID > kCamp) return true;
    const struct {
        const char* name;
        uint64_t wait;
        uint64_t* sent;
    } channels[] = {
        {"世界", WorldCD, &sendWorldTime}, {"协会", GuildCD, &sendGuildTime}, {"平台", CampCD, &sendCampTime}};
    const auto& [name, wait, sent] = channels[channelID - kWorld];
    const uint64_t now = DataAccess::playerInfoModel->GetTimestamp();
    // With a wait of 12 and a last send at 100, a try at 105 fails and the toast says 7 seconds;
    // at 112 it passes. A send time of 0 lets the first message through.
    if (now - *sent < wait) {
        MsgCenter::ShowToast(eng::Format("{0}频道聊天冷却时间{1}秒", name, wait + *sent - now));
        return false;
    }
    *sent = now;
    return true;
}

void ChatModel::CsChatSend(int channelID, const std::string& sendMsg, int emojiType, int friendID) {
    Velmark::CS_CHAT_SEND message;
    message.set_channel_id(channelID);
    message.set_send_msg(sendMsg);
    message.set_emoji_type(emojiType);
    message.set_id(friendID);
    SendTos(message);
    // Saved at once, without waiting for a reply. Stickers are left out because their names are no
    // phrases to offer again.
    if (emojiType != kSticker) SaveMySendTalkInfo(sendMsg);
}
