// The part of LoginModel that leaves the player a way on when the login gets nowhere.
#include <algorithm>
#include <array>

#include "core/core_plugins.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "game/account/login_model.h"
#include "game/account/player_info_model.h"
#include "net/net_manager.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

static constexpr float kLoginPatience = 15;  // seconds

static bool CanTryLoginAgain() {
    const auto isShown = [](const char* form) { return UIManager::Instance().IsUIShow(form); };
    return std::ranges::any_of(std::array{"GameBeginUI", "LoginUI", "CreatRoleUI"}, isShown);
}

void LoginModel::InitData() {
    m_IsPlaying = true;
    NetManager::Instance->KeepRequests(true);
}

void LoginModel::Clear() {
    m_IsPlaying = false;
    m_TriesToBegin = 0;
    NetManager::Instance->KeepRequests(false);
    StopWaiting();
}

void LoginModel::Connect() {
    NetManager::Instance->OnRemove();
    EventManager::DropQueued(EventConstants::DATA_NetOnDisConnect);  // or it would count against the new one
    NetManager::Instance->SendConnect();
    if (!m_IsPlaying) AwaitAnswer();  // in play, the heartbeat counts the tries to connect
}

// Asking again wins no time: only an answer does.
void LoginModel::AwaitAnswer() {
    if (!eng::Pending(m_Deadline))
        m_Deadline = eng::AfterReal(kLoginPatience, eng::Bind<&LoginModel::OnNoAnswer>(this));
}

void LoginModel::StopWaiting() {
    eng::Cancel(std::exchange(m_Deadline, 0));
    eng::Cancel(std::exchange(m_Entering, 0));
}

// In play, the heartbeat connects anew. While the game begins anew there is none yet.
void LoginModel::OnDisconnected() {
    constexpr float kPause = 2;  // seconds
    if (m_IsPlaying) return StopWaiting();
    if (!eng::Pending(m_Deadline)) return;
    if (m_TriesToBegin <= 1) return OnNoAnswer();
    --m_TriesToBegin;
    StopWaiting();
    MsgCenter::ShowLoadingTips(0);
    m_Deadline = eng::AfterReal(kPause, [] { CorePlugins::Instance().ReConnectServer(); });
}

void LoginModel::OnNoAnswer() {
    NetManager::Instance->OnRemove();  // a late answer must not start the game behind the player's back
    if (CanTryLoginAgain()) MsgCenter::ShowToast("连接服务器失败，请稍后再试");
    OnFailed();
}

// After a refusal the server tells the player why.
void LoginModel::OnFailed() {
    StopWaiting();
    MsgCenter::HideLoadingTips();
    EventManager::Send(EventConstants::Login_Fail);
    if (CanTryLoginAgain()) return;
    DataAccess::playerInfoModel->StopClock();  // or the heartbeat would go on connecting
    constexpr bool kNoCloseBtn = false;
    MsgCenter::ShowAlert(
        "连接已经断开，需要回到主界面重新登录。", [](const eng::Value&) { CorePlugins::Instance().BackGameStart(); },
        {}, 0, kNoCloseBtn);
}
