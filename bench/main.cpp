// How fast everything is, in one table. Parts of the project add their figures here.
#include "engine/programs/bench.h"

int main() {
    const std::vector<eng::Figure> figures = eng::MeasureEngine();
    return eng::PrintFigures(figures) ? 0 : 1;
}
