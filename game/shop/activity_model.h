// Activities and daily tasks.
#pragma once

#include "net/base_model.h"

class ActivityModel final : public BaseModel {
public:
    void RefreshOnlineRedpoint() {}
    void RefreshSignRedpoint() {}
};
