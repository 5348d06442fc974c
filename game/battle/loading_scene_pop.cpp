/*
 * Runs a chain in which each step starts the next: a background picture, the bundle with the
 * scene, the scene itself, and then the caller's callback. m_Async is the running operation,
 * shared between the coroutines that wait for it and OnFrame, which turns its progress into the
 * number on the bar. The loaded scene is held back until that number reaches 100. A bundle or
 * scene that fails ends in GiveUp, which reports to FightModel just as a finished unload does.
 */
#include "game/battle/loading_scene_pop.h"

#include <algorithm>

#include "core/data_access.h"
#include "core/log.h"
#include "engine/base/random.h"
#include "engine/ui/draw_ahead.h"
#include "game/battle/fight_model.h"
#include "game/battle/scene/fight_init.h"
#include "res/load/data_lite.h"
#include "res/path_manager.h"

ENG_CLASS(LoadingScenePop, BasePop)

using NS_Datalite::DataLite;
using NS_Datalite::ResLoadInfo;

namespace CUI::View {

constexpr int kLoadingPictures[] = {113004, 113009, 113013, 113014, 113017, 113021, 113035};
constexpr int kLoaded = 100;  // per cent

void LoadingScenePop::OnDestroy() {
    Log::Info("LoadingScenePop OnDestroy");
    if (m_Async) m_Async->allowActivation = false;
    // The player was sent away in the very frame in which the stage came.
    if (m_Async && FightInit::Instance && DataAccess::fightModel->LoadedScene().empty()) Scenes::Unload(m_LoadName);
    BasePop::OnDestroy();
}

void LoadingScenePop::StartLoadScene(const std::string& loadName, const Callback<>& func) {
    m_Percent = 0;
    // m_LoadingTips is a view, so whatever it is given must outlive it, as a literal does.
    m_LoadingTips = "正在加载场景 {0}%";
    m_LoadName = loadName;
    m_Func = func;
    ShowProgress();
    Log::Info("LoadingScenePop StartLoad");
    LoadBackground();
}

void LoadingScenePop::LoadBackground() {
    // Range has to leave out its upper bound: there are 7 pictures, and the last index is 6.
    const std::string id =
        std::to_string(kLoadingPictures[Random::Shared().Range(0, int{std::size(kLoadingPictures)})]);
    m_Picture->SetTexture(nullptr);
    m_Picture->SetColor({0, 0, 0});
    // The battle doesn't depend on the picture. If it fails, the screen stays black and the scene
    // is loaded all the same.
    const auto show = [this, id](ResLoadInfo& info) {
        if (const auto texture = info.content->success ? info.content->AssetBundle()->Load<Texture>(id) : nullptr) {
            m_Picture->SetTexture(texture);
            m_Picture->SetColor({});
        }
        info.Unload();
        LoadSceneBundle();
    };
    DataLite::LoadOne(PathManager::ABFilePath() + PathManager::AB_PlottexTurebg + id + ".assetbundle", {this, show});
}

void LoadingScenePop::LoadSceneBundle() {
    std::string name = m_LoadName;
    // The bundle's file name is in lower case, while Scenes::Load gets the name as it was given.
    // The letter is unsigned because std::tolower is undefined for negative values.
    std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
    const auto open = [this](ResLoadInfo& info) {
        // The coroutine takes shared ownership, so the bundle outlives this callback.
        if (info.content->success) return void(Start(LoadScene(info.shared_from_this())));
        info.Unload();
        GiveUp();
    };
    DataLite::LoadOne(PathManager::ABFilePath() + PathManager::AB_BattleScene + name + ".assetbundle", {this, open});
}

Routine LoadingScenePop::LoadScene(std::shared_ptr<ResLoadInfo> bundle) {
    m_Async = Scenes::Load(m_LoadName);
    // Holds the finished scene back until OnFrame has counted to 100 and lets it in.
    m_Async->allowActivation = false;
    co_await m_Async;
    // Emptying m_Async stops the count in OnFrame; the result is read from the operation on its
    // way out.
    const bool failed = std::exchange(m_Async, nullptr)->failed;
    co_await EndOfFrame();
    while (IsDrawingAhead())
        co_await NextFrame();
    bundle->Unload();
    failed ? GiveUp() : m_Func();
}

void LoadingScenePop::GiveUp() {
    Log::Error("the battle scene {0} does not load", m_LoadName);
    Show(false);
    DataAccess::fightModel->IsFightingStatus = false;
    DataAccess::fightModel->FightUnloadOver();
}

void LoadingScenePop::StartUnloadScene() {
    m_LoadingTips = "正在卸载场景 {0}%";
    ShowProgress();
    Start(UnloadScene());
}

Routine LoadingScenePop::UnloadScene() {
    m_Async = Scenes::Unload(DataAccess::fightModel->LoadedScene());
    co_await m_Async;
    m_Async = nullptr;
    co_await EndOfFrame();
    Show(false);
    DataAccess::fightModel->FightUnloadOver();
}

// The number climbs by one in each frame, and the scene waits for it.
void LoadingScenePop::OnFrame() {
    if (!m_Async) return;
    constexpr float kHeld = 0.9f;
    // A progress of 0.5 gives 50, and 0.9 already gives 100, since a held scene gets no further.
    // From 0 the bar thus needs at least 100 frames, however fast the load is.
    const int target = m_Async->progress >= kHeld ? kLoaded : static_cast<int>(m_Async->progress * kLoaded);
    if (m_Percent < target) ++m_Percent;
    ShowProgress();
    if (m_Percent == kLoaded) m_Async->allowActivation = true;
}

void LoadingScenePop::ShowProgress() {
    constexpr int kNoLabel = 2;
    m_Text->SetText(Format(m_LoadingTips, m_Percent));
    m_Bar->SetValue(m_Percent, kLoaded, kNoLabel);
}

}  // namespace CUI::View
