// Sweeps.
#pragma once

#include <string>

#include "net/base_model.h"

class PlaySweepModel final : public BaseModel {
public:
    bool IsPlaySweep = false;       // the battle of one of its stages is being prepared
    bool IsChatPlaySweeep = false;  // the screen goes straight to its stages when it is shown next

    std::string GetTips() const;  // why sweeps are still closed; empty when they aren't
    void RefreshRedpoint() {}
};
