// The grade arena.
#pragma once

#include "net/base_model.h"

class GradeModel final : public BaseModel {
public:
    void CS_GRADE_CHALLENGE_RESULT();  // how the last promotion contest ended
    bool IsOpenGrade() const;
    void InitGrade() {}  // takes over the player's grade, once per login
    void RefreshRedpoint() {}
    void ReplyRedpoint() {}  // asks whether the next promotion is open
};
