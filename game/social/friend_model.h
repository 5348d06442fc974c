// Friends and private chats.
#pragma once

#include "net/base_model.h"

class FriendModel final : public BaseModel {
public:
    void RefreshRedpoint() {}
    void CS_FRIEND_TALK(uint64_t, const std::string&, int32_t) {}
    std::vector<std::string> GetMySendTalkInfo() const { return {}; }
};
