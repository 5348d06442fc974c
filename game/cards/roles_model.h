// The player's idols.
#pragma once

#include <memory>
#include <vector>

#include "net/base_model.h"
#include "proto/messages_fwd.h"

class RoleBase;

class RolesModel final : public BaseModel {
public:
    RolesModel();
    ~RolesModel() override;

    // The best ones first. Those who are asked for a single card answer nothing when the player doesn't have it.
    const std::vector<std::unique_ptr<RoleBase>>& AllRolesInfos() const { return m_AllRolesInfos; }
    RoleBase* Player() const;                      // the player's own card
    RoleBase* GetRoleInfoByCid(int cid) const;     // a row of CardCfg
    void SendChangeAvatarReq(int32_t skin) const;  // another outfit for the player

    void RefreshSuitsState() {}  // which suits of equipment count at each place of the formation

    static void TryCalculAttrPow(int type, int val, int& total);  // adds what an attribute is worth as fight power

    void InitAddTocHandler() override;
    void Clear() override;

private:
    void NTF_AllRoleInfoList(const std::shared_ptr<Velmark::NTF_ROLE_LIST>& message);
    void NTF_RoleInfoModify(const std::shared_ptr<Velmark::NTF_ROLE_STATUS>& message);
    void SC_ChangeAvatarRes(const Velmark::SC_MODIFY_SKIN_ID& message);

    void AddCard(std::shared_ptr<const Velmark::RoleInfo> info);
    template <class Test>
    RoleBase* Find(Test test) const;

    std::vector<std::unique_ptr<RoleBase>> m_AllRolesInfos;
};
