// Plays the whole main line as heroine and as hero, and tells how it went, task by task.
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <iostream>

#include "engine/base/log.h"
#include "engine/base/random.h"
#include "tours/journey/newcomer.h"

namespace {

constexpr const char* kJourneyUsage = R"(journey [FOLDER [LUCK]]
  FOLDER  for the pictures; "" saves none
  LUCK    other numbers are other luck in fights and draws (1)
)";

using Journey = void (*)(Tour&);

bool Play(Journey journey, const std::string& shots, int luck) {
    eng::LogToConsole(false);
    Tour tour(1280, 720, shots);
    eng::Random::Shared().Seed(luck);
    for (int i = 1; i < luck; ++i)
        tour.Server().NewId();  // fights draw by their ids
    const auto complaints = tour.Play(journey);
    for (const std::string& complaint : complaints)
        std::cout << "FAILED " << complaint << std::endl;
    return complaints.empty();
}

// The game's static state begins anew in a process of its own.
bool PlayApart(Journey journey, const std::string& shots, int luck) {
    const pid_t child = fork();
    if (child == 0) _exit(Play(journey, shots, luck) ? 0 : 1);
    int status = 0;
    return child > 0 && waitpid(child, &status, 0) == child && status == 0;
}

}  // namespace

int main(int count, char** arguments) {
    const std::string folder = count > 1 ? arguments[1] : "";
    if (folder == "--help") {
        std::cout << kJourneyUsage;
        return 0;
    }
    const int luck = count > 2 ? std::atoi(arguments[2]) : 1;
    const std::pair<std::string, Journey> journeys[] = {
        {"heroine", [](Tour& tour) { tours::Newcomer(tour, "女主角").Play(); }},
        {"hero", [](Tour& tour) { tours::Newcomer(tour, "男主角").Play(); }},
    };
    bool isGood = true;
    for (const auto& [name, journey] : journeys) {
        std::cout << "as " << name << std::endl;
        isGood &= PlayApart(journey, folder.empty() ? "" : folder + "/" + name, luck);
    }
    return isGood ? 0 : 1;
}
