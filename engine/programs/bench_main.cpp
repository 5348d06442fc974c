/*
 * Prints the engine's figures and exits with 1 when a binding limit is missed.
 */
#include "engine/programs/bench.h"

int main() {
    return eng::PrintFigures(eng::MeasureEngine()) ? 0 : 1;
}
