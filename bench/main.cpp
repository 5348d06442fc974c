// How fast everything is, in one table. Parts of the project add their figures here. `benchmark lists memory` measures
// only those.
#include <algorithm>
#include <cstdio>

#include "bench/battle.h"
#include "bench/forms.h"
#include "bench/hitches.h"
#include "bench/interface.h"
#include "bench/lists.h"
#include "bench/memory.h"
#include "bench/messages.h"
#include "bench/road.h"
#include "bench/services.h"
#include "bench/tables.h"
#include "engine/programs/bench.h"

namespace {

// Ties a name on the command line to the function that yields its figures.
struct Measurement {
    std::string_view name;
    std::vector<eng::Figure> (*measure)();
};

// Measurements run and print in this order, whatever the order of the arguments: "memory lists"
// still measures lists first. Names have to be string literals, since the usage message prints
// them up to their final zero.
constexpr Measurement kMeasurements[] = {
    {"engine", eng::MeasureEngine}, {"services", MeasureServices},   {"tables", MeasureTables},
    {"messages", MeasureMessages},  {"interface", MeasureInterface}, {"forms", MeasureForms},
    {"battle", MeasureBattle},      {"lists", MeasureLists},         {"road", MeasureRoad},
    {"memory", MeasureMemory},      {"hitches", MeasureHitches},
};

bool IsMeasurement(std::string_view name) {
    return std::ranges::count(kMeasurements, name, &Measurement::name) > 0;
}

}  // namespace

int main(int count, char** arguments) {
    const std::vector<std::string_view> chosen(arguments + 1, arguments + count);
    // These two are how the benchmark calls itself in a second process. They print bare numbers
    // for the parent to read, so no table may follow.
    if (count == 2 && (chosen[0] == kWalkRoad || chosen[0] == kPlayInARow)) {
        chosen[0] == kWalkRoad ? WalkRoad() : PlayInARow();
        return 0;
    }
    // Without arguments this holds, and everything is measured below. One unknown name stops the
    // program with 2 before anything is run.
    if (!std::ranges::all_of(chosen, IsMeasurement)) {
        std::fprintf(stderr, "benchmark");
        for (const Measurement& known : kMeasurements)
            std::fprintf(stderr, " [%s]", known.name.data());
        std::fprintf(stderr, "\n");
        return 2;
    }
    std::vector<eng::Figure> figures;
    for (const auto& [name, measure] : kMeasurements) {
        if (chosen.empty() || std::ranges::count(chosen, name)) std::ranges::move(measure(), back_inserter(figures));
    }
    // The exit code is 1 if PrintFigures answers false.
    return eng::PrintFigures(figures) ? 0 : 1;
}
