// The part of FightModel that brings the stage in place of the interface, and the interface back.
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/local_data_save.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "game/battle/effects/effect_manager.h"
#include "game/battle/effects/rehearsal.h"
#include "game/battle/fight_model.h"
#include "game/battle/forms/fight_before_pop.h"
#include "game/battle/loading_scene_pop.h"
#include "game/battle/scene/fight_init.h"
#include "game/battle/scene/fight_manager.h"
#include "game/mainscreen/live2d_touch_ui.h"
#include "game/partners/partner_model.h"
#include "game/stages/lessons/exp_instance_model.h"
#include "game/stages/tower/play_climb_model.h"
#include "game/stages/tower/play_climb_shop_pop.h"
#include "res/sound/sound_manager.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"

// Runs for the first wave, and again from FightUnloadOver if that wave came while the old stage
// was still being unloaded. An empty SceneMap means the default scene.
void FightModel::SetDataComplete() {
    if (m_IsUnloading) return;  // its turn comes when the last stage is gone
    Log::Info("SetDataComplete!");
    MsgCenter::HideLoadingTips();
    m_LoadedScene = SceneMap.empty() ? std::string(UIConst::FightScene) : SceneMap;
    if (auto* loading = UIManager::Instance().OpenUI<LoadingScenePop>())
        loading->StartLoadScene(m_LoadedScene, [this] { OnStartLoadEnd(); });
}

// This model outlives the battle, so what it asks for belongs to the stage.
void FightModel::OnStartLoadEnd() {
    // The stage may be gone by the time the load ends. Otherwise the steps form a chain: the
    // effects are prepared, then the rehearsal runs, then LoadEffectOver puts the stage on view.
    if (!FightInit::Instance) return;
    const auto rehearse = [this] { Rehearsal::Begin([this] { LoadEffectOver(); }); };
    FightInit::Instance->effectManager->InitEffect({FightInit::Instance, rehearse});
}

void FightModel::LoadEffectOver() {
    if (BaseForms* loading = UIManager::Instance().GetUIIfExist(UIConst::LoadingScenePop)) loading->Show(false);
    FightManager::Instance->OpenFightMainUI(true);
    ShowInterface(false);
    CreateRoles();
    FightManager::Instance->SetSceneEffect();
}

void FightModel::CreateRoles() {
    constexpr float kPauseSeconds = 0.1f;
    Log::Info("finish setdata.....");
    eng::After(kPauseSeconds, {FightInit::Instance, [] { EventManager::Send(EventConstants::ROLE_CREATE_ENTITY); }});
}

// m_HidFigures notes at hiding whether the figures were on view, so that showing does not bring up
// figures that were hidden before the battle. Showing clears it, so the second ShowInterface(true)
// of an unload leaves them alone.
void FightModel::ShowInterface(bool isShow) {
    const auto& figures = Live2dTouchUI::Instance;
    UINodesManager::UIRoot()->SetActive(isShow);
    if (!isShow) m_HidFigures = figures && figures->node->ActiveSelf();
    if (figures && m_HidFigures) figures->Show(isShow);
    if (isShow) m_HidFigures = false;
}

void FightModel::FightUnloadSceneHandler() {
    // Without a stage the exchange is not reached and the flag stays down. A second call during an
    // unload stops here, and SetDataComplete reads the same flag to hold back the next battle.
    if (!FightInit::Instance || std::exchange(m_IsUnloading, true)) return;
    ShowInterface(true);
    SoundManager::Instance().StopPlotBGMSound();  // the music from before the battle comes back
    if (auto* loading = UIManager::Instance().OpenUI<LoadingScenePop>()) loading->StartUnloadScene();
}

void FightModel::FightUnloadOver() {
    // Lowered before SetDataComplete, which would otherwise return at once and leave the next
    // battle waiting. SceneMap is cleared after that check because the next battle may have named
    // its place there.
    m_IsUnloading = false;
    m_LoadedScene.clear();
    if (IsFightingStatus) return SetDataComplete();  // the next battle has come meanwhile
    SceneMap.clear();
    ShowInterface(true);
    const FightMode left = std::exchange(curFightMode, FightMode::Main);
    // Read before the exchanges below reset the flags, so that a battle leading straight to
    // another one does not bring up the cached visit.
    const bool goesOn = IsShowNextStage || IsNextExpStage;
    if (std::exchange(IsShowNextStage, false)) {
        if (auto* pop = UIManager::Instance().OpenUI<FightBeforePop>()) pop->SetPanelInfo(FightMode::Main);
    } else if (std::exchange(IsNextExpStage, false)) {
        DataAccess::expInstanceModel->CsGetLesson(0);
    }
    if (left == FightMode::PlayClimb) ReturnToTower();
    ToolKit::ClearAllRes();
    if (!goesOn) DataAccess::partnerModel->ShowCachedVisit();  // the main screen may have stood below the battle
}

void FightModel::ReturnToTower() {
    constexpr const char* kShopOffered = "PlayClimb_OpenShop";
    PlayClimbModel& tower = *DataAccess::playClimbModel;
    tower.CS_TOWER_INFO();
    // The exchange uses up the flag even if the shop was offered before. The 1 in the local data
    // is written before the question appears, so the offer is not repeated, whatever the answer.
    const bool beatFirstBoss = std::exchange(tower.IsPassFirstChallenge, false);
    if (!beatFirstBoss || LocalDataSave::Instance().GetIntData(kShopOffered) == 1) return;

    LocalDataSave::Instance().SaveData(kShopOffered, 1);
    MsgCenter::ShowConfirm("恒温小铺正在出售高级装备，是否前往购买？（本次测试唯一装备产出途径）", {}, {},
                           [](const eng::Value&) { UIManager::Instance().OpenUI<PlayClimbShopPop>(); });
    // The tower's form may not be open and its mask may not be found; in both cases nothing is
    // hidden.
    BaseForms* form = UIManager::Instance().GetUIIfExist(UIConst::PlayClimbUI);
    if (eng::Node* mask = form ? ToolKit::FindChildDeep(form->node, "MaskGo") : nullptr) mask->SetActive(false);
}
