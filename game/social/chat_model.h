// The chat channels.
#pragma once

#include "net/base_model.h"
#include "proto/messages_fwd.h"

class ChatModel final : public BaseModel {
public:
    void InitAddTocHandler() override;

private:
    void NtfChatMsgGet(const std::shared_ptr<Velmark::NTF_CHAT_MSG_GET>& message);
};
