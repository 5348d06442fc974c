// The player's idols: the cards, the five positions with their equipment, and the formation. Positions are numbered
// from 1 in messages ("pos") and from 0 everywhere else ("index"); the first one holds the player's own card.
//
//     if (const RoleBase* card = DataAccess::rolesModel->GetRoleInfoByIndex(1))
//         DataAccess::rolesModel->SendRoleBreakthroughReq(card->Uuid);
#pragma once

#include <array>
#include <memory>
#include <optional>
#include <vector>

#include "config/rows/items.h"
#include "engine/base/callback.h"
#include "game/cards/role_attr.h"
#include "game/items/ep_suit_data.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

class ItemEquipInfo;
class ItemInfoBase;
class RoleBase;
namespace google::protobuf {
template <class T>
class RepeatedPtrField;
}

class RolesModel final : public BaseModel {
public:
    static constexpr int MAX_POS = 5;

    static constexpr const char* Event_OnCardsUpdate = "Event_OnCardsUpdate";                  // cards or positions
    static constexpr const char* Event_OnFormationChange = "Event_OnFormationChange";          // card, index
    static constexpr const char* Event_OnNormalRoleExpUpdate = "Event_OnNormalRoleExpUpdate";  // card, experience
    static constexpr const char* Event_OnRoleAttrsUpdate = "Event_OnRoleAttrsUpdate";          // card
    static constexpr const char* Event_OnRoleBreakth = "Event_OnRoleBreakth";
    static constexpr const char* Event_OnRoleAwaken = "Event_OnRoleAwaken";
    static constexpr const char* Event_OnRoleDress = "Event_OnRoleDress";    // pos
    static constexpr const char* Event_OnEquipStren = "Event_OnEquipStren";  // pos, slot
    static constexpr const char* Event_OnRemodel = "Event_OnRemodel";
    static constexpr const char* Event_OnPromotion = "Event_OnPromotion";

    using Positions = std::array<std::shared_ptr<const Velmark::RolePosInfo>, MAX_POS>;
    using EquipSlots = google::protobuf::RepeatedPtrField<Velmark::EquipPosInfo>;  // of one position
    using EquipIds = std::array<uint64_t, 5>;                                      // by slot; 0 for none
    using Suits = std::vector<EpSuitData>;
    using EquipIntensifyCfg = Velmark::Core::Model::EquipIntensifyCfg;
    enum LabelStyle { kPlainLabel, kColoredLabel };

    RolesModel();
    ~RolesModel() override;

    // The best ones first. Those who are asked for a single card answer nothing when the player doesn't have it.
    const std::vector<std::unique_ptr<RoleBase>>& AllRolesInfos() const { return m_AllRolesInfos; }
    RoleBase* Player() const;                         // the player's own card
    RoleBase* GetRoleInfoByUid(uint64_t uuid) const;  // an error line for an unknown one, but not for 0
    RoleBase* GetRoleInfoByCid(int cid) const;        // a row of CardCfg
    RoleBase* GetRoleInfoByIndex(int index) const;

    // Each is none until the server has sent it.
    const Positions& RolePosInfos() const { return m_RolePosInfos; }
    const Velmark::RolePosInfo* GetPosInfoByIndex(int index) const;
    std::shared_ptr<const Velmark::RoleEmbattleInfo> FormationInfo;
    int GetIndexByUUID(uint64_t uuid) const;  // counted from 1; 0 when the card stands nowhere

    std::array<Suits, MAX_POS> SuitsArr;
    bool IsStrenAllPreviewClose = false;  // until the next login
    bool IsPromotionBattleComp = false;   // what the own card has done for its next quality
    bool IsPromotionStuffComp = false;

    void RefreshFormationState();  // which cards stand on a position
    void RefreshSuitsState();      // which suits of equipment count at each position

    // Requests
    void SendSelectRoleReq(int pos, uint64_t uuid) const;
    void SendRoleLevelupReq(uint64_t uuid, const std::vector<Velmark::ItemBaseInfo>& expItems) const;
    void SendRoleBreakthroughReq(uint64_t uuid) const;
    void SendRoleAwakenReq(uint64_t uuid) const;
    void SendRoleRemodelReq(uint64_t uuid) const;
    void SendPromotionBattleReq() const;
    void SendPromotionStuffReq() const;
    void SendPromotionReq() const;
    void SendChooseSkillReq(int actSkid, int pasSkid) const;  // 0 keeps the skill
    void SendFormationInfoReq(const Velmark::RoleEmbattleInfo& formation) const;
    void SendEquipSelectReq(int rolePos, bool isall, const EquipIds& equipIds);
    void SendEquipStrenReq(int rolePos, int equipPos, int lv);  // 0: all slots, as far as it goes
    void SendChangeAvatarReq(int32_t skin) const;               // another outfit for the player

