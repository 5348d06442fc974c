// Plays stories.
#pragma once

#include "core/singleton_class.h"
#include "engine/base/callback.h"

class PlotManager final : public SingletonClass<PlotManager> {
public:
    static inline bool Isplaying = false;

    // One that can't be skipped, and then the call.
    void PlayGuidePlot(int, const eng::Callback<>& endCallback) { endCallback(); }

    void Init() {}
    void Release() {}
};
