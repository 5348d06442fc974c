// Lessons.
#pragma once

#include "net/base_model.h"

class ExpInstanceModel final : public BaseModel {};
