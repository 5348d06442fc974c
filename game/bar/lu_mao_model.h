// The cat.
#pragma once

#include "net/base_model.h"

class LuMaoModel final : public BaseModel {};
