// What the two chat screens tell the emoticon panel.
#pragma once

#include <memory>

#include "proto/messages_fwd.h"

struct ChatState {
    static inline int LastToggleId = 1;  // the tab of ChatUI, which is its channel less one; outlasts a new login
    static inline std::shared_ptr<Velmark::FriendInfo> CurFriendInfo;  // with whom the private chat is open
};
