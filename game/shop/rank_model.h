// The rankings.
#pragma once

#include "net/base_model.h"

class RankModel final : public BaseModel {};
