// Gigs.
#pragma once

#include "net/base_model.h"

class IconInstanceModel final : public BaseModel {};
