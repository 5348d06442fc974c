#include "bench/hitches.h"

#include <algorithm>
#include <cstdio>
#include <map>

#include "engine/base/error.h"
#include "engine/base/format.h"

namespace {

constexpr size_t kNamedStops = 10;

using TourNames = std::initializer_list<const char*>;

// The slowest first.
std::vector<eng::Figure> LongestFrames(int width, int height, TourNames names) {
    std::string command = eng::Format("'{}' --frames --size {}x{}", TOURS, width, height);
    for (const char* name : names)
        command += eng::Format(" --only {}", name);
    FILE* tours = popen(command.c_str(), "r");
    if (!tours) throw eng::Error("the tours can't be started");
    std::map<std::string, double> longest;
    for (char line[512]; std::fgets(line, sizeof line, tours);) {
        double taken = 0;
        char stop[256];
        if (std::sscanf(line, "%lf ms before %255[^\n]", &taken, stop) == 2)
            longest[stop] = std::max(longest[stop], taken);
    }
    if (pclose(tours) != 0) std::fprintf(stderr, "tours fail at %d x %d; some stops may be missing\n", width, height);
    if (longest.empty()) throw eng::Error("no tour came to a stop");
    std::vector<eng::Figure> stops;
    for (const auto& [stop, taken] : longest)
        stops.push_back({"  before " + stop, taken, "ms"});
    std::ranges::sort(stops, std::greater(), &eng::Figure::value);
    return stops;
}

void AddHitches(std::vector<eng::Figure>& figures, int width, int height, double most, TourNames names) {
    const std::vector<eng::Figure> stops = LongestFrames(width, height, names);
    figures.push_back(
        {eng::Format("longest frame of {} tours at {} x {}", names.size(), width, height), stops[0].value, "ms", most});
    std::copy_n(stops.begin(), std::min(stops.size(), kNamedStops), std::back_inserter(figures));
}

}  // namespace

// The heaviest of each feature. Drawing every frame of all tours takes too long; `tours --frames` does that.
std::vector<eng::Figure> MeasureHitches() {
    std::vector<eng::Figure> figures;
    AddHitches(
        figures, 1280, 720, 33,
        {"account.FirstStart", "bar.CardMatch", "battle.FirstExhibition", "battle.Ultimates", "cards.Attributes",
         "cards.Promotion", "items.Backpack", "shop.RecruitingCards", "stages.TowerFirstVisit", "story.Opening"});
    AddHitches(figures, 2340, 1080, 0, {"account.FirstStart", "battle.Ultimates", "cards.Attributes"});
    return figures;
}
