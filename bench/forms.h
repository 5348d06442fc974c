#pragma once

#include <vector>

#include "engine/programs/figures.h"

// Opening a form and moving a long list in it.
std::vector<eng::Figure> MeasureForms();
