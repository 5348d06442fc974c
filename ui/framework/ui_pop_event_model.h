// Opens what the queue of pop-ups hands out.
#pragma once

#include "net/base_model.h"

class UIPopEventModel final : public BaseModel {};
