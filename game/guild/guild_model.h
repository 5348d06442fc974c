// The player's guild.
#pragma once

#include "net/base_model.h"
#include "proto/messages_fwd.h"

enum class AuthorityType { SendMail };  // what a position in the guild may allow

class GuildModel final : public BaseModel {
public:
    bool IsInGuildStage = false;  // the battle of one of its stages is being prepared

    const Velmark::GuildInfo* Status() const { return nullptr; }  // the player's guild; none without one

    // Of the player's guild, by GuildBuildingType; none without one.
    static const Velmark::GuildBuildingInfo* GetBuildingInfo(int) { return nullptr; }

    void RefreshRedtips() {}
    static bool IsAllianceChoose(bool) { return true; }
    static bool IsGuildChoose(bool) { return true; }

    std::shared_ptr<Velmark::MyGuildInfo> Info;  // how the player stands with guilds; none until the server has told
    const Velmark::GuildMemberInfo* Leader() const { return nullptr; }
    bool ValidateAuthority(AuthorityType, bool /*istips*/) const { return false; }
};
