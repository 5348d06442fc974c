// The player's idols.
#pragma once

#include "net/base_model.h"

class RolesModel final : public BaseModel {};
