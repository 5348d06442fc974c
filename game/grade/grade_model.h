// The grade arena.
#pragma once

#include "net/base_model.h"

class GradeModel final : public BaseModel {
public:
    void CS_GRADE_CHALLENGE_RESULT();  // how the last promotion contest ended
};
