// Plays the tours, each in a process of its own: the game's static state begins anew, and a crash ends only one.
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <thread>

#include "engine/base/error.h"
#include "engine/base/log.h"
#include "tours/folders.h"
#include "tours/sight.h"
#include "tours/tour.h"
#include "tours/whole_game.h"

namespace {

constexpr const char* kToursUsage = R"(tours [OPTION...]
  --only NAME      a feature (guild) or one tour (guild.Hall); may be repeated
  --shots FOLDER   saves a picture at each stop, in a folder per feature
  --size 1024x768  only this screen; else 1280x720, and without --shots also 1600x720 and 1024x768
  --jobs NUMBER    how many play at the same time
  --frames         draws every frame and tells the longest one before each stop; one tour plays at a time
  --rough-frames   the same to find the slow ones quickly: four play at a time, and quiet frames aren't finished
  --way NAME       on a bad line or against another server: order, order-late, order-login, slow, impatient, loss,
                   loss-now, forget, lost-answer, lost-request; see docs/tours.md
  --texts FOLDER   writes all that is shown at each stop into a file per tour, to compare two ways
  --log            shows the game's log
  --list           only names the tours
  --unreached      only names the forms at which no tour stopped when it was last played
)";

using tours::AllTours;
using tours::Unopened;
using Size = std::pair<int, int>;

struct Wishes {
    std::vector<std::string> only;
    std::string shots;
    std::vector<Size> sizes;
    tours::ServerWay way;
    std::string texts;
    int jobs = static_cast<int>(std::thread::hardware_concurrency());
    bool frames = false;
    bool roughly = false;
    bool log = false;
    bool list = false;
    bool unreached = false;
};

std::string FeatureOf(const std::string& tour) {
    return tour.substr(0, tour.find('.'));
}

// Holds the forms at which the tour stopped.
std::filesystem::path RecordOf(const std::string& tour) {
    return std::filesystem::path(kBuiltData).parent_path() / "tours" / "reached" / tour;
}

Wishes ReadWishes(int count, char** arguments) {
    Wishes wishes;
    for (int i = 1; i < count; ++i) {
        const std::string option = arguments[i];
        const auto value = [&] { return ++i < count ? arguments[i] : throw eng::Error(option + " needs a value"); };
        if (option == "--only") {
            wishes.only.push_back(value());
        } else if (option == "--shots") {
            wishes.shots = value();
        } else if (option == "--size") {
            auto& [width, height] = wishes.sizes.emplace_back();
            if (std::sscanf(value(), "%5dx%5d", &width, &height) != 2 || width < 1 || height < 1)
                throw eng::Error("that is no size");
        } else if (option == "--frames" || option == "--rough-frames") {
            wishes.frames = true;
            wishes.roughly = option == "--rough-frames";
            wishes.jobs = wishes.roughly ? 4 : 1;
        } else if (option == "--way") {
            wishes.way = tours::ServerWay::Read(value());
        } else if (option == "--texts") {
            std::filesystem::create_directories(wishes.texts = value());
        } else if (option == "--jobs") {
            wishes.jobs = std::atoi(value());
        } else if (option == "--log" || option == "--list" || option == "--unreached") {
            (option == "--log" ? wishes.log : option == "--list" ? wishes.list : wishes.unreached) = true;
        } else {
            throw eng::Error(option + " is unknown");
        }
    }
    if (wishes.sizes.empty() && wishes.shots.empty()) wishes.sizes = {{1280, 720}, {1600, 720}, {1024, 768}};
    if (wishes.sizes.empty()) wishes.sizes = {{1280, 720}};
    return wishes;
}

std::set<std::string> Chosen(const Wishes& wishes) {
    std::set<std::string> names;
    for (const auto& [name, steps] : AllTours())
        names.insert(name);
    if (wishes.only.empty()) return names;
    std::set<std::string> chosen;
    for (const std::string& only : wishes.only) {
        const auto matches = [&](const std::string& name) { return name == only || FeatureOf(name) == only; };
        if (std::ranges::none_of(names, matches)) throw eng::Error("there is no tour " + only);
        std::ranges::copy_if(names, std::inserter(chosen, chosen.end()), matches);
    }
    return chosen;
}

