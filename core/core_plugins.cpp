/*
 * Runs the start-up as a chain of callbacks. The list of hot tables is fetched and turned into a
 * set of names, then a file is requested for each table, and the arrivals are counted. The last
 * arrival starts the sound manager, whose callback brings up the services and models and finally
 * calls what was given to Init. Each step uses what the one before it left in the members, so they
 * can't trade places or be left out.
 */
#include "core/core_plugins.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/game_init.h"
#include "core/game_set.h"
#include "core/log.h"
#include "core/needed_files.h"
#include "core/xml.h"
#include "engine/gfx/camera.h"
#include "engine/loop/calls.h"
#include "game/account/host_message_bridge.h"
#include "net/net_manager.h"
#include "res/load/data_lite.h"
#include "res/path_manager.h"
#include "res/sound/sound_manager.h"
#include "res/spine/ui_spine_cache.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/reddot/red_tip_manager.h"

using Velmark::Core::XProto::ConfigService;
using Velmark::Core::XProto::ConfigTable;

void CorePlugins::Init(const eng::Callback<>& done) {
    m_Action = done;
    if (m_IsInit) return Log::Error("多次调用CorePlugins.Init,检查一下代码");
    m_IsInit = true;
    if (!UINodesManager::UIRoot()) return Log::Error("UIRoot不存在!");
    LoadGameConfig();
}

void CorePlugins::LoadGameConfig() {
    const std::string url = GameSet::HotConfigPath + "/GameConfigList.xml";
    NeededFiles::GetPastCaches(url, eng::Bind<&CorePlugins::ReadGameConfig>(this));
}

void CorePlugins::ReadGameConfig(const std::string& text) {
    m_HotConfigList.clear();
    const pugi::xml_document document = Xml::Parse(text);
    for (const pugi::xpath_node& item : document.select_nodes("//Item"))
        m_HotConfigList.insert(Xml::Attribute(item.node(), "Name"));
    LoadTables();
}

void CorePlugins::LoadTables() {
    // The set of hot names has to be complete here, because it decides the folder for each table.
    // The loop only makes the requests. Their answers may come in any order, as they are counted
    // and not tracked by name.
    for (ConfigTable* table : ConfigService::Instance().Tables()) {
        const std::string name(table->Type().name);
        const bool isHot = IsConfigInHotList(name);
        if (isHot) Log::RedInfo("加载CDN上配置{0}", name);
        const std::string folder = isHot ? GameSet::HotConfigPath : PathManager::StreamingAssets();
        // The table's address is held until its file arrives, so the tables must stay where they
        // are until then.
        NeededFiles::Get(folder + "config/" + name + ".dat", [this, table](const std::string& bytes) {
            table->Load(bytes);
            ConfigStatistics();
        });
    }
}

// What comes next has a frame of its own: its errors would make the last table count as unreadable.
void CorePlugins::ConfigStatistics() {
    // With 3 tables the first and second arrival return here and the third goes on. Each table has
    // to be counted once, or the start-up would stop at this line.
    if (++m_StatisticsNum < ConfigService::Instance().Tables().size()) return;
    eng::Post([this] { SoundManager::Instance().Init(eng::Bind<&CorePlugins::LoadWwiseConfig>(this)); });
}

void CorePlugins::LoadWwiseConfig() {
    if (GameSet::mPlat == GameSet::e_Platform::Orvo) HostMessageBridge::Init();
    RedTipManager::Instance().Init();
    NS_Datalite::DataLite::Init();
    UIEffectManager::Instance().Init();
    UISpineCache::Ins();
    GameInit::gameRoot->Add<NetManager>();  // before the models, which register with it
    EventManager::AddListener(EventConstants::DATA_NetOnConnect, eng::Bind<&CorePlugins::NetOnConnectHandler>(this));
    // Needs the NetManager that was added above, because Instance is used at once.
    NetManager::Instance->AddHandler(Velmark::SC_LOGIN::descriptor(), BindToc<&CorePlugins::ScLogin>(this));
    asyncImageDownload = GameInit::gameRoot->Add<AsyncImageDownload>();
    DataAccess::Init();
    // Taken before the caller goes on. SetResolution scales from these values and not from the
    // current size, so repeated changes of the resolution don't add up.
    defaultWidth = eng::Screen::Width();
    defaultHeight = eng::Screen::Height();
    // Stays last, since the caller may use any service or model from here on.
    m_Action();
}
