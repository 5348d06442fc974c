// Partners, their visits and commissions.
#pragma once

#include "net/base_model.h"

class PartnerModel final : public BaseModel {
public:
    int CacheVisitEvent = 0;  // a visit that waits for the main screen

    void Clear() override { CacheVisitEvent = 0; }
};
