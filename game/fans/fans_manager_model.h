// The player's fans.
#pragma once

#include "net/base_model.h"

class FansManagerModel final : public BaseModel {};
