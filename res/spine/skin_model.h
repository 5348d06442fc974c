// Skins of figures.
#pragma once

#include "net/base_model.h"

class SkinModel final : public BaseModel {};
