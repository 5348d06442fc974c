// Sweeps.
#pragma once

#include "net/base_model.h"

class PlaySweepModel final : public BaseModel {};
