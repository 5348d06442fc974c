// How a tour gets into the game, and what it asks of the server.
#include "core/game_set.h"
#include "core/local_data_save.h"
#include "engine/host/host.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "tours/tour.h"
#include "tours/whole_game.h"
#include "ui/framework/ui_const.h"

namespace tours {

static constexpr const char* kNewAccount = "1001";  // whom the host logs in first

Tour& Tour::BeginAtIntro() {
    m_Account = kNewAccount;
    m_Started = true;
    return *this;
}

Tour& Tour::BeginAtLogin() {
    BeginAtIntro();
    LocalDataSave::Instance().SaveData("Login_FirstPlot", 1, false);
    return Expect("BtnUserCenter").Expect("areaText", "区");
}

void Tour::LogIn(const std::string& account) {
    m_Account = account;
    eng::Host::Receive("HostMessageBridge", "Message_LoginSuccess", account + "|0|local|1|30");
    Frame();
    Touch("ClickPlatBtn").ExpectNo(UIConst::GameBeginUI);
}

Tour& Tour::Begin(const std::string& account) {
    BeginAtLogin();
    GameSet::ShowNewGuide = false;
    LogIn(account);
    TellLongestFrame("the login");
    Expect(UIConst::MainUI).BackTo(UIConst::MainUI);
    TellLongestFrame("the main screen");
    return *this;
}

void Tour::MakeRole() {
    constexpr int kHeroine = 2;
    Velmark::CS_CREATE_PLAYER request;
    request.set_job_index(kHeroine);
    request.set_name("新来的老板");
    request.set_nickname("小新");
    server::Answers::Answer(Server().PlayerOf(kNewAccount), request);
}

Tour& Tour::BeginNew() {
    MakeRole();
    return Begin(kNewAccount);
}

Tour& Tour::BeginNewWithTutorial() {
    MakeRole();
    BeginAtLogin().LogIn(kNewAccount);
    Rest();
    return *this;
}

void Tour::Rewind() {
    m_Game->Rewind();
    m_Account = "32";
    m_Started = false;
    m_Taps = 0;
    m_Steps = m_ExpectedErrors = m_Allowed = m_Complaints = {};
    m_Told.clear();
}

server::GameServer& Tour::Server() {
    return m_Game->server;
}

server::Player& Tour::Me() {
    return Server().PlayerOf(m_Account);
}

Tour& Tour::Command(const std::string& text) {
    Step("command " + text);
    Velmark::CS_GM request;
    request.set_command(text);
    AwaitReturn();
    NetManager::Instance->SendMessage(request);
    Hear();
    Rest();
    return *this;
}

Tour& Tour::PassTime(uint64_t seconds) {
    AwaitReturn();
    Server().Advance(seconds);
    return ShowTime();
}

Tour& Tour::PassTimeTo(int hour, int minute) {
    AwaitReturn();
    Server().AdvanceTo(hour, minute);
    return ShowTime();
}

Tour& Tour::ShowTime() {
    if (!m_Started) return *this;
    Step("time passes");
    Hear();
    Rest();
    return *this;
}

}  // namespace tours
