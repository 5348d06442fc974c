// Gigs.
#pragma once

#include "net/base_model.h"

class IconInstanceModel final : public BaseModel {
public:
    bool IsIconInstance = false;  // the battle of an interview is being prepared
};
