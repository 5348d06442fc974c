/*
 * Runs the city screen, whose buttons lead to the game's other stages. Coming from the main
 * screen, OpenUIFromMain raises fromMainFlag and ComeIn plays an opening animation under a mask,
 * which EndComing clears away at its end or when the screen is hidden early. The bar's buttons
 * follow its opening hours through OnPlayBarUpdate, and PointAtBar hints at the bar until its
 * building has been clicked once.
 */
#include "game/stages/pve_instance_ui.h"

#include "config/opening_hours.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/local_data_save.h"
#include "engine/anim/tween.h"
#include "engine/base/format.h"
#include "engine/ui/group.h"
#include "game/account/system_open_manager.h"
#include "game/bar/midnight/play_bar_ui.h"
#include "game/bar/play_bar_model.h"
#include "game/cards/role_base.h"
#include "game/stages/gigs/icon_instance_ui.h"
#include "game/stages/lessons/exp_instance_ui.h"
#include "game/stages/sweep/play_sweep_ui.h"
#include "game/stages/tower/play_climb_ui.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "ui/chrome/header_ui.h"
#include "ui/effects/animator_play.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PVEInstanceUI, BaseFullScreen)

namespace CUI::View {

// Local save key that turns nonzero at the first click on the bar's building and from then on
// keeps the hint away.
constexpr const char* kBarVisited = "PVE_OpenPlayBar";

void PVEInstanceUI::OpenUIFromMain() {
    // Raised before OpenUI so that ShowEventDelay already sees it while the screen opens. If no
    // screen comes back there will be no animation to lower it, so that is done here.
    fromMainFlag = true;
    if (auto* city = UIManager::Instance().OpenUI<PVEInstanceUI>()) return city->ComeIn();
    fromMainFlag = false;
}

void PVEInstanceUI::AddListeners() {
    Listen(PlayBarModel::E_IsPlayBarDuring, Bind<&PVEInstanceUI::OnPlayBarUpdate>(this));
    Listen(RoleBase::E_OnPlayerLevelUp, Bind<&PVEInstanceUI::OnPlayBarUpdate>(this));  // which unlocks it at any hour
}

void PVEInstanceUI::InitData() {
    const auto& [first, second] = OpeningHours::Bar();
    // Joins the bar's two spans into one text, from the start of the first to the end of the
    // second: 18 and 23 would give "开放时间:18:00-23:00". OnPlayBarUpdate copies it, so it has to be
    // ready before that runs.
    playBarLimitTipStr = eng::Format("开放时间:{0}:00-{1}:00", first.start, second.end);
}

void PVEInstanceUI::InitUI() {
    // Building and sign behave alike here; only the bar, below, treats them differently.
    for (const size_t i : {0u, 1u}) {
        m_ClassBtns[i]->onClickCustom = [] { UIManager::Instance().OpenUI<ExpInstanceUI>(); };
        m_SweepBtns[i]->onClickCustom = [] { UIManager::Instance().OpenUI<PlaySweepUI>(); };
        m_ClimbBtns[i]->onClickCustom = [] { PlayClimbUI::OpenUI(); };
        m_IconInstanceBtns[i]->onClickCustom = [] { UIManager::Instance().OpenUI<IconInstanceUI>(); };
    }
    // Only the building records the visit. Entering by the sign leaves the hint in place, which
    // points at the building.
    m_BarBtns[0]->onClickCustom = Callback<>(this, [this] {
        LocalDataSave::Instance().SaveData(kBarVisited, 1);
        PlayBarUI::OpenUI();
    });
    m_BarBtns[1]->onClickCustom = Callback<>(&PlayBarUI::OpenUI);
}

void PVEInstanceUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    // The hour may have changed while the screen was hidden, so the buttons are brought up to date
    // on each display.
    OnPlayBarUpdate();
    SoundManager::Instance().PlayBGMSound(SoundEventIds::DAY_MUSIC);
    PointAtBar();
    DataAccess::playBarModel->RefreshRedpoint();
}

void PVEInstanceUI::OnHide() {
    // An active mask means the animation hasn't finished. Without this, the screen could come back
    // masked and with the flag still raised.
    if (m_Mask->ActiveSelf()) EndComing();
    BaseFullScreen::OnHide();
}

void PVEInstanceUI::OnDestroy() {
    BaseFullScreen::OnDestroy();
    // The flag is static and would outlive this screen, delaying events on the next one.
    fromMainFlag = false;
}

void PVEInstanceUI::ComeIn() {
    if (HeaderUI::Instance) HeaderUI::Instance->Show(false);
    m_Mask->SetActive(true);
    // Added if missing, because EndComing takes the group for granted when it restores the alpha.
    auto* group = node->GetOrAdd<Group>();
    // Ends running tweens first, so that none of them overwrites the alpha set next.
    KillTweens(node);
    group->alpha = 0;
    node->Get<AnimatorPlay>()->Play("pveinstanceui", Callback<>(this, [this] {
                                        EndComing();
                                        // The screen may have been hidden before the animation's
                                        // end, and then the header must not be set for it.
                                        if (!IsVisible()) return;
                                        SetHeaderUI();
                                        PointAtBar();  // the hint has gone with the header
                                    }));
}

void PVEInstanceUI::EndComing() {
    // The node may be gone already, as EndComing can run from OnHide and again from the
    // animation's callback.
    if (Node* room = UINodesManager::NormalUIRoot()->Find("TempDayBG")) Destroy(room);
    node->Get<Group>()->alpha = 1;
    m_Mask->SetActive(false);
    fromMainFlag = false;
}

// Whoever is too young for the bar finds it locked at any hour.
void PVEInstanceUI::OnPlayBarUpdate() {
    if (PlayBarModel::IsPlayerTooYoung()) return;
    // Both buttons get the same state. The tip is copied into the lambda, so it doesn't depend on
    // this screen still being there.
    for (const size_t i : {0u, 1u}) {
        if (DataAccess::playBarModel->IsDuring())
            m_BarBtns[i]->SetEnterState(EnterTriggerState::Normal, {});
        else
            m_BarBtns[i]->SetEnterState(EnterTriggerState::Disable,
                                        [tip = playBarLimitTipStr] { MsgCenter::ShowToast(tip); });
    }
}

void PVEInstanceUI::PointAtBar() {
    constexpr int kAbove = 1;
    // The hint needs all three: the bar open at this hour, its system unlocked for the player, and
    // no recorded click on the building.
    if (!DataAccess::playBarModel->IsDuring() || !DataAccess::systemOpenModel->IsSystemOpen(System::Bar, false)) return;
    if (LocalDataSave::Instance().GetIntData(kBarVisited) != 0) return;
    DataAccess::newGuideLinesModel->SetNewGuideWeakUICfg("来来,斑爷带你去搞点副业", m_BarBtns[0], kAbove,
                                                         UINodesManager::kAbovePops);
}

}  // namespace CUI::View
