/*
 * Starts the fights and mini-games of the tower. Both kinds of fight first show the opponent in a
 * pop that carries a callback for the next step: a grid's fight goes on to the choice of roles,
 * the boss's sends the challenge directly. Mini-games get callbacks for their end and their exit,
 * depending on the event's type and on how the player came in.
 */
#include "game/stages/tower/climb_challenges.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/bar/mini_game_model.h"
#include "game/battle/forms/fight_before_pop.h"
#include "game/stages/tower/play_climb_choose_role_pop.h"
#include "game/stages/tower/play_climb_model.h"
#include "proto/common_types.pb.h"
#include "ui/framework/ui_manager.h"

using Velmark::Core::Model::TowerEventCfg;
using Velmark::Core::XProto::ConfigService;

namespace ClimbChallenges {

static void ShowOpponent(int stageId, int dropId, const eng::Callback<>& fight) {
    if (auto* pop = UIManager::Instance().OpenUI<FightBeforePop>())
        pop->SetPanelInfo(FightMode::PlayClimb, stageId, dropId, fight);
}

void FightHandle(const TowerEventCfg& event) {
    DataAccess::playClimbModel->CS_TOWER_INFO();
    // The limit is copied into the callback, which runs later and so doesn't depend on the event
    // reference.
    ShowOpponent(event.EventParam, event.DropID, [roleLimit = event.RoleLimit] {
        if (auto* pop = UIManager::Instance().OpenUI<PlayClimbChooseRolePop>()) pop->SetInfo({}, roleLimit);
    });
}

void FightHandleBoss() {
    PlayClimbModel& tower = *DataAccess::playClimbModel;
    tower.CS_TOWER_INFO();
    const int floor = tower.Info().map_info().cur_floor();
    // Stage and reward of the boss come from the row of the current floor, not from an event.
    // Without that row no pop opens.
    const auto* row = ConfigService::Instance().TowerFloorCfgList.GetOne(floor);
    if (!row) return Log::Error("无当前{0}层数据", floor);
    ShowOpponent(row->StageID, row->BossReward, [] { DataAccess::playClimbModel->CS_TOWER_CHALLENGE(0, 0, 0, 0, 0); });
}

void PlayMiniGame(const TowerEventCfg& event, Entrance entrance) {
    const auto* game = ConfigService::Instance().TowerGameCfgList.GetOne(event.EventParam);
    if (!game) return;
    MiniGameModel::MiniGameEndAction atEnd;  // the lot sends its own request
    // For other event types the end callback stays empty.
    if (static_cast<ClimbEventType>(event.EventType) == ClimbEventType::Game) {
        atEnd = [](const std::vector<int>& results) {
            // Only the first result is sent, and 0 if there is none: results of 3 and 1 send 3.
            DataAccess::playClimbModel->CS_TOWER_LITTLE_GAME(results.empty() ? 0 : results.front());
        };
    }
    MiniGameModel::MiniGameExitAction atExit;  // a grid that shows its button knows already that it is pending
    if (entrance == kByLanding) {
        DataAccess::playClimbModel->CS_TOWER_INFO();  // not every game says when it is left
        atExit = [](const std::vector<int>&) { DataAccess::playClimbModel->CS_TOWER_INFO(); };
    }
    // The entrance is passed on too, as 0 for the button or 1 for landing, so the order of the
    // enum matters.
    DataAccess::miniGameModel->StartAMiniGame(game->GameID, game->LevelID, atEnd, atExit, entrance);
}

}  // namespace ClimbChallenges
