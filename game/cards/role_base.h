// An idol card of a player. RolesModel owns the player's cards until the next login: who keeps one for later keeps its
// Uuid.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>

#include "config/rows/cards.h"
#include "game/cards/role_attr.h"
#include "game/cards/skill_info.h"
#include "proto/messages_fwd.h"

class RoleBase {
public:
    static constexpr const char* E_OnPlayerLevelUp = "E_OnPlayerLevelUp";  // the player's own card
    static constexpr const char* E_OnRoleLevelUp = "E_OnRoleLevelUp";      // argument: the card's id

    using CardInfo = std::shared_ptr<const Velmark::RoleInfo>;
    explicit RoleBase(CardInfo info);  // raises an error when CardCfg has no such card
    void Init();                       // gives it its skills

    uint64_t Uuid = 0;
    int32_t CfgID = 0;
    const Velmark::Core::Model::CardCfg* CfgInfo = nullptr;
    CardInfo Info;  // as the server last told it

    RoleAttrList Attrs;  // both 0 until the server has told them
    int32_t Pow = 0;
    bool IsInFormation = false;  // it stands on one of the five positions

    using SkillSlots = std::array<std::optional<SkillInfo>, 3>;  // by their types
    SkillSlots Skills;

    std::string Name() const;
    const std::string& Icon() const { return CfgInfo->HeadIcon; }
    int32_t Sex() const { return CfgInfo->Sex; }
    int32_t Profession() const { return CfgInfo->Profession; }
    int32_t Quality() const { return CfgInfo->Quality; }
    int32_t Speed() const { return CfgInfo->Speed; }          // of its row, not the attribute
    int32_t CardStuff() const { return CfgInfo->TransItem; }  // its debris

    int32_t Level() const;
    bool IsMaxLv() const;
    int32_t CurExp() const;     // within the level
    int32_t GetMaxExp() const;  // from this level to the next
    int32_t BreakLevel() const;
    int32_t AwakenLevel() const;
    int32_t SkinID() const;  // of the player's own card the outfit, 0 to 2
    bool IsPlayer() const;
    int32_t GetAttrVal(RoleAttrType type) const { return Attrs.GetVal(static_cast<int>(type)); }

    // What a step brings to this card, whose stars raise it by their per cents.
    RoleAttrList WithStars(const RoleAttrList& gains) const;
    RoleAttrList LevelGains(int64_t from, int64_t to) const;  // all 0 unless both levels exist

    // What the player's own card can choose from: one for each quality that it has had. A locked skill leaves the list.
    void TryGetUnlockSkills(std::vector<int>& skills, int skType) const;

    static int CompareSpeed(const RoleBase& a, const RoleBase& b);  // below 0 when a acts first

    // What the server tells.
    void ResetData(CardInfo info);  // announces what has grown
    void Refresh();                 // its skills follow the record
    void RefreshAttr(const Velmark::RoleAttrInfo& attrs);
    void ChangeAvatar(int32_t skin);

    // The banners for what a request changes in its attributes, and in the whole team's power. The new attributes may
    // come before the reply or after it.
    void AwaitAttrChange();  // with the request
    void NotifyAttrChange(AttrChangeFlag flag);
    static void PowChange();

private:
    bool SetCfgID(int32_t id);

    std::optional<RoleAttrList> m_OldAttrInfo;  // none until there are new ones
    bool m_HasAttrs = false;
    std::optional<AttrChangeFlag> m_Untold;  // while the reply waits for them
    double m_UntoldUntil = 0;                // in game time
};
