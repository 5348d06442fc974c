/*
 * Starts the application through a chain of callbacks, then drives timers and queued events each
 * frame. OnStart builds the UI root and loads the settings, after which the core plugins start and
 * InitIpComplete opens the begin screen, preceded by a video until that has once been played to
 * its end callback.
 */
#include "core/game_init.h"

#include "core/core_plugins.h"
#include "core/event_manager.h"
#include "core/game_set.h"
#include "core/local_data_save.h"
#include "core/log.h"
#include "core/timer_heap.h"
#include "debug/gm_tools_ui.h"
#include "engine/host/device.h"
#include "engine/loop/app.h"
#include "game/account/host_message_bridge.h"
#include "game/story/plot_video.h"
#include "net/net_manager.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"

static constexpr float kQuickStart = 1;  // seconds without any picture

ENG_CLASS(GameInit, eng::Component, HOST_METHOD(SetServerPlat))

void GameInit::OnStart() {
    gameRoot = node;
    node->Persist();
    eng::App::SetFrameRate(30);
    eng::Device::Instance().SetNeverSleep(true);
    UINodesManager::InitRoot();  // the first download may already have to tell the player that it failed
    // A start that takes less than a second shows no tips, since InitIpComplete cancels this call.
    m_SlowStart = eng::AfterReal(kQuickStart, {this, [] { MsgCenter::ShowLoadingTips(); }});
    GameSet::Init({this, [this] { CorePlugins::Instance().Init(eng::Bind<&GameInit::InitIpComplete>(this)); }});
}

void GameInit::OnFrame() {
    // A pause holds back the timers only; queued events are still delivered.
    if (!GamePause) TimerHeap::Tick();
    EventManager::Update();
    GMToolsUI::CheckPerFrame();
}

void GameInit::OnPause(bool paused) {
    GamePause = paused;
    Log::RedInfo("游戏暂停状态：{0}", paused ? "True" : "False");
}

void GameInit::OnDestroy() {
    HostMessageBridge::SdkLogout();
    if (auto* net = NetManager::Instance.Last()) net->OnRemove();
}

// Takes exactly "1", "2" or "3": "2" becomes '2' - '0' = 2. Other text leaves the earlier choice
// as it was.
void GameInit::SetServerPlat(std::string plat) {
    if (plat == "1" || plat == "2" || plat == "3") GameSet::ServerPlat = plat[0] - '0';
}

void GameInit::InitIpComplete() {
    eng::Cancel(m_SlowStart);
    MsgCenter::HideLoadingTips();
    if (LocalDataSave::Instance().GetIntData("Login_FirstPlot", false)) return CorePlugins::OpenBeginScreen();
    const auto onEnd = [] {
        // Saved only from the end callback, so a start broken off during the video plays it again.
        LocalDataSave::Instance().SaveData("Login_FirstPlot", 1, false);
        CorePlugins::OpenBeginScreen();
    };
    PlotVideo::PlayVideo("loading.mp4", onEnd, [] { SoundManager::Instance().PlayBGMSound(SoundEventIds::M_LOADING); });
}
