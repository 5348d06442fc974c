// The climbing tower.
#pragma once

#include "net/base_model.h"

class PlayClimbModel final : public BaseModel {};
