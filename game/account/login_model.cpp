#include "game/account/login_model.h"

#include "core/game_set.h"
#include "core/local_data_save.h"
#include "core/needed_files.h"
#include "core/xml.h"
#include "engine/base/error.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

using namespace Velmark;

void LoginModel::InitServerList(const eng::Callback<>& callback) {
    NeededFiles::Get(NeededFiles::PastCaches(GameSet::ServerPortList), [this, callback](const std::string& text) {
        ReadServers(text);
        callback.CallSafely();
    });
}

void LoginModel::ReadServers(const std::string& text) {
    serverInfoList.clear();
    const pugi::xml_document document = Xml::Parse(text);
    for (const pugi::xpath_node& found : document.select_nodes("//Item")) {
        const auto read = [item = found.node()](const char* name) { return Xml::Attribute(item, name); };
        serverInfoList.push_back({read("IP"), read("PORT"), read("AREA"), read("SERVERID")});
    }
    if (serverInfoList.empty()) throw eng::Error(GameSet::ServerPortList + "内容为空");

    const std::string lastArea = LocalDataSave::Instance().GetStringData("Login_Server_Area", false);
    if (lastArea.empty()) DefaultServer = serverInfoList.front();
    SetDefaultServerByArea(lastArea);
    if (!DefaultServer) DefaultServer = serverInfoList.front();
}

void LoginModel::SetDefaultServerByArea(const std::string& area) {
    for (const LoginServerInfo& server : serverInfoList) {
        if (server.AREA != area) continue;
        DefaultServer = server;
        return;
    }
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
    request.set_is_reconnect(reconnect);
    SendTos(request);
    MsgCenter::ShowLoadingTips(0);
}

void LoginModel::CsLogout() {
    SendTos(CS_LOGOUT());
}
