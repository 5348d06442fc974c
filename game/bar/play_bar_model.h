// The midnight bar.
#pragma once

#include "net/base_model.h"

class PlayBarModel final : public BaseModel {};
