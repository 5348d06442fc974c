// An idol card of a player.
#pragma once

#include <cstdint>
#include <memory>

#include "config/rows/cards.h"
#include "proto/messages_fwd.h"

class RoleBase {
public:
    static constexpr const char* E_OnPlayerLevelUp = "E_OnPlayerLevelUp";  // the player's own card
    static constexpr const char* E_OnRoleLevelUp = "E_OnRoleLevelUp";      // argument: the card's id

    using CardInfo = std::shared_ptr<const Velmark::RoleInfo>;
    explicit RoleBase(CardInfo info);  // raises an error when CardCfg has no such card

    uint64_t Uuid = 0;
    int32_t CfgID = 0;
    const Velmark::Core::Model::CardCfg* CfgInfo = nullptr;
    CardInfo Info;  // as the server last told it

    int32_t Quality() const { return CfgInfo->Quality; }
    int32_t Level() const;
    int32_t CurExp() const;     // within the level
    int32_t GetMaxExp() const;  // from this level to the next
    int32_t SkinID() const;     // of the player's own card the outfit, 0 to 2
    bool IsPlayer() const;

    void ChangeAvatar(int32_t skin);
    void ResetData(CardInfo info);  // tells what has grown

private:
    void SetCfgID(int32_t id);
};
