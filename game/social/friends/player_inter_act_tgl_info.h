// One thing that PlayerInteractionPop offers to do with another player.
#pragma once

#include <string>
#include <utility>

#include "engine/base/callback.h"

class PlayerInterActTglInfo {
public:
    enum class PlayerInteractionType {
        None,
        SeekBaseCard,
        SendMessage,
        LookFormation,
        AddFriend,
        RemoveFriend,
        Appoint,
        RemoveMember,
        TransferLeader,
        Chat,
    };
    static constexpr const char* PlayerInteractionTypeDesc[] = {
        "", "查看名片", "发送消息", "查看阵容", "添加好友", "删除好友", "任命", "请离公会", "转让会长", "聊天"};

    explicit PlayerInterActTglInfo(PlayerInteractionType kind = PlayerInteractionType::None, eng::Callback<> act = {})
        : type(kind), labelName(PlayerInteractionTypeDesc[static_cast<int>(kind)]), action(std::move(act)) {}

    PlayerInteractionType type;
    std::string labelName;
    eng::Callback<> action;  // in place of what the pop-up would do
};
