// Star videos.
#pragma once

#include "net/base_model.h"

class StarVideoModel final : public BaseModel {};
