// Star videos.
#pragma once

#include <functional>
#include <vector>

#include "net/base_model.h"
#include "proto/messages_fwd.h"

class StarVideoModel final : public BaseModel {
public:
    bool isStarVideoStage = false;  // the battle of an event is being prepared

    // The player's own ones, or those of them that the filter takes.
    std::vector<Velmark::AVWorkInfo> GetAVList(
        const std::function<bool(const Velmark::AVWorkInfo&)>& filter = nullptr) const;

    void StatusChgStoreInfo() {}  // shows those that the player got meanwhile
};
