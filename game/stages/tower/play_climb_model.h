// The climbing tower: a board game, floor by floor. The server throws the die and decides what happens; the board plays
// it back from DiceResultInfoList.
#pragma once

#include <memory>
#include <vector>

#include "config/rows/tower.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

// What a grid does, as TowerEventCfg numbers it.
enum class ClimbEventType { Forward = 1, Back, Jump, Buff, Fight, Game, Empty, Reward, Lot, Begin, End };

struct ClimbBuffData {
    int buffId = 0;
    bool isShop = false;  // bought, not won on a grid
};

class PlayClimbModel final : public BaseModel {
public:
    PlayClimbModel();
    ~PlayClimbModel() override;

    // None until the server has told it. Between two replies the board keeps grid, passed grids and buffs up to date.
    std::shared_ptr<Velmark::PlayerTowerInfo> PlayerClimbInfo;
    std::vector<Velmark::TowerEventInfo> DiceResultInfoList;  // the die's move, then those that grids have caused
    std::vector<Velmark::TowerSweepInfo> SweepResultList;     // each floor, then all together as floor 0

    bool IsPassFirstChallenge = false;  // the first boss has just been beaten for the first time

    const Velmark::PlayerTowerInfo& Info() const;  // an empty one while there is none
    bool IsEventPending() const;                   // the grid on which the player stands isn't done

    // The cells of the floor line by line, with the id 0 where there is no grid; none when the floor is unknown.
    const std::vector<Velmark::TowerMapGrid>* GetTowerMapGridList();
    const Velmark::TowerMapGrid* GetCurMapGridInfo() const;
    int GetTowerLastGridId() const;  // that of the boss; 0 on a floor without grids
    bool IsAtBoss() const;
    std::vector<ClimbBuffData> GetBuffShowList() const;
    std::vector<int> GetBuffShopList() const;
    bool HasBought(int productId) const;

    void RefreshRedpoint() const;

    // Requests
    void CS_TOWER_INFO() const;
    void CS_TOWER_THROW_DICE() const;
    void CS_TOWER_CHALLENGE(int front1, int front2, int back1, int back2, int back3) const;  // 1: this place fights
    void CS_TOWER_LITTLE_GAME(int score) const;
    void CS_TOWER_LOT() const;
    void CS_TOWER_NEXT_FLOOR() const;
    void CS_TOWER_RESET() const;
    void CS_TOWER_SWEEP() const;
    void CS_TOWER_BUY_BUFF(int productId) const;

    void InitAddTocHandler() override;
    void InitData() override { CS_TOWER_INFO(); }
    void Clear() override;

private:
    void SC_TOWER_INFO(const Velmark::SC_TOWER_INFO& message);
    void SC_TOWER_THROW_DICE(const Velmark::SC_TOWER_THROW_DICE& message);
    void SC_TOWER_CHALLENGE(const Velmark::SC_TOWER_CHALLENGE& message);
    void SC_TOWER_LITTLE_GAME(const Velmark::SC_TOWER_LITTLE_GAME& message);
    void SC_TOWER_LOT(const std::shared_ptr<Velmark::SC_TOWER_LOT>& message);
    void NTF_ERROR_CODE(const Velmark::NTF_ERROR_CODE& message);
    void NTF_TOWER_REWARD(const Velmark::NTF_TOWER_REWARD&) {}  // the steps of the throw tell the same
    void SC_TOWER_NEXT_FLOOR(const Velmark::SC_TOWER_NEXT_FLOOR& message);
    void SC_TOWER_RESET(const Velmark::SC_TOWER_RESET& message);
    void SC_TOWER_SWEEP(const Velmark::SC_TOWER_SWEEP& message);
    void SC_TOWER_BUY_BUFF(const Velmark::SC_TOWER_BUY_BUFF& message);

    void Replace(const Velmark::PlayerTowerInfo& info);
    void SetTowerMapGridList(const Velmark::Core::Model::IntList& lineGrid);
    void HandleFight(const Velmark::StageResult& stageResult);
    void RefreshPlayClimbRedtip() const;

    std::vector<Velmark::TowerMapGrid> towerMapGrids;
};
