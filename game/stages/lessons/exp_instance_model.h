// Lessons.
#pragma once

#include "net/base_model.h"

class ExpInstanceModel final : public BaseModel {
public:
    bool IsExpInstanceStage = false;  // the battle of a lesson is being prepared
    bool IsAuto = false;              // one follows the other by itself
    int CurIndex = 0, AllIndex = 0;   // which of how many
    int HardLevel = 0;

    void CsGetLesson(int) {}  // asks for the next one
};
