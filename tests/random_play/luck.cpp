#include "tests/random_play/luck.h"

#include "config/config_service.h"
#include "proto/game_message.pb.h"
#include "server/cards/cards.h"
#include "server/clock.h"
#include "server/commands.h"
#include "server/items/items.h"
#include "tests/random_play/played_game.h"

using Velmark::Core::XProto::ConfigService;

namespace {

void Pause(PlayedGame& game) {
    const int seconds = game.random.Range(1, 60);
    game.Say("pause for {} s", seconds);
    game.Pause(seconds);
}

void FallSilent(PlayedGame& game) {
    const int seconds = game.random.Range(1, 20);
    game.Say("the server is silent for {} s", seconds);
    game.SilenceServer(seconds);
}

void Disconnect(PlayedGame& game) {
    game.server.Disconnect();
    game.game.Settle();  // or it would depend on another thread in which frame the game learns of it
}

void HangUp(PlayedGame& game) {
    game.Say("the server hangs up");
    Disconnect(game);
}

// The game logs in anew and gets all its lists again.
void Forget(PlayedGame& game) {
    game.Say("the server forgets who plays and hangs up");
    for (server::Player* player : game.server.RealPlayers())
        player->playing = false;
    Disconnect(game);
}

void Refuse(PlayedGame& game) {
    constexpr ErrorCode kReasons[] = {ErrorCode::EcParamError, ErrorCode::EcFeeNotenough, ErrorCode::EcNameBeenUsed,
                                      ErrorCode::EcLoginVerifyFail, ErrorCode::EcLoginNoLogin};
    const std::vector<MessageType>& requests = game.Requests();
    if (requests.empty() || game.wishes.garble) return;
    const MessageType request = requests[static_cast<size_t>(game.random.Range(0, static_cast<int>(requests.size())))];
    const ErrorCode reason = kReasons[game.random.Range(0, static_cast<int>(std::size(kReasons)))];
    game.Say("the server will refuse {} with {}", NameOf(request), static_cast<int>(reason));
    game.server.Refuse(request, reason);
}

// So that she can afford what the game sells, and gets to what opens later.
void Prosper(PlayedGame& game) {
    const int count = game.random.Range(1, 500);
    server::Items presents;
    for (const auto& item : ConfigService::Instance().ItemsCfgList)
        presents.push_back(server::Thing(static_cast<ThingType>(item.Type), item.Id, count));
    for (server::Player* player : game.server.RealPlayers()) {
        if (!player->playing) continue;
        game.Say("she gets {} of everything", count);
        game.server.Whole([&] { server::Give(*player, presents); });
        const int level = server::OwnCard(*player).level() + game.random.Range(1, 5);
        game.Say("{}", server::Command::Run(*player, eng::Format("setlevel {}", level)));
    }
}

}  // namespace

// Much is open only at some hours, and most of it in the evening. Sometimes she stays for what comes next.
void PassTime(PlayedGame& game) {
    if (game.Chance(3)) {
        const int minutes = game.random.Range(1, 30);
        game.Say("on the server {} minutes pass", minutes);
        return game.server.Advance(static_cast<uint64_t>(minutes) * server::kMinute);
    }
    const int hour = game.Chance(2) ? game.random.Range(18, 24) : game.random.Range(0, 24);
    const int minute = game.random.Range(0, 60);
    game.Say("on the server it becomes {}:{}", hour, minute);
    game.server.AdvanceTo(hour, minute);
}

void TryLuck(PlayedGame& game) {
    constexpr void (*kEvents[])(PlayedGame&) = {Pause, PassTime, HangUp, FallSilent, Forget, Refuse, Refuse, Prosper};
    kEvents[game.random.Range(0, static_cast<int>(std::size(kEvents)))](game);
}
