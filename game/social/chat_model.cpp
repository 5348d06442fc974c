#include "game/social/chat_model.h"

#include "core/event_constants.h"
#include "core/event_manager.h"
#include "proto/game_message.pb.h"

void ChatModel::InitAddTocHandler() {
    AddTocHandler<&ChatModel::NtfChatMsgGet>();
}

void ChatModel::NtfChatMsgGet(const std::shared_ptr<Velmark::NTF_CHAT_MSG_GET>& message) {
    EventManager::Send(EventConstants::MainChatTalkInfoNtf, message);
}
