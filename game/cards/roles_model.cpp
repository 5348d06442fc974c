/*
 * Connects the model of the player's cards to the server's messages and empties it again.
 * InitAddTocHandler registers a handler for each message and lets two queued pop-ups, for a level
 * gained and a new card, open from their events.
 */
#include "game/cards/roles_model.h"

#include "game/cards/role_base.h"
#include "game/cards/role_display_pop.h"
#include "game/cards/upgrade_grow_ui.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_pop_event_manager.h"

// Both are defined here, where RoleBase is complete: the header only declares it, and the vector
// of unique_ptr must be able to delete the cards.
RolesModel::RolesModel() = default;
RolesModel::~RolesModel() = default;

void RolesModel::InitAddTocHandler() {
    AddTocHandler<&RolesModel::NTF_AllRoleInfoList>();
    AddTocHandler<&RolesModel::NTF_RoleInfoModify>();
    AddTocHandler<&RolesModel::NTF_RolePosList>();
    AddTocHandler<&RolesModel::NTF_RolePosModify>();
    AddTocHandler<&RolesModel::NTF_FormationInfo>();
    AddTocHandler<&RolesModel::SC_RoleAttrsRes>();
    AddTocHandler<&RolesModel::SC_RolePosSelectRes>();
    AddTocHandler<&RolesModel::SC_RoleLevelupRes>();
    AddTocHandler<&RolesModel::SC_EquipSelectRes>();
    AddTocHandler<&RolesModel::SC_EquipStrenRes>();
    AddTocHandler<&RolesModel::SC_FormationInfoRes>();
    AddTocHandler<&RolesModel::SC_RoleBreakthRes>();
    AddTocHandler<&RolesModel::SC_RoleAwakenRes>();
    AddTocHandler<&RolesModel::SC_RoleRemodelRes>();
    AddTocHandler<&RolesModel::SC_PromotionBattleRes>();
    AddTocHandler<&RolesModel::SC_PromotionStuffRes>();
    AddTocHandler<&RolesModel::SC_PromotionRes>();
    AddTocHandler<&RolesModel::SC_ChooseSkillRes>();
    AddTocHandler<&RolesModel::SC_ChangeAvatarRes>();
    UIPopEventManager::AddListener(PopEventType::PLAYER_LEVELUP, &UpgradeGrowUI::OpenQueued);
    UIPopEventManager::AddListener(PopEventType::NEW_CARD, &RoleDisplayPop::OpenQueued);
}

void RolesModel::Clear() {
    // This destroys the cards, so a RoleBase pointer taken from the model earlier must not be used
    // afterwards.
    m_AllRolesInfos.clear();
    m_RolePosInfos = {};
    FormationInfo = nullptr;
    SuitsArr = {};
    m_HasSuits = false;
    // Back to none rather than to five times false, which would mean that a request is waiting.
    m_SuitGrew.reset();
    m_DressedPos = 0;
    IsStrenAllPreviewClose = false;
}
