/*
 * Measures how much memory a client holds after playing many tours, and whether it grows when it
 * plays on. MeasureMemory starts the benchmark again as a child, which runs PlayInARow and prints
 * three numbers for it to read. Both readings are taken on the main screen after a rewind, so that
 * they compare the same state.
 */
#include "bench/memory.h"

#include <unistd.h>

#include <cstdio>
#include <fstream>

#include "bench/battle.h"
#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/gfx/drawing.h"
#include "tours/tour.h"
#include "tours/whole_game.h"

double ResidentMegabytes() {
    double all = 0, resident = 0;  // pages
    std::ifstream("/proc/self/statm") >> all >> resident;
    // 51,200 pages of 4096 bytes are 200 MB.
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

namespace {

// Some take the game's screens apart, and one needs a game that has never run.
bool CanPlayInARow(const std::string& tour) {
    return !tour.starts_with("debug.") && tour != "account.FirstStart";
}

int PlayAllTours(Tour& tour) {
    int played = 0;
    for (const auto& [name, steps] : tours::AllTours()) {
        if (!CanPlayInARow(name)) continue;
        ++played;
        tour.Rewind();
        const std::vector<std::string> complaints = tour.Play(steps);
        if (complaints.empty()) continue;
        const std::string reason = complaints[0].substr(0, complaints[0].find('\n'));
        // A tour that fails is still counted and the others go on. The message goes to stderr, as
        // the parent reads its numbers from stdout.
        std::fprintf(stderr, "%s, played in a row: %s\n", name.c_str(), reason.c_str());
    }
    return played;
}

double MegabytesOnMainScreen(Tour& tour) {
    tour.Rewind();
    tour.Begin().Stop("MainUI");
    return ResidentMegabytes();
}

}  // namespace

void PlayInARow() {
    constexpr int kBattles = 100;
    eng::LogToConsole(false);
    Tour tour(1280, 720, "");
    eng::ExpectEveryFrame();
    // The answer is always false, so no tour is left early; the callback is here for its drawing.
    tour.LeaveWhen([] {
        eng::PaintScreen();  // each stop leaves its pictures in the caches
        return false;
    });
    tour.Begin();
    const int played = PlayAllTours(tour);
    const double resident = MegabytesOnMainScreen(tour);
    PlayBattles(kBattles, [&] { tour.Game().Frame(); });
    PlayAllTours(tour);
    PlayAllTours(tour);
    std::printf("%d %f %f\n", played, resident, MegabytesOnMainScreen(tour));
}

std::vector<eng::Figure> MeasureMemory() {
    // The id is that of this process, not of the shell, so the path leads to the benchmark's own
    // executable.
    FILE* process = popen(eng::Format("exec /proc/{}/exe {}", getpid(), kPlayInARow).c_str(), "r");
    if (!process) throw eng::Error("the benchmark can't start itself");
    int played = 0;
    double resident = 0, later = 0;
    const int read = std::fscanf(process, "%d %lf %lf", &played, &resident, &later);
    if (pclose(process) != 0 || read != 3) throw eng::Error("the tours weren't played in a row");
    // Growth is relative: from 250 MB to 260 MB is 4 %.
    return {{eng::Format("resident memory after {} tours, with the server", played), resident, "MB", 300},
            {"  its growth after 100 battles and two more rounds of the tours", 100 * (later / resident - 1), "%", 10}};
}
