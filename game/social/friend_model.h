// Friends and private chats.
#pragma once

#include "net/base_model.h"

class FriendModel final : public BaseModel {
public:
    void RefreshRedpoint() {}
};
