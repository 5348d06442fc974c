/*
 * Connects the friend model to the server: it builds the requests and handles the answers and
 * notices. Handlers first bring the model's fields up to date and then send an event, so that
 * listeners, which mostly read the model, find the new state. After an accepted decision or a
 * deletion the lists aren't patched but requested again, and SC_FRIEND_INFO does the rest. A
 * result of 0 means success; the handlers that look at it do nothing for other values.
 */
#include <algorithm>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "engine/text/markup.h"
#include "game/account/player_info_model.h"
#include "game/social/friend_model.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

// Serves the requests that name a player; callers add further fields before sending.
template <class Request>
static Request RequestAbout(uint64_t playerId) {
    Request request;
    request.set_player_id(playerId);
    return request;
}

// The message type follows from the handler's parameter, so a handler has to be registered here to
// be called, but needs no id.
void FriendModel::InitAddTocHandler() {
    AddTocHandler<&FriendModel::SC_FRIEND_INFO>();
    AddTocHandler<&FriendModel::SC_FRIEND_APPLY>();
    AddTocHandler<&FriendModel::PassOver<Velmark::NTF_FRIEND_MYAPPLY>>();
    AddTocHandler<&FriendModel::NTF_FRIEND_OTHERAPPLY>();
    AddTocHandler<&FriendModel::SC_FRIEND_EXAMINE>();
    AddTocHandler<&FriendModel::NTF_NEW_FRIEND>();
    AddTocHandler<&FriendModel::SC_FRIEND_DEL>();
    AddTocHandler<&FriendModel::NTF_FRIEND_UPDATE>();
    AddTocHandler<&FriendModel::SC_FRIEND_RECOMMEND>();
    AddTocHandler<&FriendModel::SC_FRIEND_ADD_BLACK_LIST>();
    AddTocHandler<&FriendModel::PassOver<Velmark::SC_FRIEND_DEL_BLACK_LIST>>();
    AddTocHandler<&FriendModel::SC_FRIEND_SEARCH>();
    AddTocHandler<&FriendModel::PassOver<Velmark::SC_FRIEND_TALK>>();
    AddTocHandler<&FriendModel::NTF_FRIEND_TALK>();
    AddTocHandler<&FriendModel::SC_FRIEND_GETTALK>();
    AddTocHandler<&FriendModel::PassOver<Velmark::SC_FRIEND_LASTMSG>>();
    AddTocHandler<&FriendModel::SC_FRIEND_UNREAD>();
}

void FriendModel::CS_FREIND_INFO() {
    SendTos(Velmark::CS_FRIEND_INFO());
}

// One message brings friends and applications together, hence the several events. The
// recommendations aren't part of what is stored here; their event makes listeners draw again what
// the model holds.
void FriendModel::SC_FRIEND_INFO(const std::shared_ptr<Velmark::SC_FRIEND_INFO>& message) {
    SFriendInfo = message;
    // Both steps come before the events, since listeners may read the sorted list or the
    // dictionary at once.
    SortFriendInfo();
    SetFriendInfoDic();
    EventManager::Send(EventConstants::FriendInfoUpdate);
    EventManager::Send(EventConstants::FriendApplyInfoUpdate);
    EventManager::Send(EventConstants::FriendRecommendInfoUpdate);
    RefreshRedpoint();
}

void FriendModel::NTF_FRIEND_UPDATE(const Velmark::NTF_FRIEND_UPDATE& message) {
    // Without lists there is nothing to update; the first full answer will bring the current data.
    if (!SFriendInfo) return;
    const Velmark::FriendInfo& changed = message.friend_info();
    auto& friends = *SFriendInfo->mutable_friends();
    const auto old = std::find_if(friends.begin(), friends.end(),
                                  [&](const auto& info) { return info.player_id() == changed.player_id(); });
    // Only the Friend list is searched. A player who isn't in it is logged, and no event is sent.
    if (old == friends.end()) return Log::Error("好友列表不包含{0}更新", changed.player_name());
    // The new data goes to the end and the sort puts it in its group. With A and B online, C and D
    // offline, C coming online gives A, B, D, C and then A, B, C, D. The changed info belongs to
    // the message, so erasing the old entry doesn't touch it.
    friends.erase(old);
    *friends.Add() = changed;
    SortFriendInfo();
    SetFriendInfoDic();
    EventManager::Send(EventConstants::FriendInfoUpdate);
}

void FriendModel::CS_FRIEND_APPLY(uint64_t playerId, const std::string& greeting) {
    auto request = RequestAbout<Velmark::CS_FRIEND_APPLY>(playerId);
    request.set_apply_msg(greeting);
    SendTos(request);
}

void FriendModel::SC_FRIEND_APPLY(const Velmark::SC_FRIEND_APPLY& message) {
    if (message.result() == 0) MsgCenter::ShowToast("申请已发送");
}

void FriendModel::NTF_FRIEND_OTHERAPPLY(const Velmark::NTF_FRIEND_OTHERAPPLY& message) {
    // The name is escaped so that markup in it shows as plain characters instead of changing the
    // toast.
    const std::string name = eng::RichEscape(message.apply_info().friend_info().player_name());
    MsgCenter::ShowToast(eng::Format("{0}向我发送了好友请求", name));
}

