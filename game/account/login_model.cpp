/*
 * Takes an account from the login request into the game, with each accepted answer leading to the
 * next request. ScLogin asks for the roles, ScPlayerList selects the first one or opens the
 * creation form, ScCreatePlayer selects the new role, and ScSelectPlyaer leaves the rest to
 * EnterWhenKnown. These requests start a wait with AwaitAnswer, which an accepted answer or the
 * final entry ends, and a nonzero result goes to OnFailed at each step. An accepted reconnect
 * leaves this chain and resumes the session.
 */
#include "game/account/login_model.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/account/creat_role_ui.h"
#include "game/account/host_message_bridge.h"
#include "game/account/player_role_info.h"
#include "game/story/plot_review_ui.h"
#include "net/net_manager.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_pop_event_manager.h"
#include "ui/framework/ui_stack_mgr.h"
#include "ui/overlays/msg_center.h"

using namespace Velmark;

static constexpr int kTriesToBegin = 3;

void LoginModel::InitAddTocHandler() {
    AddTocHandler<&LoginModel::ScLogin>();
    AddTocHandler<&LoginModel::ScPlayerList>();
    AddTocHandler<&LoginModel::ScCreatePlayer>();
    AddTocHandler<&LoginModel::ScSelectPlyaer>();
    EventManager::AddListener(EventConstants::DATA_NetOnDisConnect, [this](const GEvent&) { OnDisconnected(); });
}

void LoginModel::CsLogin(const std::string& openID, int32_t reconnect, int32_t channelID, const std::string& timestamp,
                         const std::string& sign, int32_t isVerify, int32_t age) {
    CS_LOGIN request;
    request.set_open_id(openID);
    request.set_channel_id(channelID);
    request.set_timestamp(timestamp);
    request.set_sign(sign);
    request.set_is_verify(isVerify);
    request.set_age(age);
    // The caller's wish to reconnect counts only if the client has missed nothing. During a
    // restart, or after missed answers, a fresh login goes out even when kReconnect was asked for.
    const bool beginsAnew = m_TriesToBegin != 0 || NetManager::Instance->HasMissedAnswers();
    request.set_is_reconnect(beginsAnew ? kFreshLogin : reconnect);
    SendTos(request);
    AwaitAnswer();
    MsgCenter::ShowLoadingTips(0);
}

void LoginModel::CsLoginByName(const std::string& account, int32_t reconnect) {
    constexpr int32_t kOwnChannel = 1, kVerified = 1, kAdultAge = 18;
    const std::string noTimestamp, noSign;
    CsLogin(account, reconnect, kOwnChannel, noTimestamp, noSign, kVerified, kAdultAge);
}

void LoginModel::CsPlayerList() {
    SendTos(CS_PLAYER_LIST());
    AwaitAnswer();
}

void LoginModel::CsSelectPlayer(uint64_t playerid) {
    CS_SELECT_PLAYER request;
    request.set_player_id(playerid);
    SendTos(request);
    AwaitAnswer();
    MsgCenter::ShowLoadingTips(0);
}

void LoginModel::CsCreatPlayer(int32_t index, const std::string& name, const std::string& nickName) {
    // The form counts from 0 and the server from 1, so index 0 is sent as 1. The field keeps the
    // number because ScCreatePlayer looks up the config row with it.
    jobIndex = index + 1;
    Log::Info("发送给服务器的jobIndex == {0}", jobIndex);
    CS_CREATE_PLAYER request;
    request.set_job_index(jobIndex);
    request.set_name(name);
    request.set_nickname(nickName);
    SendTos(request);
    AwaitAnswer();
}

void LoginModel::CsLogout() {
    SendTos(CS_LOGOUT());
}

void LoginModel::ScLogin(const SC_LOGIN& message) {
    if (message.result() != 0) return OnFailed();
    StopWaiting();
    MsgCenter::HideLoadingTips();
    // The session goes on with the role it had: the kept messages are sent, and no role list is
    // requested.
    if (message.is_reconnect()) {
        Log::Info("登录小连接");
        NetManager::Instance->SendKept();
        return NetManager::Instance->AskRepeatedly([] { EventManager::Send(EventConstants::Reconnect_Login_Success); });
    }
    Log::Info("登录大连接");
    if (PlayerRoleInfo::PlayerId != 0) {  // the server has forgotten who was playing, or she has missed something
        UIPopEventManager::Instance().Clear();
        UIManager::Instance().ReleaseAllExcept();
        // The count is taken out before DataAccess::Clear and put back afterwards, so it doesn't
        // depend on what Clear does to this model. A restart already under way keeps what is left,
        // say 2, while a new one starts with 3. A nonzero count also makes CsLogin ask for a fresh
        // login.
        const int tries = m_TriesToBegin;
        DataAccess::Clear();
        m_TriesToBegin = tries ? tries : kTriesToBegin;
    }
    CsPlayerList();
}

void LoginModel::ScPlayerList(const SC_PLAYER_LIST& message) {
    if (message.result() != 0) return OnFailed();
    StopWaiting();
    // She may have made her role, and the answer was lost.
    m_IsFirstLogin = message.players().empty() || UIManager::Instance().IsUIShow("CreatRoleUI");
    if (message.players().empty()) {
        UIManager::Instance().OpenUI<CreatRoleUI>();
    } else {
        // An account with several roles enters with the first; no choice is offered.
        CsSelectPlayer(message.players(0).player_id());
    }
}

void LoginModel::ScCreatePlayer(const SC_CREATE_PLAYER& message) {
    if (message.result() != 0) return OnFailed();
    StopWaiting();
    Log::Info("创建角色成功");
    if (!ConfigService::Instance().PlayerInitCfgList.GetOne(jobIndex))
        return Log::Error("检查一下这个表 PlayerInitCfg");
    CsSelectPlayer(message.player_id());
}

void LoginModel::ScSelectPlyaer(const SC_SELECT_PLAYER& message) {
    if (message.result() != 0) return OnFailed();
    // The wait isn't stopped here, because the server still owes the role's data; EnterWhenKnown
    // stops it when id and level are both there.
    EnterWhenKnown();
}

// Some servers tell only afterwards who the player is, and nothing could be shown before.
void LoginModel::EnterWhenKnown() {
    // One of the two isn't enough: with the id known in frame 2 and the level in frame 5, the game
    // is entered in frame 5.
    if (PlayerRoleInfo::PlayerId == 0 || PlayerRoleInfo::Level == 0) {
        m_Entering = eng::AfterFrames(1, eng::Bind<&LoginModel::EnterWhenKnown>(this));
        return;
    }
    StopWaiting();
    MsgCenter::HideLoadingTips();
    DataAccess::InitData();
    if (m_IsFirstLogin) {
        // For a first login the stack is emptied and given MainUI before the story form opens.
        UIStackMgr::Instance().Release();
        UIManager::Instance().PushUI(UIType::FullScreen, UIConst::MainUI);
        UIManager::Instance().OpenUI<PlotReviewUI>();
    } else {
        UIManager::OpenMainUI();
    }
    // The exchange resets the count as it is read, so the notice appears once per restart and
    // later logins may reconnect again.
    if (std::exchange(m_TriesToBegin, 0)) MsgCenter::ShowToast("刚才网络断开了，已为你载入最新进度");
    HostMessageBridge::ReportRole();
}
