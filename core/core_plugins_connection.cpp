// What CorePlugins does when the connection is lost.
#include "core/core_plugins.h"
#include "core/data_access.h"
#include "core/game_set.h"
#include "core/local_data_save.h"
#include "core/log.h"
#include "core/timer_heap.h"
#include "core/tool_kit.h"
#include "game/account/game_begin_ui.h"
#include "game/account/host_message_bridge.h"
#include "game/account/login_model.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_pop_event_manager.h"
#include "ui/overlays/msg_center.h"

// Handles a lost connection in two stages. While the count is below this limit, ReConnectServer
// connects anew, and the flag that it sets makes NetOnConnectHandler log in with the stored
// account name. At the limit the player is shown an alert, whose answer leads to the BackGameStart
// without a text, which takes the session down and opens the begin screen. An accepted login sets
// the count back to zero.
static constexpr int kReConnectLimit = 3;

void CorePlugins::ReConnectServer() {
    MsgCenter::ShowLoadingTips(0);
    // The first and second call try again, the third gives up. The count is cleared then, so the
    // next session has its attempts back.
    if (++m_ReConnectNum >= kReConnectLimit) {
        MsgCenter::HideLoadingTips();
        BackGameStart("连接已经断开，需要回到主界面重新登录。");
        m_ReConnectNum = 0;
    } else if (GameSet::mPlat == GameSet::e_Platform::Orvo) {
        HostMessageBridge::ConnectToLogin(true);
    } else {
        m_IsReConnectFlag = true;
        DataAccess::loginModel->Connect();
    }
}

void CorePlugins::NetOnConnectHandler(const GEvent&) {
    // A connect that ReConnectServer didn't ask for is left to whoever began it. Without this test
    // each connect would send a login from here too.
    if (!m_IsReConnectFlag) return;
    Log::RedInfo("服务器短重连成功！");
    const std::string account = LocalDataSave::Instance().GetStringData("Login_UI_InputNumer", false);
    DataAccess::loginModel->CsLoginByName(account, LoginModel::kReconnect);
}

// Only a login that the server accepted ends the count: it may hang up before.
void CorePlugins::ScLogin(const Velmark::SC_LOGIN& message) {
    if (message.result() == 0) m_ReConnectNum = 0;
}

void CorePlugins::BackGameStart(const std::string& text) {
    MsgCenter::ShowAlert(
        text, [this](const eng::Value&) { BackGameStart(); }, {}, 0, true);
}

void CorePlugins::BackGameStart() {
    // The order matters: the logout is requested before the NetManager is taken down, and the
    // models are cleared after the received messages are dropped, so none of those can fill them
    // again.
    DataAccess::loginModel->CsLogout();
    UIPopEventManager::Instance().Clear();
    UIManager::Instance().ReleaseAllExcept();
    NetManager::Instance->OnRemove();
    NetManager::Instance->DropReceived();  // or the next player would get what was meant for this one
    DataAccess::Clear();
    ToolKit::ClearAllRes();
    m_IsReConnectFlag = false;
    constexpr float kPause = 0.5f;  // seconds
    MsgCenter::ShowLoadingTips(kPause);
    // The loading tip is given the same half second, so it covers the gap until the begin screen
    // opens.
    ToolKit::DelayCall(kPause, &OpenBeginScreen);
    TimerHeap::Reset();
}

void CorePlugins::OpenBeginScreen() {
    if (auto* begin = UIManager::Instance().OpenUI<GameBeginUI>()) begin->SdkDoing();
}