// For a single applicant or, with kAllApplicants as the id, for all of them.
void FriendModel::CS_FRIEND_EXAMINE(uint64_t playerId, DecisionType decision) {
    auto request = RequestAbout<Velmark::CS_FRIEND_EXAMINE>(playerId);
    request.set_agree(static_cast<int32_t>(decision));
    SendTos(request);
}

void FriendModel::SC_FRIEND_EXAMINE(const Velmark::SC_FRIEND_EXAMINE& message) {
    // Requested again because a decision can change both the applications and the friends.
    if (message.result() == 0) CS_FREIND_INFO();
}

void FriendModel::CS_FRIEND_DEL(uint64_t playerId) {
    SendTos(RequestAbout<Velmark::CS_FRIEND_DEL>(playerId));
}

void FriendModel::SC_FRIEND_DEL(const Velmark::SC_FRIEND_DEL& message) {
    if (message.result() != 0) return;
    MsgCenter::ShowToast("好友删除成功");
    CS_FREIND_INFO();
}

void FriendModel::CS_FRIEND_RECOMMEND() {
    SendTos(Velmark::CS_FRIEND_RECOMMEND());
}

void FriendModel::SC_FRIEND_RECOMMEND(const std::shared_ptr<Velmark::SC_FRIEND_RECOMMEND>& message) {
    SFriendRecommendInfo = message;
    EventManager::Send(EventConstants::FriendRecommendInfoUpdate);
}

void FriendModel::CS_FRIEND_ADD_BLACK_LIST(uint64_t playerId) {
    SendTos(RequestAbout<Velmark::CS_FRIEND_ADD_BLACK_LIST>(playerId));
}

void FriendModel::SC_FRIEND_ADD_BLACK_LIST(const Velmark::SC_FRIEND_ADD_BLACK_LIST& message) {
    // The stored talk goes once the server has confirmed, not when the request is sent. Erasing
    // does nothing if no talk was fetched.
    if (message.result() == 0) SFriendTalkRecordDic.erase(message.player_id());
}

void FriendModel::CS_FRIEND_DEL_BLACK_LIST(uint64_t playerId) {
    SendTos(RequestAbout<Velmark::CS_FRIEND_DEL_BLACK_LIST>(playerId));
}

void FriendModel::CS_FRIEND_SEARCH(const std::string& playerName, int32_t serverId) {
    Velmark::CS_FRIEND_SEARCH request;
    request.set_player_name(playerName);
    request.set_server_id(serverId);
    SendTos(request);
}

void FriendModel::SC_FRIEND_SEARCH(const Velmark::SC_FRIEND_SEARCH& message) {
    // Stays null if nobody was found, and the event is sent even so, for the listener to show
    // that. Its type has to remain a FriendRecord, as that is what the listener takes out of the
    // event.
    std::shared_ptr<Velmark::FriendInfo> found;
    if (message.has_friend_info()) found = std::make_shared<Velmark::FriendInfo>(message.friend_info());
    EventManager::Send(EventConstants::FriendAddSearchUpdate, found);
}

void FriendModel::CS_FRIEND_TALK(uint64_t playerId, const std::string& text, int32_t emojiType) {
    auto request = RequestAbout<Velmark::CS_FRIEND_TALK>(playerId);
    request.set_msg(text);
    request.set_emoji_type(emojiType);
    SendTos(request);
    // Happens before any answer, so a phrase is remembered even if the server turns the message
    // down.
    if (emojiType != kStickerMessage) SaveMySendTalkInfo(text);
}

void FriendModel::NTF_FRIEND_TALK(const std::shared_ptr<Velmark::NTF_FRIEND_TALK>& message) {
    SFriendTalkMsg = message;
    EventManager::Send(EventConstants::FriendChatTalkInfoNtf);
}

void FriendModel::CS_FRIEND_GETTALK(uint64_t playerId) {
    SendTos(RequestAbout<Velmark::CS_FRIEND_GETTALK>(playerId));
}

void FriendModel::SC_FRIEND_GETTALK(const std::shared_ptr<Velmark::SC_FRIEND_GETTALK>& message) {
    // Replaces an earlier record of the same player. The event names the player, so a listener can
    // tell whether the open chat is meant.
    SFriendTalkRecordDic[message->player_id()] = message;
    EventManager::Send(EventConstants::FriendChatTalkRecord, message->player_id());
}

void FriendModel::CS_FRIEND_LASTMSG(uint64_t playerId) {
    auto request = RequestAbout<Velmark::CS_FRIEND_LASTMSG>(playerId);
    // The same clock that JudgeCDTime uses, so the server gets its own time rather than that of
    // the device.
    request.set_last_msg_time(DataAccess::playerInfoModel->GetTimestamp());
    SendTos(request);
}

void FriendModel::CS_FRIEND_UNREAD(uint64_t playerId) {
    SendTos(RequestAbout<Velmark::CS_FRIEND_UNREAD>(playerId));
}

void FriendModel::SC_FRIEND_UNREAD(const Velmark::SC_FRIEND_UNREAD& message) {
    constexpr float kDelaySeconds = 0.1f;
    // The lambda runs after this handler has returned, when the referenced message may be gone, so
    // it takes copies of both values. Listeners get the id first, then the count.
    ToolKit::DelayCall(kDelaySeconds, [id = message.player_id(), count = message.unread_count()] {
        EventManager::Send(EventConstants::FriendNoReadInfo, id, count);
    });
}
