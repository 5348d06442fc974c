// The part of PlayerInfoModel that shows what the server has to say: refusals and announcements.
#include "config/config_service.h"
#include "core/core_plugins.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "engine/loop/app.h"
#include "game/account/player_info_model.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_ext.h"
#include "ui/overlays/msg_center.h"

using namespace Velmark;
using Core::Model::TextCfg;
using Core::XProto::ConfigService;

namespace {

// Where a text appears. A row can list several areas, and values not named here show nothing.
enum Area { kMarquee = 1, kAlert = 3, kToast = 4 };
enum ClickAction { kQuit = 1, kBackToBegin = 2 };

// For alerts whose action isn't kBackToBegin; NtfShowMessage deals with that one itself, because
// it must also stop the clock.
void ShowAlert(const TextCfg& row, const std::string& text) {
    Log::RedInfo("服务器通知客户端弹窗Alert,cfg id == {0}", row.Id);
    // Stays empty unless the row asks to quit, so confirming other alerts runs no action from
    // here.
    DelegateEnums::DataParam confirmed;
    if (row.ClickAction == kQuit) confirmed = [](const eng::Value&) { eng::App::Quit(); };
    constexpr int kMsPerSecond = 1000;
    // PopCD counts milliseconds, while the alert takes seconds: 5000 becomes 5.
    MsgCenter::ShowAlert(text, confirmed, {}, row.PopCD / kMsPerSecond);
}

}  // namespace

void PlayerInfoModel::NtfErrorCode(const NTF_ERROR_CODE& message) {
    // Built in any case, as it goes into the log; the player sees it only if the code has no row
    // in the config.
    const std::string unknown = eng::Format("收到报错协议Error Code == {0}", message.error_code());
    Log::RedInfo("{0}", unknown);
    const auto* row = ConfigService::Instance().ErrorCodeCfgList.GetOne(message.error_code());
    MsgCenter::ShowToast(row ? UiExt::FillKeys(row->Desc, message.params()) : unknown);
    MsgCenter::HideLoadingTips();
    // A profile's reply has no result: only this tells that none will come.
    if (message.cmd() == ProtoDic::GetProtoIdByProtoType(CS_QUERY_PLAYER::descriptor()))
        EventManager::Send(EventConstants::Player_ShowPlayerQueryOtherInfo, std::shared_ptr<SC_QUERY_PLAYER>());
}

// Handles the row's areas in turn, so one message can run as a marquee and also open an alert. An
// id without a row is dropped silently.
void PlayerInfoModel::NtfShowMessage(const NTF_SHOW_MESSAGE& message) {
    const TextCfg* row = ConfigService::Instance().TextCfgList.GetOne(message.msg_id());
    if (!row) return;
    std::string text = UiExt::FillKeys(row->Content, message.params());
    // The keys are filled in first, so the color also covers the values put in for them.
    if (!row->Color.empty()) text = eng::Format("<color={0}>{1}</color>", row->Color, text);
    for (const int area : row->Area) {
        if (area == kMarquee) MsgCenter::ShowMarquee(text, row->Priority);
        if (area == kToast) MsgCenter::ShowToast(text);
        if (area != kAlert) continue;
        if (row->ClickAction == kBackToBegin) {
            // Without the clock there is no way but back, so nothing else closes this alert.
            StopClock();
            // Confirming is the way on, through BackGameStart; the row's PopCD plays no part in
            // this alert.
            constexpr bool kNoCloseBtn = false;
            MsgCenter::ShowAlert(
                text, [](const eng::Value&) { CorePlugins::Instance().BackGameStart(); }, {}, 0, kNoCloseBtn);
        } else {
            ShowAlert(*row, text);
        }
    }
}
