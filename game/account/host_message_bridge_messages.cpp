// What the host tells of the player's account.
#include <google/protobuf/struct.pb.h>
#include <google/protobuf/util/json_util.h>

#include "core/core_plugins.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "core/string_tools.h"
#include "core/texts.h"
#include "game/account/game_real_name_pop.h"
#include "game/account/host_message_bridge.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

using google::protobuf::Struct;

static constexpr int kMinor = 17;  // years, and all below

// On failure number keeps its old value, so callers can pass a live field without spoiling it.
static bool ReadNumber(const std::string& text, int32_t& number) {
    const auto read = ParseNumber<int32_t>(text);
    if (read) number = *read;
    return read.has_value();
}

// Without the text, which may hold what signs the player in.
static void ReportMalformed(const char* message) {
    Log::Error("OrvoSDK {0} is malformed", message);
}

static void TellMinor() {
    // The limit is inclusive: 17 gets the notice and 18 doesn't. An age of 0, the value before the
    // host has told one, gets it too.
    if (HostMessageBridge::playerAge <= kMinor)
        MsgCenter::ShowToast("尊敬的玩家您好，根据国家相关规定，您已纳入防沉迷系统。");
}

void HostMessageBridge::Message_LoginSuccess(std::string text) {
    const std::vector<std::string> parts = StringTools::toStringArray(text, '|');
    int32_t verified = 0, age = 0;
    // The parts are uid, time, sign, verified and age, so "u|t|s|1|20" gives verified 1 and age
    // 20, and further parts are ignored. The numbers go into locals first; a malformed message
    // therefore changes no stored field and sends no event.
    if (parts.size() < 5 || !ReadNumber(parts[3], verified) || !ReadNumber(parts[4], age))
        return ReportMalformed("LoginSuccess");
    Log::RedInfo("OrvoSDK LoginSuccess = {0}", parts[0]);
    EventManager::Send(EventConstants::Plat_Login_Success);
    orvoplat_uid = parts[0];
    orvoplat_time = parts[1];
    orvoplat_sign = parts[2];
    iVerified = verified;
    playerAge = age;
    Log::Info("playerAge == {0}", playerAge);
    // Any value but 1 leads to the real-name form, and the age notice then waits for
    // Message_RealNameBack.
    if (iVerified == 1) return TellMinor();
    UIManager::Instance().OpenUI<GameRealNamePop>();
}

void HostMessageBridge::AndroidMessage_LoginCancel() {
    constexpr int kSeconds = 10;
    MsgCenter::ShowAlert(
        "您主动取消登录！", [](const eng::Value&) { SdkLogin(); }, {}, kSeconds, true);
}

// The age, when the answer of the real-name check can be read.
static bool ReadAge(const std::string& dataJson, int32_t& age) {
    Struct data;
    if (!google::protobuf::util::JsonStringToMessage(dataJson, &data).ok()) return false;
    auto& members = *data.mutable_fields();
    Struct told;  // the rest may hold who the player is, and what signs them in
    for (const char* name : {"age", "time"}) {
        if (members.count(name)) (*told.mutable_fields())[name] = members[name];
    }
    std::string shown;
    if (!google::protobuf::util::MessageToJsonString(told, &shown).ok()) return false;
    Log::HarmlessError("dataJson = {0}", shown);
    Log::HarmlessError("relaName.Age = {0}", members["age"].string_value());
    // The age has to be a JSON string: {"age":"20"} gives 20. For a JSON number or a missing
    // member string_value is empty, which holds no age.
    return ReadNumber(members["age"].string_value(), age);
}

void HostMessageBridge::Message_RealNameBack(std::string text) {
    // Without a bar find returns npos, which min turns into the text's length, so the whole text
    // becomes the code. Left as npos, bar + 1 below would wrap to 0 and the code would be read as
    // JSON. For 0|{"age":"20"} bar is 1 and the JSON starts at 2.
    const size_t bar = std::min(text.find('|'), text.size());
    const std::string code = text.substr(0, bar);
    Log::RedInfo("OrvoSDK RealNameBack = {0}", code);
    MsgCenter::HideLoadingTips();
    // The order matters: ReadAge runs only for code "0" with something marked off by a bar, and
    // playerAge changes only if the age can be read.
    if (code != "0" || bar == text.size() || !ReadAge(text.substr(bar + 1), playerAge))
        return MsgCenter::ShowToast("身份验证不通过！");
    TellMinor();
    MsgCenter::ShowToast("身份验证通过，欢迎进入游戏！");
    // GameRealNamePop listens for this and closes.
    EventManager::Send(EventConstants::Plat_RealName_Success);
}

void HostMessageBridge::Message_SdkShowUserCenter() {
    SdkShowUserCenter();
}

void HostMessageBridge::Message_UserCenterChangeAccount(std::string text) {
    const std::vector<std::string> parts = StringTools::toStringArray(text, '|');
    int32_t age = 0;
    // This message has no verified part, so the age is at index 3, not 4 as in LoginSuccess, and
    // iVerified stays as it was.
    if (parts.size() < 4 || !ReadNumber(parts[3], age)) return ReportMalformed("UserCenterChangeAccount");
    Log::RedInfo("OrvoSDK UserCenterChangeAccount = {0}", parts[0]);
    orvoplat_uid = parts[0];
    orvoplat_time = parts[1];
    orvoplat_sign = parts[2];
    playerAge = age;
    // On the begin screen the new account is simply used by the next login; anywhere else the
    // running game has to be left first.
    if (!UIManager::Instance().IsUIShow(UIConst::GameBeginUI)) CorePlugins::Instance().BackGameStart();
}

void HostMessageBridge::Message_UserCenterLogout() {
    Log::RedInfo("OrvoSDK Message_UserCenterLogout");
    // On the begin screen there is no game to leave, so the host is asked for an account straight
    // away.
    if (UIManager::Instance().IsUIShow(UIConst::GameBeginUI)) {
        SdkLogin();
    } else {
        CorePlugins::Instance().BackGameStart();
    }
}
