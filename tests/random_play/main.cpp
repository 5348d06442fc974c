// Plays the game at random, as fast as it goes, against a server that refuses and hangs up. Each action is a line, so
// that what led to an error or a crash stands above it. The last lines name what it did not reach.
#include <charconv>
#include <iostream>

#include "engine/base/log.h"
#include "tests/random_play/luck.h"
#include "tests/random_play/player.h"

namespace {

constexpr const char* kUsage = R"(random-play [OPTION...]
  --seed NUMBER     other numbers play other games (1)
  --minutes NUMBER  of game time (1)
  --account NAME    who plays; any other than 32 is a new player (32)
  --tour NAME       begins at one of this tour's stops (bar.CatPetting)
  --garble          the server's messages are faulty; only a crash or a hang counts
)";

bool ReadWishes(int count, char** arguments, Wishes& wishes) {
    for (int i = 1; i < count; ++i) {
        const std::string_view option = arguments[i];
        if (option == "--garble") {
            wishes.garble = true;
            continue;
        }
        if (++i == count) return false;
        const std::string_view value = arguments[i];
        int* number = option == "--seed" ? &wishes.seed : option == "--minutes" ? &wishes.minutes : nullptr;
        if (option == "--account") {
            wishes.account = value;
        } else if (option == "--tour") {
            wishes.tour = value;
            if (!tours::AllTours().contains(wishes.tour)) return false;
        } else if (!number || std::from_chars(value.data(), value.data() + value.size(), *number).ec != std::errc()) {
            return false;
        }
    }
    return true;
}

// False when something went wrong.
bool Play(PlayedGame& game) {
    constexpr double kOuting = 240;  // seconds
    if (!game.wishes.tour.empty()) game.FollowTour();
    eng::Random::Shared().Seed(static_cast<uint64_t>(game.wishes.seed));
    Player player(game);
    double outSince = 0;
    while (game.Seconds() < game.wishes.minutes * 60 && !game.HasFailed()) {
        player.Act();
        game.Run(game.random.Range(1, PlayedGame::kFramesPerSecond));
        if (game.Seconds() < outSince + kOuting) continue;
        if (!game.wishes.garble) player.GoHome();
        PassTime(game);
        outSince = game.Seconds();
    }
    return !game.HasFailed();
}

}  // namespace

int main(int count, char** arguments) {
    Wishes wishes;
    if (!ReadWishes(count, arguments, wishes)) {
        std::cerr << kUsage;
        return 2;
    }
    std::cout << "seed " << wishes.seed << std::endl;
    eng::LogToConsole(false);
    PlayedGame game(wishes);
    if (!Play(game)) {
        std::cout << "seed " << wishes.seed << " leads to what the last lines tell" << std::endl;
        return 1;
    }
    if (game.MemoryGrows()) {
        std::cout << "seed " << wishes.seed << " makes memory grow" << std::endl;
        return 1;
    }
    game.TellUnreached();
    return 0;
}
