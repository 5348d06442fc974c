// Another player's profile, and what can be done with that player:
//
//     PlayerInteractionPop::OpenUI(id);
//     PlayerInteractionPop::OpenUI(id, {PlayerInterActTglInfo(PlayerInteractionType::Appoint, appoint)});
#pragma once

#include <memory>
#include <vector>

#include "engine/ui/group.h"
#include "game/account/player_role_head.h"
#include "game/social/friends/player_inter_act_tgl_info.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class PlayerInteractionToggle final : public CustomToggle {
public:
    PlayerInterActTglInfo info;

    void InitData(const PlayerInterActTglInfo& entry);
};

class PlayerInteractionPop final : public BasePop {
public:
    using Actions = std::vector<PlayerInterActTglInfo>;  // the opener's, which stand first

    static void OpenUI(uint64_t uid, const Actions& interactList = {});  // not for the player's own id
    void SetData(uint64_t playerID, const Actions& list = {});

private:
    Widget<Group> m_Pop{this, "PopFrame"};  // unseen until the profile is there
    Widget<PlayerRoleHead> m_Head{this, "playerRoleHead"};
    Widget<TextBase> m_Name{this, "txtName"};
    Widget<TextBase> m_Power{this, "txtPower"};
    Widget<TextBase> m_Grade{this, "txtGrade"};
    Widget<Image> m_GradeBadge{this, "imgKw"};
    Widget<Image> m_FactionIcon{this, "factionIcon"};
    Widget<CustomButton> m_BlackListBtn{this, "blackListBtn"};
    Widget<ListPool> m_ItemGridsPool{this, "ItemsGrids"};
    Widget<CustomToggleGroup> m_ItemsSelectGroup{this, "ItemsGrids"};

    void AddListeners() override;
    void InitUI() override;
    void AskServer() override;

    void ShowPop(bool isShow);
    void ShowActions();
    void OnFriendInfoUpdate();
    void GetOtherPlayerInfo(const GEvent& event);
    void OnItemSelected(CustomToggle* toggle);
    void Act(PlayerInterActTglInfo::PlayerInteractionType type);
    void OnBlackListBtnClick();

    uint64_t m_CurPlayerId = 0;
    size_t m_Removal = 0;  // the number of its request
    Actions m_CurInteractInfoList;
    std::shared_ptr<Velmark::PlayerCache> m_PlayerCache;
};

}  // namespace CUI::View
