// The talent contest.
#pragma once

#include "net/base_model.h"

class AllianceBattleModel final : public BaseModel {};
