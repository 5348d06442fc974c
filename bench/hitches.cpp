/*
 * Finds the stops of the tours that are preceded by the longest frames. The tours run as another
 * program, whose printed lines AddStops parses into a list that stays sorted with the slowest
 * first. AddHitches starts with rough times for all tours and replaces them, tour by tour, with
 * exact ones where they matter for the result.
 */
#include "bench/hitches.h"

#include <algorithm>
#include <cstdio>
#include <set>

#include "engine/base/error.h"
#include "engine/base/format.h"

namespace {

constexpr size_t kNamedStops = 10, kMostReplays = 15;

struct TimedStop {
    std::string tour, name;
    double longestFrame = 0;
};

void AddStops(std::vector<TimedStop>& stops, const std::string& options) {
    FILE* tours = popen(eng::Format("'{}' {}", TOURS, options).c_str(), "r");
    if (!tours) throw eng::Error("the tours can't be started");
    for (char line[512]; std::fgets(line, sizeof line, tours);) {
        double taken = 0;
        char tour[128], stop[128];
        // A line such as "41.5 ms before guild.Join/the list" gives 41.5, "guild.Join" and "the
        // list"; other lines match fewer than three fields and are skipped. The widths of 127
        // leave room for the final zero.
        if (std::sscanf(line, "%lf ms before %127[^/]/%127[^\n]", &taken, tour, stop) == 3)
            stops.push_back({tour, stop, taken});
    }
    if (pclose(tours) != 0) std::fprintf(stderr, "tours %s fails; some stops may be missing\n", options.c_str());
    if (stops.empty()) throw eng::Error("no tour came to a stop");
    std::ranges::sort(stops, std::greater(), &TimedStop::longestFrame);
}

// All tours are timed roughly. Those with the slowest stops are then played alone and with every frame drawn, until
// the stops that are named have all been timed in that way.
void AddHitches(std::vector<eng::Figure>& figures, const char* size, double most) {
    std::vector<TimedStop> stops;
    AddStops(stops, eng::Format("--rough-frames --size {}", size));
    // All tours log in alike. Those that are played again tell how long that takes.
    std::erase_if(stops, [](const TimedStop& stop) { return stop.name == "the login"; });
    std::set<std::string> replayed;
    const auto isRough = [&](const TimedStop& stop) { return !replayed.contains(stop.tour); };
    // Computed anew at each call, since erasing and adding stops would leave an older span
    // dangling.
    const auto named = [&] { return std::span(stops).first(std::min(stops.size(), kNamedStops)); };
    while (replayed.size() < kMostReplays && std::ranges::any_of(named(), isRough)) {
        // Stops are sorted, so this is the slowest rough one and lies among the named. The name is
        // copied because its stop is erased below.
        const std::string tour = std::ranges::find_if(stops, isRough)->tour;
        replayed.insert(tour);
        // All rough times of the tour go, or its stops would be listed twice.
        std::erase_if(stops, [&](const TimedStop& stop) { return stop.tour == tour; });
        AddStops(stops, eng::Format("--frames --size {} --only {}", size, tour));
    }
    figures.push_back({eng::Format("longest frame before {} stops of all tours at {}", stops.size(), size),
                       stops[0].longestFrame, "ms", most});
    for (const TimedStop& stop : named()) {
        figures.push_back({eng::Format("  {}/{}{}", stop.tour, stop.name, isRough(stop) ? ", roughly" : ""),
                           stop.longestFrame, "ms"});
    }
}

}  // namespace

std::vector<eng::Figure> MeasureHitches() {
    std::vector<eng::Figure> figures;
    AddHitches(figures, "1280x720", 33);
    AddHitches(figures, "2340x1080", 66);
    return figures;
}
