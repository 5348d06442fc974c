// The mini-games.
#pragma once

#include "net/base_model.h"

class MiniGameModel final : public BaseModel {};
