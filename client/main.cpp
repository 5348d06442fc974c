// The game itself. Its packaged data lies in the folder "data" next to the program, unless --data names another one.
#include <SDL.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>

#include "client/account_host.h"
#include "core/game_set.h"
#include "core/texts.h"
#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/host/files.h"
#include "engine/loop/app.h"

namespace {

constexpr const char* kUsage = R"(velmark [OPTION...]
  --content URL    the content server: http:, https: or file: (a folder)
  --data FOLDER    the packaged data
  --store FOLDER   where the game keeps values, logs and pictures
  --log FILE       gets all lines of the log; the terminal then shows only errors
  --size 1280x720  of the window
  --headless       without window and sound
)";

int ReadNumber(std::string_view text) {
    const int number = ParseNumber<int>(text).value_or(0);
    if (number < 1) throw eng::Error(eng::Format("\"{}\" is no size", text));
    return number;
}

std::string TakeFolder(char* path) {
    std::string folder = path ? path : "./";
    SDL_free(path);
    return folder;
}

// An address "file:" names packaged files only, so that no server can ask for others. A folder elsewhere joins them.
void SetContentServer(const std::string& address) {
    constexpr std::string_view kFolder = "file:///";
    if (address.starts_with(kFolder)) eng::Files::ContentFolder = address.substr(kFolder.size() - 1);
    const std::string base = address.starts_with(kFolder) ? "file:." : address;
    GameSet::GameCosBrowserPath = base.ends_with('/') ? base : base + "/";
}

void SetOption(eng::AppOptions& app, std::string_view option, const std::string& value) {
    if (option == "--content") {
        SetContentServer(value);
    } else if (option == "--data") {
        app.dataFolder = value;
    } else if (option == "--store") {
        app.writableFolder = value;
    } else if (option == "--log") {
        if (!eng::DivertConsole(value)) throw eng::Error(eng::Format("{} can't be written", value));
        std::fprintf(stderr, "Only errors are shown here. The whole log is in %s\n", value.c_str());
    } else if (option == "--size") {
        const size_t cross = std::min(value.find('x'), value.size());
        app.width = ReadNumber(std::string_view(value).substr(0, cross));
        app.height = ReadNumber(std::string_view(value).substr(std::min(cross + 1, value.size())));
    } else {
        throw eng::Error(eng::Format("{} is unknown", option));
    }
}

eng::AppOptions ReadArguments(int count, char** arguments) {
    eng::AppOptions app;
    app.title = "今夜有光";
    app.firstScene = "GameRoot";
    app.builtFolder = TakeFolder(SDL_GetBasePath()) + "data";
    app.dataFolder = app.builtFolder;
    for (int i = 1; i < count; ++i) {
        const std::string_view option = arguments[i];
        if (option == "--headless") {
            app.headless = true;
        } else if (++i < count) {
            SetOption(app, option, arguments[i]);
        } else {
            throw eng::Error(eng::Format("{} needs a value", option));
        }
    }
    if (app.writableFolder == ".") app.writableFolder = TakeFolder(SDL_GetPrefPath("", "velmark"));
    std::filesystem::create_directories(app.writableFolder);
    return app;
}

}  // namespace

int main(int count, char** arguments) {
    if (std::count(arguments, arguments + count, std::string_view("--help"))) {
        std::fputs(kUsage, stdout);
        return 0;
    }
    try {
        eng::App app(ReadArguments(count, arguments));
        eng::Host::Use(std::make_shared<AccountHost>());
        app.Run();
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n\n%s", error.what(), kUsage);
        return 2;
    }
}
