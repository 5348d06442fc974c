// The climbing tower. A floor's grids are numbered from 1 along its path.
#include <algorithm>

#include "config/config_service.h"
#include "engine/base/random.h"
#include "server/answers.h"
#include "server/battle/simulator.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"

using namespace Velmark;

namespace server {
namespace {

using Core::Model::TowerEventCfg;
// The numbers are those of EventType in the event table, so their order must not change. Fights,
// games, lots and the boss wait for the player; the others are over as soon as Move has handled
// them.
enum GridType { kForward = 1, kBack, kJump, kBuff, kFight, kGame, kEmpty, kBox, kLot, kBegin, kBoss };
// Id of the item that BuyBuff takes as payment.
constexpr int kBottle = 14;

const ConfigService& TowerTables() {
    return ConfigService::Instance();
}

// Turns a missing table row into a refusal, so that callers can use the result without a check of
// their own.
template <class Row>
const Row& Required(const Row* row, ErrorCode otherwise = ErrorCode::EcParamError) {
    if (!row) throw Refusal{otherwise};
    return *row;
}

template <class Row>
const Row& ByWeight(const std::vector<const Row*>& rows, eng::Random& random) {
    int weights = 0;
    for (const Row* row : rows)
        weights += row->Weight;
    // With weights 10, 30 and 60 and a lot of 25, the first row leaves 15 and the second -15, so
    // the second is picked. A row of weight 0 is never picked.
    int lot = random.Range(0, weights);
    for (const Row* row : rows) {
        if ((lot -= row->Weight) < 0) return *row;
    }
    throw Refusal{ErrorCode::EcParamError};
}

void Hand(Player& player, const Items& items, google::protobuf::RepeatedPtrField<ItemBaseInfo>* list) {
    Give(player, items);
    list->Add(items.begin(), items.end());
}

void EnterFloor(Player& player, int floor) {
    // Looked up before anything changes, so going up from the highest floor is refused and the old
    // map stays.
    const auto& row = Required(TowerTables().TowerFloorCfgList.GetOne(floor), ErrorCode::EcTowerNotNext);
    auto& tower = player.Get<PlayerTowerInfo>();
    // The highest floor entered so far. It outlasts ResetTower and sets how far SweepFloors may
    // go.
    tower.set_history_floor(std::max(tower.history_floor(), floor));
    TowerMapInfo& map = *tower.mutable_map_info();
    map.Clear();
    map.set_cur_floor(floor);
    map.set_cur_grid(1);
    // The first grid counts as passed from the start, so a player sent back to it sets off
    // nothing.
    map.add_passed_girds(1);

    // Grids are numbered without gaps, so the highest number on the five lines is also how many
    // there are.
    int last = 0;
    for (const auto* line : {&row.Line1, &row.Line2, &row.Line3, &row.Line4, &row.Line5}) {
        for (const int grid : *line)
            last = std::max(last, grid);
    }
    eng::Random random(player.server.now * 100 + player.Id() + static_cast<uint64_t>(floor));
    for (int id = 1; id <= last; ++id) {
        // On a floor of 20 grids, grid 1 draws from the kBegin events, grid 20 from the kBoss
        // events and the rest from neither. No event can be both, so a floor needs at least two
        // grids.
        const auto events = TowerTables().TowerEventCfgList.FindAll([&](const TowerEventCfg& event) {
            return floor >= event.LowerFloor && floor <= event.UpperFloor && (event.EventType == kBegin) == (id == 1) &&
                   (event.EventType == kBoss) == (id == last);
        });
        TowerMapGrid& grid = *map.add_map_grids();
        grid.set_grid_id(id);
        grid.set_event_id(ByWeight(events, random).Id);
    }
}

PlayerTowerInfo& TowerOf(Player& player) {
    auto& tower = player.Get<PlayerTowerInfo>();
    // The map is built on first use, so a handler that gets the tower from here finds its grids
    // filled in.
    if (tower.map_info().map_grids().empty()) EnterFloor(player, std::max(tower.map_info().cur_floor(), 1));
    return tower;
}

const TowerEventCfg& EventUnderfoot(const TowerMapInfo& map) {
    // Grids count from 1 and the list from 0.
    return Required(TowerTables().TowerEventCfgList.GetOne(map.map_grids(map.cur_grid() - 1).event_id()));
}

// The event that waits, which is done from now on unless the caller says otherwise.
const TowerEventCfg& EndEvent(Player& player, std::initializer_list<int> types, ErrorCode otherwise) {
    TowerMapInfo& map = *TowerOf(player).mutable_map_info();
    const TowerEventCfg& event = EventUnderfoot(map);
    // A status of 1 means that an event waits for the player. The type is compared too, so a lot,
    // for example, can't be ended by a game's request.
    if (map.event_status() != 1 || std::ranges::count(types, event.EventType) == 0) throw Refusal{otherwise};
    map.set_event_status(0);
    return event;
}

void TellTower(Player& player, const CS_TOWER_INFO&) {
    SC_TOWER_INFO reply;
    *reply.mutable_tower_info() = TowerOf(player);
    player.Send(reply);
}

// Answers by how many grids the player is sent on from there.
int Move(Player& player, int grids, TowerEventInfo& step) {
    PlayerTowerInfo& tower = TowerOf(player);
    TowerMapInfo& map = *tower.mutable_map_info();
    step.set_old_grid(map.cur_grid());
    // Moves stop at both ends: from grid 18 of 20 a 6 leads to 20, and from grid 3 five back lead
    // to 1.
    map.set_cur_grid(std::clamp(map.cur_grid() + grids, 1, map.map_grids_size()));
    const TowerEventCfg& event = EventUnderfoot(map);
    step.set_new_grid(map.cur_grid());
    step.set_event_id(event.Id);
    // A grid works once per visit to the floor. This also ends the loop in ThrowDice: two grids
    // that send the player to each other stop at the first one met again.
    if (std::ranges::count(map.passed_girds(), map.cur_grid()) > 0) return 0;
    map.add_passed_girds(map.cur_grid());

    switch (event.EventType) {
        case kForward:
        case kJump:
            return event.EventParam;
        case kBack:
            return -event.EventParam;
        case kBuff:
            step.add_buffs(event.EventParam);
            // Kept outside the map, so the buff goes along to higher floors until ResetTower
            // clears it.
            tower.add_grid_buff_ids(event.EventParam);
            break;
        case kBox:
            Hand(player, Drop(player, event.DropID), step.mutable_rewards());
            break;
        case kEmpty:
            break;
        default:
            // Blocks ThrowDice until the event is ended by its own request.
            map.set_event_status(1);
    }
    step.set_event_status(map.event_status());
    return 0;
}

void ThrowDice(Player& player, const CS_TOWER_THROW_DICE&) {
    const TowerMapInfo& map = TowerOf(player).map_info();
    // On the last grid there is nowhere left to throw to; GoUp leads on from there.
    if (map.event_status() == 1 || map.cur_grid() == map.map_grids_size())
        throw Refusal{ErrorCode::EcTowerEventHandling};
    CountForTask(player, DailyTaskConditionType::DailyTaskCondClimbTower);
    SC_TOWER_THROW_DICE reply;
    reply.set_dice(eng::Random::Shared().Range(1, 7));
    // Each move adds an entry to the reply. A 4 from grid 1 leads to grid 5; if that sends the
    // player on by 2, a second move goes to 7, and the loop ends when a move returns 0.
    for (int grids = reply.dice(); grids != 0;)
        grids = Move(player, grids, *reply.add_event_info());
    player.Send(reply);
}

Side WithBuffs(Side side, const PlayerTowerInfo& tower) {
    // The side is a copy, so the buffs last for this fight. A buff whose id is held twice raises
    // the fighters twice.
    for (const auto* ids : {&tower.grid_buff_ids(), &tower.shop_buff_ids()}) {
        for (const int id : *ids) {
            const auto& buff = Required(TowerTables().TowerBuffCfgList.GetOne(id));
            for (Fighter& fighter : side)
                fighter.Raise(static_cast<Attribute>(buff.AttrType), buff.AttrVal);
        }
    }
    return side;
}

void ChallengeGrid(Player& player, const CS_TOWER_CHALLENGE& request) {
    const TowerEventCfg& event = EndEvent(player, {kFight, kBoss}, ErrorCode::EcTowerEventNostage);
    PlayerTowerInfo& tower = TowerOf(player);
    const auto& floor = Required(TowerTables().TowerFloorCfgList.GetOne(tower.map_info().cur_floor()));
    const bool isBoss = event.EventType == kBoss;
    Side side = SideOf(player);
    // The boss is fought by the whole side, whatever the request chose. For other fights the flags
    // are in the order of the positions, which count from 1.
    if (!isBoss) {
        const int flags[] = {request.front_1(), request.front_2(), request.back_1(), request.back_2(),
                             request.back_3()};
        std::erase_if(side, [&](const Fighter& fighter) { return flags[fighter.pos - 1] == 0; });
        // RoleLimit asks for an exact number, not a maximum, and 0 allows any number but none.
        if (side.empty() || (event.RoleLimit != 0 && std::ssize(side) != event.RoleLimit))
            throw Refusal{ErrorCode::EcTowerRoleCount};
    }
    Outcome outcome =
        Fight(WithBuffs(side, tower), WavesOf(isBoss ? floor.StageID : event.EventParam), player.server.NewId());
    // A win leaves the event ended, which on the boss's grid lets GoUp pass.
    if (outcome.won) {
        const Items drops = Drop(player, isBoss ? floor.BossReward : event.DropID);
        Give(player, drops);
        outcome.List(drops);
    } else {
        // EndEvent has already closed the event, so a lost fight opens it again for another try.
        tower.mutable_map_info()->set_event_status(1);
    }
    SC_TOWER_CHALLENGE reply;
    *reply.mutable_stage_result() = outcome.result;
    player.Send(reply);
}

void EndLittleGame(Player& player, const CS_TOWER_LITTLE_GAME& request) {
    const TowerEventCfg& event = EndEvent(player, {kGame}, ErrorCode::EcTowerEventNolittlegame);
    const auto& game = Required(TowerTables().TowerGameCfgList.GetOne(event.EventParam));
    int dropId = 0;
    for (size_t i = 0; i < game.Score.size() && i < game.RewardDrop.size(); ++i) {
        // The last score reached wins, so the scores have to rise. With 10, 50 and 100, a score of
        // 60 brings the second drop, and one below 10 ends the game without any.
        if (request.score() >= game.Score[i]) dropId = game.RewardDrop[i];
    }
    SC_TOWER_LITTLE_GAME reply;
    if (dropId != 0) Hand(player, Drop(player, dropId), reply.mutable_game_items());
    player.Send(reply);
}

void DrawLot(Player& player, const CS_TOWER_LOT&) {
    EndEvent(player, {kLot}, ErrorCode::EcTowerEventNolot);
    const auto& lot =
        ByWeight(TowerTables().TowerLotCfgList.FindAll([](const auto&) { return true; }), eng::Random::Shared());
    SC_TOWER_LOT reply;
    reply.set_lot_id(lot.Id);
    Hand(player, Drop(player, lot.DropID), reply.mutable_lot_items());
    player.Send(reply);
}

void GoUp(Player& player, const CS_TOWER_NEXT_FLOOR&) {
    const TowerMapInfo& map = TowerOf(player).map_info();
    // A boss that isn't beaten yet keeps the status at 1, so this also asks for the win.
    if (map.cur_grid() != map.map_grids_size() || map.event_status() != 0) throw Refusal{ErrorCode::EcTowerNotFinish};
    EnterFloor(player, map.cur_floor() + 1);
    SC_TOWER_NEXT_FLOOR reply;
    *reply.mutable_tower_info() = TowerOf(player);
    player.Send(reply);
}

void ResetTower(Player& player, const CS_TOWER_RESET&) {
    PlayerTowerInfo& tower = TowerOf(player);
    if (tower.daily_reset_times() >= Required(TowerTables().TowerParamCfgList.GetOne(1)).ResetTimes)
        throw Refusal{ErrorCode::EcTowerResetTimesLimit};
    tower.set_daily_reset_times(tower.daily_reset_times() + 1);
    // Buffs and purchases belong to one climb. With buy_products cleared, each product can be
    // bought again.
    tower.clear_grid_buff_ids();
    tower.clear_shop_buff_ids();
    tower.clear_buy_products();
    EnterFloor(player, 1);
    SC_TOWER_RESET reply;
    *reply.mutable_tower_info() = tower;
    player.Send(reply);
}

void SweepFloors(Player& player, const CS_TOWER_SWEEP&) {
    const auto& rules = Required(TowerTables().TowerParamCfgList.GetOne(1));
    PlayerTowerInfo& tower = TowerOf(player);
    // Rounded down: with 25 as the highest floor and a SweepCoe of 50, the goal is 12.
    const int goal = tower.history_floor() * rules.SweepCoe / 100;
    if (tower.daily_sweep_times() >= rules.SweepTimes) throw Refusal{ErrorCode::EcTowerSweepTimesLimit};
    if (tower.map_info().cur_grid() != 1) throw Refusal{ErrorCode::EcTowerSweepRequireBegin};
    if (tower.map_info().cur_floor() >= goal) throw Refusal{ErrorCode::EcTowerSweepLimit};

    SC_TOWER_SWEEP reply;
    // The goal itself isn't swept but entered: from floor 1 with goal 12, floors 1 to 11 give
    // their sweep drops and the player stands at the start of 12.
    for (int floor = tower.map_info().cur_floor(); floor < goal; ++floor) {
        TowerSweepInfo& swept = *reply.add_sweep_info();
        swept.set_floor(floor);
        Hand(player, Drop(player, Required(TowerTables().TowerFloorCfgList.GetOne(floor)).SweepDrop),
             swept.mutable_items());
    }
    tower.set_daily_sweep_times(tower.daily_sweep_times() + 1);
    EnterFloor(player, goal);
    *reply.mutable_tower_info() = tower;
    player.Send(reply);
}

void BuyBuff(Player& player, const CS_TOWER_BUY_BUFF& request) {
    PlayerTowerInfo& tower = TowerOf(player);
    const auto& product =
        Required(TowerTables().TowerShopCfgList.GetOne(request.product_id()), ErrorCode::EcTowerShopProduct);
    // Compares the present floor, not the highest one reached, and sells each product once until
    // the next reset.
    if (tower.map_info().cur_floor() < product.RequireFloor || std::ranges::count(tower.buy_products(), product.Id) > 0)
        throw Refusal{ErrorCode::EcTowerShopProduct};
    Take(player, kBottle, product.RABottleNum);
    tower.add_buy_products(product.Id);
    tower.add_shop_buff_ids(product.BuffID);
    SC_TOWER_BUY_BUFF reply;
    reply.set_product_id(product.Id);
    reply.set_buff_id(product.BuffID);
    player.Send(reply);
}

const Answers s_TowerAnswers{&TellTower, &ThrowDice,  &ChallengeGrid, &EndLittleGame, &DrawLot,
                             &GoUp,      &ResetTower, &SweepFloors,   &BuyBuff};

void BeginTowerDay(Player& player) {
    // Just the daily counters start anew; the map, the buffs and the purchases stay.
    player.Get<PlayerTowerInfo>().clear_daily_reset_times();
    player.Get<PlayerTowerInfo>().clear_daily_sweep_times();
}
const Schedule s_TowerDay = Schedule::EachDay(&BeginTowerDay);

}  // namespace
}  // namespace server
