// Brings up everything that stands between the settings and the begin screen, and leads back there when the connection
// is lost for good.
#pragma once

#include <set>
#include <string>

#include "core/event_manager.h"
#include "core/singleton_class.h"
#include "res/async_image_download.h"

class CorePlugins final : public SingletonClass<CorePlugins> {
public:
    // Calls back when all tables, services and models are there.
    void Init(const eng::Callback<>& done);

    // The heartbeat stayed without an answer: connects anew, and gives up at the third time.
    void ReConnectServer();

    void BackGameStart(const std::string& text);  // asks the player first
    void BackGameStart();
    static void OpenBeginScreen();

    eng::Ref<AsyncImageDownload> asyncImageDownload;

private:
    void LoadGameConfig();
    void ReadGameConfig(const std::string& text);
    void LoadTables(const std::set<std::string>& hotConfigList);  // those come from the content server
    void ConfigStatistics();
    void LoadWwiseConfig();
    void NetOnConnectHandler(const GEvent& event);

    eng::Callback<> m_Action;
    bool m_IsInit = false;
    size_t m_StatisticsNum = 0;  // tables that have arrived
    bool m_IsReConnectFlag = false;
    int m_ReConnectNum = 0;
};
