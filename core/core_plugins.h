// Brings up everything that stands between the settings and the begin screen, and leads back there when the connection
// is lost for good.
#pragma once

#include <set>
#include <string>

#include "core/event_manager.h"
#include "core/singleton_class.h"
#include "proto/messages_fwd.h"
#include "res/async_image_download.h"

class CorePlugins final : public SingletonClass<CorePlugins> {
public:
    // Calls back when all tables, services and models are there.
    void Init(const eng::Callback<>& done);
    void LoadWwiseConfig();  // its last step, when the tables are there: services and models

    // Whether the table comes from the content server, not from the package.
    bool IsConfigInHotList(const std::string& name) const { return m_HotConfigList.contains(name); }

    // The heartbeat stayed without an answer: connects anew, and gives up at the third time.
    void ReConnectServer();

    void BackGameStart(const std::string& text);  // asks the player first
    void BackGameStart();
    static void OpenBeginScreen();

    eng::Ref<AsyncImageDownload> asyncImageDownload;

    // Less pixels for slow devices: 0 is the lowest level, 3 the highest.
    int ResolutionLv() const { return m_ResolutionLv; }
    void SetResolutionLv(int level);
    void SetResolution(int height);  // in the screen's shape, at most as large as it is
    void DelayToSetResolustion();    // to delayH, when that is set

    int defaultWidth = 0;  // of the screen at the start
    int defaultHeight = 0;
    int delayH = 0;

private:
    void LoadGameConfig();
    void ReadGameConfig(const std::string& text);
    void LoadTables();
    void ConfigStatistics();
    void NetOnConnectHandler(const GEvent& event);
    void ScLogin(const Velmark::SC_LOGIN& message);

    eng::Callback<> m_Action;
    bool m_IsInit = false;
    std::set<std::string> m_HotConfigList;
    size_t m_StatisticsNum = 0;  // tables that have arrived
    bool m_IsReConnectFlag = false;
    int m_ReConnectNum = 0;
    int m_ResolutionLv = 0;
    int m_LastH = 0;
};
