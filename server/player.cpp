#include "server/player.h"

#include <google/protobuf/text_format.h>

#include <filesystem>
#include <fstream>
#include <regex>

#include "engine/base/error.h"
#include "engine/base/format.h"
#include "server/connection.h"
#include "server/game_server.h"

namespace server {
namespace {

const std::filesystem::path kData = SERVER_DATA;

// "@now-3600" stands for the time an hour ago.
std::string FillTimes(const std::string& text, uint64_t now) {
    static const std::regex s_Time("@now([+-][0-9]+)?");
    std::string filled;
    auto rest = text.cbegin();
    for (std::smatch found; std::regex_search(rest, text.cend(), found, s_Time); rest = found[0].second) {
        const int64_t shift = found[1].matched ? std::stoll(found[1]) : 0;
        filled.append(rest, found[0].first).append(std::to_string(now + shift));
    }
    return filled.append(rest, text.cend());
}

}  // namespace

Player::Player(GameServer& server, std::string account) : server(server), account(std::move(account)) {}

uint64_t Player::Id() {
    return Get<Velmark::PlayerInfo>().open_info().player_id();
}

// Who doesn't play yet hears no changes: the lists that come with the role hold them, and clients would count them
// twice.
void Player::Send(const google::protobuf::Message& message) {
    const bool isPush = message.GetDescriptor()->name().starts_with("NTF_");
    if (m_Connection && (playing || !isPush)) m_Connection->Send(message);
}

std::optional<std::string> Player::Read(const std::string& name) const {
    const bool isName = std::all_of(account.begin(), account.end(), [](unsigned char c) { return std::isalnum(c); });
    std::ifstream file(kData / (isName ? account : "") / (name + ".txt"));
    if (!file) file.open(kData / (name + ".txt"));
    if (!file) return {};
    return FillTimes(std::string(std::istreambuf_iterator<char>(file), {}), server.now);
}

bool Player::Load(google::protobuf::Message& message) const {
    const std::string& name = message.GetDescriptor()->name();
    const auto text = Read(name);
    if (text && !google::protobuf::TextFormat::ParseFromString(*text, &message))
        throw eng::Error(eng::Format("{} of account {} can't be read", name, account));
    return text.has_value();
}

}  // namespace server
