// The player's items and equipment.
#pragma once

#include "net/base_model.h"

class BackpackModel final : public BaseModel {};
