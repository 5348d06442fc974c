/*
 * Draws one cell of the tower's board and starts what waits on it. SetData stores the ids, picks
 * the icon and shows a button only where the player stands on a pending event, then ShowStairs
 * handles the way up from the last grid. The button handlers use the stored ids, so SetData has to
 * come before any click.
 */
#include "game/stages/tower/play_climb_item.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/stages/tower/climb_challenges.h"
#include "game/stages/tower/play_climb_model.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"

using Velmark::Core::XProto::ConfigService;

ENG_CLASS(PlayClimbItem, eng::Component)

namespace CUI::View {

void PlayClimbItem::OnCreate() {
    m_ChallengeBtn->onClickCustom = Bind<&PlayClimbItem::OnChallengeBtn>(this);
    m_GameBtn->onClickCustom = Bind<&PlayClimbItem::OnGameBtn>(this);
    m_NextFloorBtn->onClickCustom = Bind<&PlayClimbItem::OnNextFloorBtn>(this);
}

void PlayClimbItem::SetData(const Velmark::TowerMapGrid& mapGrid, const Velmark::TowerMapInfo& mapInfo,
                            int lastGridId) {
    constexpr Vec3 kTilt{39, -51, -63};
    node->SetLocalAngles(kTilt);
    GridId = mapGrid.grid_id();
    m_EventId = mapGrid.event_id();
    m_LastGridId = lastGridId;

    // Cells are used again, so nothing may stay from the last floor.
    const auto* event = ConfigService::Instance().TowerEventCfgList.GetOne(m_EventId);
    // Event 0 is an ordinary grid without an event; only a positive id that has no row is an
    // error.
    if (!event && m_EventId > 0) Log::Error("格子{0}无此事件", GridId);
    m_IconImg->node->SetActive(GridId > 0);
    SpriteTool::SetClimbIcon(event ? event->Icon : "tile_empty", m_IconImg.Get());

    using enum ClimbEventType;
    const bool isPending = event && GridId == mapInfo.cur_grid() && mapInfo.event_status() == 1;
    // Everything but the current grid with status 1 counts as Empty, so both buttons are hidden
    // there, including those a reused cell had shown before.
    const ClimbEventType waiting = isPending ? static_cast<ClimbEventType>(event->EventType) : Empty;
    m_ChallengeBtn->Show(waiting == Fight || waiting == End);
    m_GameBtn->Show(waiting == Game || waiting == Lot);
    // Has to come after the ids are stored, since it compares GridId with m_LastGridId.
    ShowStairs(mapInfo);
}

void PlayClimbItem::ShowStairs(const Velmark::TowerMapInfo& mapInfo) {
    // The test for a positive id keeps filler cells out when the last grid is 0 as well.
    const bool isLast = GridId > 0 && GridId == m_LastGridId;
    const bool isReached = isLast && GridId == mapInfo.cur_grid();
    const bool isCleared = isReached && mapInfo.event_status() == 0;
    // Compares the floor's number with the number of rows, so floors must be numbered from 1
    // without gaps: with 30 rows, floor 30 is the top.
    const bool isTop = isReached && mapInfo.cur_floor() == ConfigService::Instance().TowerFloorCfgList.Count();
    m_NextFloorBtn->Show(isCleared && !isTop);
    // The picture stands in for the button until the last grid is cleared. Once the player stands
    // on the last grid of the top floor, neither is shown.
    m_NextFloorImg->SetActive(isLast && !isCleared && !isTop);
    if (!isCleared) return;
    if (isTop) return MsgCenter::ShowToast("恭喜完成所有挑战，后续层数施工建设中……");

    constexpr const char* kHint = "点击进入下一层";
    constexpr int kAtTheRight = 4;
    Log::Info(kHint);
    DataAccess::newGuideLinesModel->SetNewGuideWeakUICfg(kHint, m_NextFloorBtn.Get(), kAtTheRight,
                                                         UINodesManager::kAboveScreens);
}

void PlayClimbItem::OnChallengeBtn() {
    // The last grid is the boss's, whose fight is read from the floor's row, so no event is looked
    // up.
    if (GridId == m_LastGridId) return ClimbChallenges::FightHandleBoss();
    const auto* event = ConfigService::Instance().TowerEventCfgList.GetOne(m_EventId);
    if (!event) return Log::Error("格子{0}无此战斗事件", GridId);
    ClimbChallenges::FightHandle(*event);
}

void PlayClimbItem::OnGameBtn() {
    if (GridId == m_LastGridId) return Log::Error("最后一格不能进行小游戏");
    const auto* event = ConfigService::Instance().TowerEventCfgList.GetOne(m_EventId);
    if (!event) return Log::Error("无当前事件：{0}", m_EventId);
    ClimbChallenges::PlayMiniGame(*event, ClimbChallenges::kByButton);
}

void PlayClimbItem::OnNextFloorBtn() {
    DataAccess::playClimbModel->CS_TOWER_NEXT_FLOOR();
}

}  // namespace CUI::View
