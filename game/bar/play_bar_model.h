// The midnight bar.
#pragma once

#include <utility>

#include "core/event_manager.h"
#include "net/base_model.h"

class PlayBarModel final : public BaseModel {
public:
    static constexpr const char* E_IsPlayBarDuring = "E_IsPlayBarDuring";

    bool IsDuring = false;  // it is open at this hour

    void SetIsDuring(bool isDuring) {
        if (std::exchange(IsDuring, isDuring) == isDuring) return;
        EventManager::Send(E_IsPlayBarDuring);
        RefreshRedpoint();
    }
    void RefreshRedpoint() {}
};
