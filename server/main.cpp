// The stand-in game server for people who play on one machine.
#include <algorithm>
#include <csignal>
#include <cstdio>
#include <ctime>
#include <filesystem>
#include <fstream>

#include "config/config_service.h"
#include "core/texts.h"
#include "engine/base/error.h"
#include "server/content_server.h"
#include "server/game_server.h"

namespace {

constexpr const char* kUsage = R"(game-server [OPTION...]
  --port NUMBER           where it listens (21820)
  --data FOLDER           what the build adds to the packaged data, with the config tables
  --samples FOLDER        the sample data with which players begin (server/data)
  --file FILE             where it saves the game; without one all is forgotten at the end
  --serve-content FOLDER  serves this folder (data/content) over HTTP, at the next port
)";

struct Options {
    server::ServerOptions server{.port = 21820};
    std::filesystem::path data;
    std::filesystem::path content;
};

// Written by the signal handlers, which may do little more than set a flag of this type; the loop
// in Serve polls it.
volatile std::sig_atomic_t s_Ended = 0;

// Reads the arguments in pairs of option and value, so a last option without a value is an error.
// If an option is repeated, the later value wins.
Options ReadArguments(int count, char** arguments) {
    Options options;
    // The default lies beside the program's own folder: bin/game-server looks in bin/../data.
    options.data = std::filesystem::path(arguments[0]).parent_path() / "../data";
    for (int i = 1; i < count; i += 2) {
        const std::string option = arguments[i];
        if (i + 1 == count) throw eng::Error(option + " needs a value");
        const std::string value = arguments[i + 1];
        if (option == "--port") {
            const auto port = ParseNumber<uint16_t>(value);
            if (!port) throw eng::Error(value + " is no port");
            options.server.port = *port;
        } else if (option == "--samples") {
            options.server.samples = value;
        } else if (option == "--file") {
            options.server.file = value;
        } else if (option == "--serve-content") {
            options.content = value;
        } else if (option == "--data") {
            options.data = value;
        } else {
            throw eng::Error(option + " is unknown");
        }
    }
    return options;
}

// Fills each table from the file named after its type. Only a missing folder is an error; a table
// whose file can't be opened is skipped.
void LoadTables(const std::filesystem::path& folder) {
    if (!std::filesystem::is_directory(folder)) throw eng::Error("There are no config tables in " + folder.string());
    for (auto* table : ConfigService::Instance().Tables()) {
        std::ifstream file(folder / (std::string(table->Type().name) + ".dat"), std::ios::binary);
        if (file) table->Load(std::string(std::istreambuf_iterator<char>(file), {}));
    }
}

uint64_t WallTime() {
    return static_cast<uint64_t>(std::time(nullptr));
}

// Loads the tables before it makes the server, then runs until a signal comes. Because the loop
// ends normally, the destructors run, first that of content and then that of game.
void Serve(Options options) {
    LoadTables(options.data / "config");
    std::signal(SIGINT, [](int) { s_Ended = 1; });
    std::signal(SIGTERM, [](int) { s_Ended = 1; });

    options.server.start = WallTime();
    server::GameServer game(options.server);
    std::unique_ptr<server::ContentServer> content;
    std::printf("The game server listens at 127.0.0.1:%d\n", game.Port());
    if (!options.content.empty()) {
        // Based on game.Port() and not on the option, which may be 0 for any free port.
        content = std::make_unique<server::ContentServer>(static_cast<uint16_t>(game.Port() + 1), options.content);
        std::printf("The content server is http://127.0.0.1:%d/\n", content->Port());
    }
    // Into a file or pipe stdout is fully buffered, and the loop below has no end of its own, so
    // the addresses are written out now.
    std::fflush(stdout);
    constexpr int kStep = 100;  // milliseconds
    while (!s_Ended) {
        game.FollowWall(WallTime());
        game.Step(kStep);
        // Nothing here reads received, so it is emptied each round and can't pile up while the
        // server runs.
        game.received.clear();
    }
}

}  // namespace

int main(int count, char** arguments) {
    // Looked for before the pairs are read, as ReadArguments would ask --help for a value. The
    // string_view makes count compare text instead of pointers.
    if (std::count(arguments, arguments + count, std::string_view("--help"))) {
        std::fputs(kUsage, stdout);
        return 0;
    }
    Options options;
    // Wrong arguments end with 2 and the usage, a failure while serving with 1 and the message
    // alone.
    try {
        options = ReadArguments(count, arguments);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n\n%s", error.what(), kUsage);
        return 2;
    }
    try {
        Serve(options);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
