// How fast everything is, in one table. Parts of the project add their figures here.
#include "bench/messages.h"
#include "engine/programs/bench.h"

int main() {
    std::vector<eng::Figure> figures = eng::MeasureEngine();
    for (const eng::Figure& figure : MeasureMessages())
        figures.push_back(figure);
    return eng::PrintFigures(figures) ? 0 : 1;
}
