// Which servers there are, and which one the player plays on.

#include "core/game_set.h"
#include "core/local_data_save.h"
#include "core/log.h"
#include "core/needed_files.h"
#include "core/texts.h"
#include "core/xml.h"
#include "engine/base/error.h"
#include "game/account/login_model.h"

void LoginModel::InitServerList(const eng::Callback<>& callback) {
    const auto read = [this, callback](const std::string& text) {
        // The servers are stored before the caller hears of them; if reading throws, the callback
        // isn't made.
        ReadServers(text);
        callback.CallSafely();
    };
    NeededFiles::GetPastCaches(GameSet::ServerPortList, {callback.GetOwner(), read});
}

static bool IsPort(const std::string& text) {
    // A text that can't be read counts as 0, so it is refused along with a real port 0.
    return ParseNumber<uint16_t>(text).value_or(0) != 0;
}

// A list that can't be read leaves the present one as it is.
void LoginModel::ReadServers(const std::string& text) {
    std::vector<LoginServerInfo> servers;
    const pugi::xml_document document = Xml::Parse(text);
    for (const pugi::xpath_node& found : document.select_nodes("//Item")) {
        const auto read = [item = found.node()](const char* name) { return Xml::Attribute(item, name); };
        const LoginServerInfo server{read("IP"), read("PORT"), read("AREA"), read("SERVERID")};
        if (IsPort(server.PORT)) {
            servers.push_back(server);
        } else {
            Log::Error("{0}: {1} has no port", GameSet::ServerPortList, server.AREA);
        }
    }
    // Items without a port are merely skipped; the list fails only if none is left.
    if (servers.empty()) throw eng::Error(GameSet::ServerPortList + "内容为空");
    serverInfoList = std::move(servers);

    const std::string lastArea = LocalDataSave::Instance().GetStringData("Login_Server_Area", false);
    if (lastArea.empty()) DefaultServer = serverInfoList.front();
    // A saved area that is in the list wins. With servers A, B and C, a saved "B" gives B. A saved
    // "D" keeps the default of an earlier read, or gives A if there was none.
    SetDefaultServerByArea(lastArea);
    if (!DefaultServer) DefaultServer = serverInfoList.front();
}

void LoginModel::SetDefaultServerByArea(const std::string& area) {
    // The first server with exactly this name is taken, and an unknown name changes nothing. The
    // default is a copy, so it outlives a later replacement of the list.
    for (const LoginServerInfo& server : serverInfoList) {
        if (server.AREA != area) continue;
        DefaultServer = server;
        return;
    }
}
