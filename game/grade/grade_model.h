// The grade arena.
#pragma once

#include "net/base_model.h"

class GradeModel final : public BaseModel {};
