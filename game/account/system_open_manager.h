// What opens as the player rises.
#pragma once

#include "net/base_model.h"

class SystemOpenManager final : public BaseModel {};
