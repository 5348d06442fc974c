/*
 * Starts the game in steps for programs that have no server: it loads the tables, builds the root
 * node and the UI surfaces, then the sound. The root's component drives timers and events in each
 * frame.
 */
#include "tools/packaged_game.h"

#include "config/config_service.h"
#include "core/core_plugins.h"
#include "core/event_manager.h"
#include "core/game_init.h"
#include "core/timer_heap.h"
#include "engine/host/files.h"
#include "res/sound/sound_manager.h"
#include "ui/framework/ui_nodes_manager.h"

// What the game does in every frame.
struct GameSteps : eng::Component {
    void OnFrame() override {
        TimerHeap::Tick();
        EventManager::Update();
    }
};

void LoadPackagedTables() {
    for (auto* table : ConfigService::Instance().Tables()) {
        const auto path = eng::Files::FindPackaged("config/" + std::string(table->Type().name) + ".dat");
        // A table whose file is missing or can't be read is passed over silently and stays as it
        // was.
        if (const auto bytes = path ? eng::Files::Read(*path) : std::nullopt) table->Load(*bytes);
    }
}

void PrepareGame() {
    GameInit::gameRoot = eng::Node::Create("GameRoot")->Add<GameSteps>()->node;
    GameInit::gameRoot->Persist();
    UINodesManager::InitRoot();
}

void StartPackagedGame() {
    LoadPackagedTables();
    PrepareGame();
    bool canSound = false;
    SoundManager::Instance().Init([&] { canSound = true; });
    // The sound reports back through frames, which nobody else runs yet; without this loop the
    // callback would not come.
    while (!canSound)
        eng::App::Instance().RunFrame(0);
    CorePlugins::Instance().LoadWwiseConfig();
}
