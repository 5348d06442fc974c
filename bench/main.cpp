// How fast everything is, in one table. Parts of the project add their figures here.
#include "bench/battle.h"
#include "bench/forms.h"
#include "bench/hitches.h"
#include "bench/interface.h"
#include "bench/messages.h"
#include "bench/road.h"
#include "bench/services.h"
#include "bench/tables.h"
#include "engine/programs/bench.h"

int main(int count, char** arguments) {
    if (count > 1 && arguments[1] == kWalkRoad) {
        WalkRoad();
        return 0;
    }
    if (count > 1 && arguments[1] == kOnlyBattle) return eng::PrintFigures(MeasureBattle()) ? 0 : 1;
    std::vector<eng::Figure> figures = eng::MeasureEngine();
    for (const auto measure : {&MeasureServices, &MeasureTables, &MeasureMessages, &MeasureInterface, &MeasureForms,
                               &MeasureBattle, &MeasureRoad, &MeasureHitches}) {
        const std::vector<eng::Figure> more = measure();
        figures.insert(figures.end(), more.begin(), more.end());
    }
    return eng::PrintFigures(figures) ? 0 : 1;
}
