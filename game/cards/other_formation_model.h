// The idols of other players.
#pragma once

#include "net/base_model.h"

class OtherFormationModel final : public BaseModel {};
