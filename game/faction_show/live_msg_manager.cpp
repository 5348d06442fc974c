/*
 * Keeps the latest 100 reports and passes each new one on to the bound player, if there is one.
 */
#include "game/faction_show/live_msg_manager.h"

void LiveMsgManager::PushMsg(const LiveMsg& message) {
    constexpr size_t kMostKept = 100;
    MsgList.push_back(message);
    // The 101st report pushes out the oldest, which stands at the front.
    if (MsgList.size() > kMostKept) MsgList.erase(MsgList.begin());
    if (LivePlayer) LivePlayer->PlayReport(message);
}

std::vector<LiveMsgManager::LiveMsg> LiveMsgManager::GetMsgs(int type) const {
    std::vector<LiveMsg> messages = MsgList;
    if (type != 0) std::erase_if(messages, [&](const LiveMsg& message) { return message.RType != type; });
    return messages;
}
