// Plays stories.
#pragma once

#include "core/singleton_class.h"

class PlotManager final : public SingletonClass<PlotManager> {
public:
    static inline bool Isplaying = false;

    void Init() {}
    void Release() {}
};
