// The mini-games.
#pragma once

#include <vector>

#include "engine/base/callback.h"
#include "net/base_model.h"

class MiniGameModel final : public BaseModel {
public:
    using MiniGameEndAction = eng::Callback<const std::vector<int>&>;

    // Ends at once, with a middling score and the full one.
    void StartAMiniGame(int, int, const MiniGameEndAction& endAction, const MiniGameEndAction&, int) {
        endAction({60, 100});
    }
};
