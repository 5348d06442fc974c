// The part of MainUI that asks all features for their red dots.
#include "core/data_access.h"
#include "game/bar/play_bar_model.h"
#include "game/cards/role_redtip_model.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/grade/grade_model.h"
#include "game/guild/guild_model.h"
#include "game/items/item_prop_manager.h"
#include "game/mainscreen/main_ui.h"
#include "game/shop/activity_model.h"
#include "game/shop/recruit_cards_model.h"
#include "game/social/friend_model.h"
#include "game/stages/sweep/play_sweep_model.h"

// Each call stands alone: none depends on an earlier one's return value, and how a dot is worked
// out stays with its feature. activityModel is asked twice, as its online and sign dots have
// separate methods. The models are used without a null check, so DataAccess must hold them before
// this runs.
void CUI::View::MainUI::CheckRedtips() {
    RoleRedtipModel::Refresh();
    ItemPropManager::Instance().RefreshRedtips();
    DataAccess::guildModel->RefreshRedtips();
    DataAccess::allianceBattleModel->RefreshRedTips();
    DataAccess::playBarModel->RefreshRedpoint();
    DataAccess::gradeModel->RefreshRedpoint();
    DataAccess::activityModel->RefreshOnlineRedpoint();
    DataAccess::activityModel->RefreshSignRedpoint();
    DataAccess::playSweepModel->RefreshRedpoint();
    DataAccess::friendModel->RefreshRedpoint();
    DataAccess::recruitCardsModel->RefreshRedpoint();
}
