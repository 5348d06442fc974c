/*
 * Answers questions about the player's climb from the info last received and lights the red point.
 * The getters go through Info, which falls back to an empty message, so they need no null check of
 * their own. GetTowerMapGridList joins the config's layout with the server's grids in a member
 * that it fills anew on each call.
 */
#include "game/stages/tower/play_climb_model.h"

#include <algorithm>

#include "config/config_service.h"
#include "config/systems.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "proto/common_types.pb.h"
#include "ui/reddot/red_tip_manager.h"

using Velmark::Core::XProto::ConfigService;

PlayClimbModel::PlayClimbModel() = default;
PlayClimbModel::~PlayClimbModel() = default;

const Velmark::PlayerTowerInfo& PlayClimbModel::Info() const {
    // The reference points into the held message, so it shouldn't be kept once that is replaced.
    return PlayerClimbInfo ? *PlayerClimbInfo : Velmark::PlayerTowerInfo::default_instance();
}

bool PlayClimbModel::IsEventPending() const {
    return Info().map_info().event_status() == 1;
}

const std::vector<Velmark::TowerMapGrid>* PlayClimbModel::GetTowerMapGridList() {
    // The list is emptied first, so a pointer from an earlier call sees the new content, and
    // elements taken from it are no longer valid.
    towerMapGrids.clear();
    if (!PlayerClimbInfo) return nullptr;
    const auto& map = Info().map_info();
    const auto* floor = ConfigService::Instance().TowerFloorCfgList.GetOne(map.cur_floor());
    if (!floor) {
        Log::Error("{0}层没有地图信息", map.cur_floor());
        return nullptr;
    }
    // The order of the lines, and of the ids within them, is the order of the cells.
    for (const auto* line : {&floor->Line1, &floor->Line2, &floor->Line3, &floor->Line4, &floor->Line5})
        SetTowerMapGridList(*line);
    for (auto& cell : towerMapGrids) {
        for (const auto& grid : map.map_grids()) {
            // The server's grid replaces the whole cell. For a line of 0, 7, 8 and a server grid 7
            // with an event, only the second cell gets that event; the others keep their bare ids.
            if (grid.grid_id() == cell.grid_id()) cell = grid;
        }
    }
    return &towerMapGrids;
}

void PlayClimbModel::SetTowerMapGridList(const Velmark::Core::Model::IntList& lineGrid) {
    for (const int gridId : lineGrid)
        towerMapGrids.emplace_back().set_grid_id(gridId);
}

const Velmark::TowerMapGrid* PlayClimbModel::GetCurMapGridInfo() const {
    const auto& map = Info().map_info();
    for (const auto& grid : map.map_grids()) {
        // The pointer leads into the held message; null means that no listed grid is the current
        // one.
        if (grid.grid_id() == map.cur_grid()) return &grid;
    }
    return nullptr;
}

int PlayClimbModel::GetTowerLastGridId() const {
    const auto& grids = Info().map_info().map_grids();
    // The last in the server's order, not the highest: grids 3, 9, 5 give 5. Without grids it is
    // 0.
    return grids.empty() ? 0 : grids.rbegin()->grid_id();
}

bool PlayClimbModel::IsAtBoss() const {
    return Info().map_info().cur_grid() == GetTowerLastGridId();
}

std::vector<ClimbBuffData> PlayClimbModel::GetBuffShowList() const {
    std::vector<ClimbBuffData> buffs;
    for (const int id : Info().grid_buff_ids())
        buffs.push_back({.buffId = id, .isShop = false});
    // Shop buffs follow the grid buffs, and an id found in both lists appears twice.
    for (const int id : Info().shop_buff_ids())
        buffs.push_back({.buffId = id, .isShop = true});
    return buffs;
}

std::vector<int> PlayClimbModel::GetBuffShopList() const {
    std::vector<int> products;
    for (const auto& row : ConfigService::Instance().TowerShopCfgList)
        products.push_back(row.ProductID);
    return products;
}

bool PlayClimbModel::HasBought(int productId) const {
    return std::ranges::count(Info().buy_products(), productId) > 0;
}

void PlayClimbModel::RefreshRedpoint() const {
    const auto* system = ConfigService::Instance().SystemOpenCfgList.GetOne(static_cast<int>(System::Tower));
    if (!system) return;
    // The opening level itself already counts as open.
    if (PlayerRoleInfo::Level >= system->OpenLevel) return RefreshPlayClimbRedtip();
    // Below that level the point is put out expressly, whatever the tower's own state says.
    RedTipManager::Instance().Notice(TipType::PlayClimbUI, false);
}

void PlayClimbModel::RefreshPlayClimbRedtip() const {
    // One reason is enough: a waiting event, a reset left or a sweep left.
    const bool isLit = IsEventPending() || Info().daily_reset_times() > 0 || Info().daily_sweep_times() > 0;
    RedTipManager::Instance().Notice(TipType::PlayClimbUI, isLit);
}
