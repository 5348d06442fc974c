#pragma once

#include <vector>

#include "engine/programs/figures.h"

// Messages from the server: through socket, frames, parser and queue to their handler.
std::vector<eng::Figure> MeasureMessages();