std::string Title(const std::string& name, Size size) {
    return eng::Format("{} at {}x{}", name, size.first, size.second);
}

bool PlayHere(const std::string& name, Size size, const Wishes& wishes) {
    constexpr unsigned kHangs = 240;  // seconds
    alarm(kHangs);
    const bool isFirstSize = size == wishes.sizes.front();
    const std::string sized = isFirstSize ? "" : eng::Format("/{}x{}", size.first, size.second);
    Tour tour(size.first, size.second, wishes.shots.empty() ? "" : wishes.shots + sized + "/" + FeatureOf(name));
    if (wishes.frames) tour.TimeFrames(name, wishes.roughly);
    tour.Take(wishes.way);
    if (!wishes.texts.empty()) tour.WriteSightTo(wishes.texts + "/" + name);
    std::string report;
    for (const std::string& complaint : tour.Play(AllTours().at(name)))
        report += "  " + complaint + "\n";
    if (!report.empty()) std::cout << Title(name, size) + " FAILED\n" + report << std::flush;
    if (isFirstSize && wishes.way.name.empty()) {
        std::filesystem::create_directories(RecordOf(name).parent_path());
        std::ofstream record(RecordOf(name));
        for (const std::string& form : tour.ReachedForms())
            record << form << '\n';
    }
    return report.empty();
}

// Answers how many failed. The other sizes wait for the first one, or they would all tell the same.
size_t PlayAll(std::set<std::string> names, const Wishes& wishes) {
    std::set<std::string> failed;
    for (const Size& size : wishes.sizes) {
        std::map<pid_t, std::string> playing;
        const auto awaitOne = [&] {
            int status = 0;
            const std::string name = playing.extract(wait(&status)).mapped();
            if (WIFSIGNALED(status))
                std::cout << Title(name, size) << " FAILED: " << strsignal(WTERMSIG(status)) << std::endl;
            if (status != 0) failed.insert(name);
        };
        for (const std::string& name : names) {
            if (std::ssize(playing) >= std::max(wishes.jobs, 1)) awaitOne();
            const pid_t child = fork();
            if (child < 0) throw eng::Error("no process for " + name);
            if (child == 0) std::exit(PlayHere(name, size, wishes) ? 0 : 1);
            playing[child] = name;
        }
        while (!playing.empty())
            awaitOne();
        if (size == wishes.sizes.front()) std::erase_if(names, [&](const auto& name) { return failed.contains(name); });
    }
    return failed.size();
}

bool AllFormsAreReached() {
    const WholeGame game(1280, 720);
    std::set<std::string> forms = sight::AllForms();
    for (const auto& [name, steps] : AllTours()) {
        std::ifstream record(RecordOf(name));
        for (std::string form; record >> form;)
            forms.erase(form);
    }
    std::erase_if(forms, [](const std::string& form) { return Unopened().contains(form); });
    for (const std::string& form : forms)
        std::cout << "no tour stops at " << form << '\n';
    return forms.empty();
}

bool Fulfil(const Wishes& wishes) {
    eng::LogToConsole(wishes.log);
    if (wishes.unreached) return AllFormsAreReached();
    const std::set<std::string> names = Chosen(wishes);
    if (wishes.list) {
        for (const std::string& name : names)
            std::cout << name << '\n';
        return true;
    }
    const bool isOneRun = names.size() == 1 && wishes.sizes.size() == 1;  // where a debugger finds it
    const size_t failed = isOneRun ? !PlayHere(*names.begin(), wishes.sizes[0], wishes) : PlayAll(names, wishes);
    std::cout << names.size() - failed << " of " << names.size() << " tours passed" << std::endl;
    const bool isWhole = wishes.only.empty() && wishes.way.name.empty();
    return failed == 0 && (!isWhole || AllFormsAreReached());
}

}  // namespace

int main(int count, char** arguments) {
    if (std::count(arguments, arguments + count, std::string_view("--help"))) {
        std::cout << kToursUsage;
        return 0;
    }
    try {
        return Fulfil(ReadWishes(count, arguments)) ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n\n" << kToursUsage;
        return 2;
    }
}
