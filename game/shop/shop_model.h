// The shops and their goods.
#pragma once

#include "net/base_model.h"

class ShopModel final : public BaseModel {};
