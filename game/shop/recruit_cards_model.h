// Recruiting.
#pragma once

#include "net/base_model.h"

class RecruitCardsModel final : public BaseModel {
public:
    void RefreshRedpoint() {}
    bool IsRecruitCard() const { return false; }  // its form presents new cards itself
};
