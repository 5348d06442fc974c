/*
 * Builds the board from the climb model's state and governs when the player may act. Opening the
 * screen loads the play button's ring, then asks for the state; each PlayClimbMapUpdate stops a
 * running playback and rebuilds the cells. Once they have settled, the figure is placed and the
 * mask lifted. ShowMask is the one place here that decides whether the play button works, from the
 * mask and from the grid on which the player stands.
 */
#include "game/stages/tower/play_climb_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/local_data_save.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/stages/tower/play_climb_buff_pop.h"
#include "game/stages/tower/play_climb_help_intro_pop.h"
#include "game/stages/tower/play_climb_model.h"
#include "game/stages/tower/play_climb_shop_pop.h"
#include "game/story/plot_manager.h"
#include "net/net_manager.h"
#include "proto/common_types.pb.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "ui/chrome/header_ui.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"

using Velmark::Core::XProto::ConfigService;

ENG_CLASS(PlayClimbUI, BaseFullScreen)

namespace CUI::View {

// The tower's rules are a single row. It may be null, so callers check it first.
static const Velmark::Core::Model::TowerParamCfg* TowerRules() {
    return ConfigService::Instance().TowerParamCfgList.GetOne(1);
}

void PlayClimbUI::OpenUI() {
    constexpr const char* kVisited = "PlayClimbUI";
    const auto open = [] { UIManager::Instance().OpenUI<PlayClimbUI>(); };
    if (LocalDataSave::Instance().GetIntData(kVisited) != 0) return open();
    // Saved before the story plays, so a story that is broken off doesn't start again at the next
    // visit. The screen then opens as the story's follow-up.
    LocalDataSave::Instance().SaveData(kVisited, 1);
    const auto* rules = TowerRules();
    if (!rules || rules->PlotId.size() < 2) return;
    PlotManager::Instance().PlayGuidePlot(rules->PlotId[PlayerRoleInfo::Sex == 1 ? 0 : 1], open);
}

void PlayClimbUI::AddListeners() {
    Listen(EventConstants::PlayClimbMapUpdate, Bind<&PlayClimbUI::UpdateMapInfo>(this));
    Listen(EventConstants::PlayClimbThrowUpdate, Bind<&PlayClimbUI::OnPlayClimbThrowUpdate>(this));
}

void PlayClimbUI::InitUI() {
    m_ClimbWalk = PlayerRoleInfo::Sex == 1 ? m_Boy.Get() : m_Girl.Get();
    m_PlayBtn->onClickCustom = Bind<&PlayClimbUI::OnPlayBtn>(this);
    m_ResetBtn->onClickCustom = Bind<&PlayClimbUI::OnResetBtn>(this);
    m_SweepBtn->onClickCustom = Bind<&PlayClimbUI::OnSweepBtn>(this);
    m_BuffBtn->onClickCustom = [] { UIManager::Instance().OpenUI<PlayClimbBuffPop>(); };
    m_ShopBtn->onClickCustom = [] { UIManager::Instance().OpenUI<PlayClimbShopPop>(); };
    m_HelpBtn->onClickCustom = [] { UIManager::Instance().OpenUI<PlayClimbHelpIntroPop>(); };
}

void PlayClimbUI::OnDisplay() {
    constexpr float kLongestWait = 5, kRingScale = 100;
    BaseFullScreen::OnDisplay();
    // A throw answered during an earlier display must not count as playing, or AskServer would
    // skip its request.
    m_HasThrow = false;
    MsgCenter::ShowLoadingTips(kLongestWait);
    UIEffectManager::Instance().PlayEffect("ui_baidi_guangquan_9", m_PlayBtn->node, {}, kRingScale,
                                           UINodesManager::kAboveScreens, Bind<&PlayClimbUI::OnRingLoaded>(this));
    SoundManager::Instance().PlayBGMSound(SoundEventIds::M_TOWER_1_1);
}

// The answer to a throw may have been lost with the connection, and the board is locked until it comes. One that has
// come, or still comes, plays to its end.
void PlayClimbUI::AskServer() {
    // A state that arrives during playback would go through Replace to UpdateMapInfo, which stops
    // the playback midway. Hence no request while an answered throw still has the mask up.
    const bool isPlaying = m_HasThrow && m_MaskGo->ActiveSelf();
    if (!isPlaying && !NetManager::Instance->Owes(m_Throw, m_Throw)) DataAccess::playClimbModel->CS_TOWER_INFO();
}

void PlayClimbUI::OnRingLoaded(Node* ring) {
    // The effect is played at every display, so the ring of the last one goes first. The state is
    // asked for only now, so that the rebuild it causes finds the ring and can switch it on or
    // off.
    Destroy(m_PlayBtnEffectObject);
    m_PlayBtnEffectObject = ring;
    DataAccess::playClimbModel->CS_TOWER_INFO();
    MsgCenter::HideLoadingTips();
}

void PlayClimbUI::OnHide() {
    BaseFullScreen::OnHide();
    // The back button belongs to the header, not to this screen, and would stay disabled if the
    // screen went away during a throw.
    AllowBack(true);
    ToolKit::RemoveAllChild(m_EffectPage.Get());
    ToolKit::RemoveAllChild(m_PlayBtn->node);
}

void PlayClimbUI::OnDestroy() {
    BaseFullScreen::OnDestroy();
    AllowBack(true);
}

void PlayClimbUI::AllowBack(bool isAllowed) {
    if (HeaderUI::Instance && HeaderUI::Instance->m_BackBtn) HeaderUI::Instance->m_BackBtn->SetInteractable(isAllowed);
}

void PlayClimbUI::UpdateMapInfo() {
    constexpr float kSettleSeconds = 0.1f;
    PlayClimbModel& tower = *DataAccess::playClimbModel;
    // Comes before InPlayback is used below, so that the step which places the figure isn't
    // stopped along with the old playback.
    StopPlayback();
    AllowBack(true);
    const auto* cells = tower.GetTowerMapGridList();
    // On an unknown floor there is nothing to build, but the mask still has to go, or the screen
    // would stay locked.
    if (!cells) return ShowMask(false);

    const auto& info = tower.Info();
    // Cells, map and last grid are captured as copies, because a newer state may replace the one
    // behind info while the pool is still being filled. The last cell starts the short wait after
    // which the figure is placed, when the cells have their positions.
    const auto fill = [this, cells = *cells, map = info.map_info(), last = tower.GetTowerLastGridId(),
                       settle = InPlayback([this] { CreateMark(); })](int index) {
        m_ItemGridsPool->GetItemComponent<PlayClimbItem>(index)->SetData(cells[static_cast<size_t>(index)], map, last);
        if (index + 1 == std::ssize(cells)) ToolKit::DelayCall(kSettleSeconds, settle);
    };
    m_ItemGridsPool->Create(static_cast<int>(cells->size()), fill);

    const auto* rules = TowerRules();
    if (!rules) return;
    m_FloorTxt->SetText(Format("第{0}层", info.map_info().cur_floor()));
    // With 3 resets allowed and 1 used this shows 2/3. Subtracting in 64 bits gives a negative
    // number instead of wrapping round if more were used than allowed.
    m_ResetTxt->SetText(
        Format("今日可重置次数{0}/{1}", int64_t{rules->ResetTimes} - info.daily_reset_times(), rules->ResetTimes));
    m_PowerTxt->SetText(std::to_string(PlayerRoleInfo::PlayerPower));
}

void PlayClimbUI::CreateMark() {
    PlaceFigure(DataAccess::playClimbModel->Info().map_info().cur_grid());
    ShowMask(false);
}

void PlayClimbUI::PlaceFigure(int gridId) {
    const PlayClimbItem* cell = CellOf(gridId);
    if (!cell) return;
    m_ClimbWalk->node->SetLocalPosition(FigurePlaceOn(*cell));
    m_ClimbWalk->Show();
}

PlayClimbItem* PlayClimbUI::CellOf(int gridId) const {
    for (const Ref<Node>& item : m_ItemGridsPool->Items) {
        // Inactive pool items are skipped, as they can still carry the GridId of an earlier floor.
        auto* cell = item && item->ActiveSelf() ? item->Get<PlayClimbItem>() : nullptr;
        if (cell && cell->GridId == gridId) return cell;
    }
    return nullptr;
}

// The cells lie in a pool that is turned and flattened; the marker lies beside the figure.
Vec3 PlayClimbUI::FigurePlaceOn(const PlayClimbItem& cell) {
    constexpr Vec3 kAboveCell{2, 125, 0};
    // Setting the world position and reading back the local one converts the cell's place into the
    // marker's parent space. A local place of (10, 20, 0) gives (12, 145, 0) for the figure. The
    // marker is moved as a side effect.
    m_MoveTrans->SetPosition(cell.node->Position());
    return m_MoveTrans->LocalPosition() + kAboveCell;
}

void PlayClimbUI::ShowMask(bool isShow) {
    using enum ClimbEventType;
    const PlayClimbModel& tower = *DataAccess::playClimbModel;
    m_MaskGo->SetActive(isShow);

    const auto* grid = tower.GetCurMapGridInfo();
    const auto* event = grid ? ConfigService::Instance().TowerEventCfgList.GetOne(grid->event_id()) : nullptr;
    const ClimbEventType type = event ? static_cast<ClimbEventType>(event->EventType) : Empty;
    // Only these three need the player to act before the next throw. A pending Buff or Reward
    // grid, or one whose event has no row and so counts as Empty, doesn't block the button.
    const bool isHeldUp = tower.IsEventPending() && (type == Fight || type == Game || type == Lot);
    const bool mayThrow = !tower.IsAtBoss() && !isHeldUp;
    m_PlayBtn->SetInteractable(mayThrow);

    // The button's state ignores the mask, but the ring glows only when a throw is both allowed
    // and not covered.
    const bool isIdle = mayThrow && !isShow;
    if (m_PlayBtnEffectObject) m_PlayBtnEffectObject->SetActive(isIdle);
    // A delayed call can end up here after the screen has left the tree; it must not change the
    // music then.
    if (isIdle && node->ActiveInTree()) SoundManager::Instance().PlayBGMSound(SoundEventIds::M_TOWER_1_1);
}

void PlayClimbUI::OnResetBtn() {
    const auto* rules = TowerRules();
    if (!rules) return;
    const auto& info = DataAccess::playClimbModel->Info();
    if (info.daily_reset_times() >= rules->ResetTimes) return MsgCenter::ShowToast("已达今日重置上限次数");
    MsgCenter::ShowConfirm(info.map_info().cur_floor() == 1 ? "现在已经是第一层了，确定需要重置吗？" : "确定重置吗？",
                           {}, {}, [](const Value&) { DataAccess::playClimbModel->CS_TOWER_RESET(); });
}

void PlayClimbUI::OnSweepBtn() {
    const auto* rules = TowerRules();
    if (!rules) return;
    const auto& info = DataAccess::playClimbModel->Info();
    // The limit is a percentage of the highest floor, rounded down. With a history of 25 and a
    // SweepCoe of 80 it is 20: floor 19 may sweep, floor 20 may not. The 64-bit product can't
    // overflow.
    if (info.map_info().cur_floor() >= int64_t{info.history_floor()} * rules->SweepCoe / 100)
        return MsgCenter::ShowToast("当前层数无法扫荡");
    DataAccess::playClimbModel->CS_TOWER_SWEEP();
}

}  // namespace CUI::View