    // The server sends these without being asked.
    void SendRoleAttrsReq(uint64_t uuid) const;
    void SendAllRoleListReq() const;
    void SendRolePosListReq() const;

    // Previews
    static std::string GetBreakLabel(int level, LabelStyle style);
    static void TryCalculRoleBaseAttrs(int cid, int level, RoleAttrList& attrs);
    static void TryCalculAttrPow(int type, int val, int& total);  // adds what an attribute is worth as fight power
    static void TryGetAllRemodelStuffs(const RoleBase& card, std::vector<std::shared_ptr<ItemInfoBase>>& items);
    static void TryGetEpStrenAttrValue(int& val1, int& val2, int equipPos, const EquipIntensifyCfg* row);  // adds
    static void TryGetEpStrenUpgradeAttrValue(int& grow1, int& grow2, int equipPos, const EquipIntensifyCfg* from,
                                              const EquipIntensifyCfg* to);
    static int CalcuEpSuit(const ItemEquipInfo& item, const EquipSlots& slots);  // pieces of its suit, with itself
    static void CalcuEpSuitAttr(int subSuitId, int count, std::vector<RoleAttr>& attrs);
    static Suits TryGetEpSuit(const EquipSlots& slots);
    static bool IsSuitChange(const Suits& before, const Suits& after);  // one has grown to two pieces or more

    void InitAddTocHandler() override;
    void Clear() override;

private:
    void NTF_AllRoleInfoList(const std::shared_ptr<Velmark::NTF_ROLE_LIST>& message);
    void NTF_RoleInfoModify(const std::shared_ptr<Velmark::NTF_ROLE_STATUS>& message);
    void NTF_RolePosList(const std::shared_ptr<Velmark::NTF_ROLE_POS_LIST>& message);
    void NTF_RolePosModify(const std::shared_ptr<Velmark::NTF_ROLE_POS_STATUS>& message);
    void NTF_FormationInfo(const std::shared_ptr<Velmark::NTF_EMBATTLE>& message);
    void SC_RoleAttrsRes(const Velmark::SC_ROLE_ATTR& message);
    void SC_RolePosSelectRes(const Velmark::SC_ROLE_POS_SELECT& message);
    void SC_RoleLevelupRes(const Velmark::SC_ROLE_UP_LEVEL& message);
    void SC_EquipSelectRes(const Velmark::SC_EQUIP_POS_DRESS& message);
    void SC_EquipStrenRes(const Velmark::SC_EQUIP_POS_INTENSIFY& message);
    void SC_FormationInfoRes(const Velmark::SC_EMBATTLE& message);
    void SC_RoleBreakthRes(const Velmark::SC_ROLE_BREAKTHROUGH& message);
    void SC_RoleAwakenRes(const Velmark::SC_ROLE_AWAKEN& message);
    void SC_RoleRemodelRes(const Velmark::SC_ROLE_REMODEL& message);
    void SC_PromotionBattleRes(const std::shared_ptr<Velmark::SC_ROLE_QUALITY_CHALLENGE>& message);
    void SC_PromotionStuffRes(const Velmark::SC_ROLE_QUALITY_PROPS& message);
    void SC_PromotionRes(const Velmark::SC_ROLE_UP_QUALITY& message);
    void SC_ChooseSkillRes(const Velmark::SC_ROLE_CHOOSE_SKILL& message);
    void SC_ChangeAvatarRes(const Velmark::SC_MODIFY_SKIN_ID& message);

    void AddCard(std::shared_ptr<const Velmark::RoleInfo> info);
    void Sort();
    template <class Test>
    RoleBase* Find(Test test) const;
    RoleBase* FindUuid(uint64_t uuid) const;

    void StorePosition(std::shared_ptr<const Velmark::RolePosInfo> info);
    void AwaitGrowthAt(int pos);
    void ShowAttrChangeAt(int pos, AttrChangeFlag flag) const;
    void NotifySuitActive();

    std::vector<std::unique_ptr<RoleBase>> m_AllRolesInfos;
    Positions m_RolePosInfos;
    bool m_HasSuits = false;

    // Which suits have grown with the last change of positions: none while a request waits for one.
    std::optional<std::array<bool, MAX_POS>> m_SuitGrew;
    int m_DressedPos = 0;  // whose suits are still to be told
};
