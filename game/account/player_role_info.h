// Who plays. Filled from the server's pushes, read by nearly every feature.
#pragma once

#include <cstdint>
#include <string>

#include "proto/messages_fwd.h"

struct PlayerRoleInfo {
    static inline uint64_t PlayerId = 0;  // 0 until the player's role is known
    static inline uint64_t Uid = 0;       // of the player's own card
    static inline int32_t Profession = 0;
    static inline int32_t Sex = 1;  // 1 male, 2 female
    static inline int32_t PlayerHeadIcon = 0;
    static inline int32_t PlayerPower = 0;
    static inline int32_t PlayerGrade = 0;
    static inline int32_t Level = 0;
    static inline int32_t Exp = 0;  // within the level
    static inline int32_t MaxLv = 0;
    static inline std::string Name;
    static inline std::string Nickname;
    static inline int32_t Faction = 0;
    static inline std::string FactionName;
    static inline uint64_t PlayerCreateTime = 0;
    static inline uint64_t PlayerLoginTime = 0;

    static int32_t MaxExp();  // from this level to the next; 0 until the player's card is known

    static void InitPlayerInfo(const Velmark::RoleInfo& info);  // the player's own card
    static void SetMaxLv(int32_t upId);                         // the highest level of that curve in CardLevelUpCfg

    // Of the two platforms, by number; 0 is none.
    static void SetFactionName();
    static std::string GetFactionName(int32_t faction);
    static std::string GetFactionSpriteName(int32_t faction);  // in the common atlas

    // Back to the begin screen. What isn't reset here is overwritten by the next login.
    static void Clear();
};
