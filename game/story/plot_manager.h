// Plays stories.
#pragma once

#include "core/singleton_class.h"

class PlotManager final : public SingletonClass<PlotManager> {
public:
    void Init() {}
    void Release() {}
};
