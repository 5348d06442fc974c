// The midnight bar.
#pragma once

#include "net/base_model.h"

class PlayBarModel final : public BaseModel {
public:
    bool IsDuring = false;  // it is open at this hour

    void RefreshRedpoint() {}
};
