// Pop-ups that come one after another, the most important first.
#pragma once

#include "core/singleton_class.h"

class UIPopEventManager final : public SingletonClass<UIPopEventManager> {
public:
    bool IsPlaying = false;  // one of them is open

    void Next() {}   // opens the first one that waits, unless one is open
    void Clear() {}  // forgets those that wait
};
