// The part of PlayClimbUI that plays a throw back.
#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/stages/tower/climb_challenges.h"
#include "game/stages/tower/play_climb_complete_buff_pop.h"
#include "game/stages/tower/play_climb_model.h"
#include "game/stages/tower/play_climb_ui.h"
#include "net/net_manager.h"
#include "proto/common_types.pb.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/widgets/rewards_ui.h"

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {

// The model's grid, not the figure's place: MoveShow and JumpShow set it to the goal while the
// figure is still on its way.
static int CurrentGrid() {
    return DataAccess::playClimbModel->Info().map_info().cur_grid();
}

// A later step. It is left out when the board has been built anew meanwhile, which shows the throw's end already.
Callback<> PlayClimbUI::InPlayback(std::function<void()> step) {
    // The playback number is copied when the step is made, not when it runs: a step made during
    // playback 4 is dropped once StopPlayback has raised m_Playback to 5. Asking for
    // PlayerClimbInfo here lets the steps use it without a check of their own.
    return {this, [this, playback = m_Playback, step = std::move(step)] {
                if (playback == m_Playback && DataAccess::playClimbModel->PlayerClimbInfo) step();
            }};
}

// Raising the number voids every step made by InPlayback so far, so the timers need not be
// cancelled one by one. The tween and the effects don't ask that number and have to be ended by
// hand, including what JumpShow left on the cells.
void PlayClimbUI::StopPlayback() {
    ++m_Playback;
    m_MoveTween.Kill();
    ToolKit::RemoveAllChild(m_EffectPage.Get());
    for (auto* cell : m_ItemGridsPool->node->Below<PlayClimbItem>(true))
        ToolKit::RemoveAllChild(cell->EffectTrans.Get());
}

void PlayClimbUI::OnPlayBtn() {
    ShowMask(true);
    m_HasThrow = false;
    // Read before the request goes out, so that one more than the count stands for the throw
    // itself: after 7 sent messages it is 8.
    m_Throw = NetManager::Instance->SentCount() + 1;
    DataAccess::playClimbModel->CS_TOWER_THROW_DICE();
    AllowBack(false);
}

void PlayClimbUI::OnPlayClimbThrowUpdate(const GEvent& event) {
    constexpr float kClatter = 0.7f, kRollSeconds = 3;
    // A state that was asked for before the throw may have come in between, and would unlock the board.
    StopPlayback();
    // StopPlayback has to come before the timers below are made, since it would void them as well.
    // The figure is put on the grid where the throw starts, in case a walk was cut short.
    m_HasThrow = true;
    PlaceFigure(CurrentGrid());
    ShowMask(true);

    // The event's first value picks the effect: 4 plays "ui_yaoshaizi_04". The sound follows after
    // 0.7 seconds and the walk after 3, both counted from here.
    UIEffectManager::Instance().PlayEffect(Format("ui_yaoshaizi_0{0}", event.GetData<int>(0)), m_EffectPage.Get(),
                                           m_EffectPage->Position(), 1, UINodesManager::kAbovePops);
    ToolKit::DelayCall(kClatter,
                       InPlayback([] { SoundManager::Instance().PlaySESound(SoundEventIds::PLAY_S_ROLL_1_1); }));
    ToolKit::DelayCall(kRollSeconds, InPlayback([this] { BeginWalk(); }));
}

// Going back is allowed again from here on, so the player may leave while the figure walks;
// HappenEvent allows for that. Entry 0 of the result list is the throw's own move, and later
// entries are used up by the events that move the figure further.
void PlayClimbUI::BeginWalk() {
    AllowBack(true);
    ToolKit::RemoveAllChild(m_EffectPage.Get());
    m_RoundIndex = 0;
    if (!DataAccess::playClimbModel->DiceResultInfoList.empty())
        MoveShow(CurrentGrid(), Step().new_grid(), Way::Forward);
}

// Needs m_RoundIndex to lie within the list. BeginWalk asks for an empty list first, and the
// callers of NextResult go on only when it answers true.
const Velmark::TowerEventInfo& PlayClimbUI::Step() const {
    return DataAccess::playClimbModel->DiceResultInfoList.at(m_RoundIndex);
}

// The index moves on even when the answer is false: with two results the first call goes from 0 to
// 1 and answers true, the second goes to 2 and answers false.
bool PlayClimbUI::NextResult() {
    if (++m_RoundIndex < DataAccess::playClimbModel->DiceResultInfoList.size()) return true;
    Log::Error("返回无多余结果后退");
    return false;
}

void PlayClimbUI::MoveShow(int oldGrid, int newGrid, Way way) {
    const auto [low, high] = way == Way::Forward ? std::pair(oldGrid, newGrid) : std::pair(newGrid, oldGrid);
    m_MoveItemList.clear();
    for (auto* cell : m_ItemGridsPool->node->Below<PlayClimbItem>(true)) {
        const int id = cell->GridId;
        // Both ends count, so the cell the figure stands on is in the list too. CellOf is asked as
        // well, so that an id brings in just the one cell the board uses for it.
        if (id > 0 && id >= low && id <= high && cell == CellOf(id)) m_MoveItemList.emplace_back(cell);
    }
    if (m_MoveItemList.size() < 2) return MsgCenter::ShowToast("无可移动格子");
    std::ranges::sort(m_MoveItemList, {}, [](const auto& cell) { return cell->GridId; });
    // The walk follows the list's order. Going back from 9 to 6 gives 6, 7, 8, 9 after the sort
    // and 9, 8, 7, 6 after this line.
    if (way == Way::Back) std::ranges::reverse(m_MoveItemList);

    // Entry 0 is where the figure already stands.
    m_MoveIndex = 1;
    MoveStep();
    // Set at once and not on arrival, because HappenEvent reads it to know where the figure has
    // landed. With fewer than two cells the method has returned before this, and the grid stays as
    // it was.
    DataAccess::playClimbModel->PlayerClimbInfo->mutable_map_info()->set_cur_grid(newGrid);
}

void PlayClimbUI::MoveStep() {
    constexpr float kStepSeconds = 0.5f;
    const PlayClimbItem* target = m_MoveItemList[m_MoveIndex].Get();
    if (!target) return;
    // Each tween covers one cell and its end starts the next through MoveComplete, so a list of
    // four cells takes three tweens, 1.5 seconds in all.
    m_MoveTween = MoveTo(m_ClimbWalk->node, FigurePlaceOn(*target), kStepSeconds);
    m_MoveTween.OnDone(InPlayback([this] { MoveComplete(); }));
}

void PlayClimbUI::MoveComplete() {
    if (++m_MoveIndex < m_MoveItemList.size()) return MoveStep();
    HappenEvent();
}

void PlayClimbUI::JumpShow(int oldGrid, int newGrid) {
    const PlayClimbItem *source = CellOf(oldGrid), *destination = CellOf(newGrid);
    if (!source || !destination) return;
    DataAccess::playClimbModel->PlayerClimbInfo->mutable_map_info()->set_cur_grid(newGrid);

    Node *from = source->EffectTrans.Get(), *to = destination->EffectTrans.Get();
    // The delays all count from the call of JumpShow, not from one another, so moving one step
    // does not shift those after it. HappenEvent has to stay in the last, since it may start
    // another move.
    const auto at = [this](float seconds, std::function<void()> step) {
        ToolKit::DelayCall(seconds, InPlayback(std::move(step)));
    };
    const auto sparkle = [](Node* place) {
        UIEffectManager::Instance().PlayEffect("ui_qingxuguanli_chuansong_01", place, {25, 80, 0}, 1,
                                               UINodesManager::kAbovePops);
    };
    at(0.1f, [=] { sparkle(from); });
    at(0.5f, [this] { m_ClimbWalk->node->SetActive(false); });
    at(0.7f, [=] {
        ToolKit::RemoveAllChild(from);
        sparkle(to);
    });
    at(1, [this, newGrid] { PlaceFigure(newGrid); });
    at(1.5f, [this, to] {
        ToolKit::RemoveAllChild(to);
        HappenEvent();
    });
}

// Every walk and jump ends here, and an event that moves the figure leads back here through
// MoveShow or JumpShow. A grid triggers its event once: one that is in the passed list already
// unlocks the board and ends the chain.
void PlayClimbUI::HappenEvent() {
    auto& map = *DataAccess::playClimbModel->PlayerClimbInfo->mutable_map_info();
    if (std::ranges::count(map.passed_girds(), map.cur_grid()) > 0) {
        ShowMask(false);
        return Log::Info("当前格子 {0} 已经踩过,不重复触发事件", map.cur_grid());
    }
    map.add_passed_girds(map.cur_grid());
    const Velmark::TowerEventInfo& step = Step();
    const auto* event = ConfigService::Instance().TowerEventCfgList.GetOne(step.event_id());
    if (!event) return Log::Error("爬塔无当前事件:{0}", step.event_id());
    // Unlocks the board for events that end the chain. Those that move the figure lock it again:
    // Jump below, Forward and Back in AnnounceMove.
    ShowMask(false);
    Log::Info("触发事件:{0} {1}", static_cast<int>(event->EventID), event->Desc);

    const auto type = static_cast<ClimbEventType>(event->EventType);
    // Whoever has left the board meanwhile finds the fight waiting on its grid.
    if (!IsVisible() && (type == ClimbEventType::Fight || type == ClimbEventType::End)) return;
    switch (type) {
        case ClimbEventType::Forward:
            // EventParam only fills the text. How far the figure goes is decided by new_grid of
            // the next result.
            return AnnounceMove(Format("恭喜额外前进{0}格", event->EventParam), Way::Forward);
        case ClimbEventType::Back:
            return AnnounceMove(Format("很遗憾需要退后{0}格", event->EventParam), Way::Back);
        case ClimbEventType::Jump:
            ShowMask(true);
            if (NextResult()) JumpShow(CurrentGrid(), Step().new_grid());
            return;
        case ClimbEventType::Buff:
            return BuffHandle(step);
        case ClimbEventType::Fight:
            return ClimbChallenges::FightHandle(*event);
        case ClimbEventType::End:
            return ClimbChallenges::FightHandleBoss();
        case ClimbEventType::Game:
        case ClimbEventType::Lot:
            return ClimbChallenges::PlayMiniGame(*event, ClimbChallenges::kByLanding);
        case ClimbEventType::Reward:
            if (step.rewards().empty()) return Log::Error("格子 {0} 无宝箱奖励获得", step.new_grid());
            return RewardsUI::OpenUI(step.rewards());
        case ClimbEventType::Empty:
        case ClimbEventType::Begin:
            return;
    }
}

void PlayClimbUI::AnnounceMove(const std::string& text, Way way) {
    constexpr int kSecondsToRead = 10;
    ShowMask(true);
    // The next result is taken when the alert is answered, not when it opens. Through InPlayback,
    // an answer given after the board was built anew moves nothing.
    const Callback<> goOn = InPlayback([this, way] {
        if (NextResult()) MoveShow(CurrentGrid(), Step().new_grid(), way);
    });
    MsgCenter::ShowAlert(
        text, [goOn](const Value&) { goOn(); }, {}, kSecondsToRead, /*isShowCloseBtn=*/false);
}

void PlayClimbUI::BuffHandle(const Velmark::TowerEventInfo& step) {
    if (step.buffs().empty()) return Log::Error("格子 {0} 无buff获得", step.new_grid());
    // MergeFrom appends and keeps duplicates: 3, 5 and a new 5 become 3, 5, 5. The pop gets only
    // the new ones.
    DataAccess::playClimbModel->PlayerClimbInfo->mutable_grid_buff_ids()->MergeFrom(step.buffs());
    if (auto* pop = UIManager::Instance().OpenUI<PlayClimbCompleteBuffPop>())
        pop->SetBuffGrid({step.buffs().begin(), step.buffs().end()});
}

}  // namespace CUI::View
