// Pop-ups that come one after another, the most important first.
#pragma once

#include "core/singleton_class.h"

class UIPopEventManager final : public SingletonClass<UIPopEventManager> {
public:
    void Clear() {}  // forgets those that wait
};
