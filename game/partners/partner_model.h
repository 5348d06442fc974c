// Partners, their visits and commissions.
#pragma once

#include "net/base_model.h"

class PartnerModel final : public BaseModel {};
