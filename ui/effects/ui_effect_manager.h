// Effects on the interface.
#pragma once

#include "core/singleton_class.h"

class UIEffectManager final : public SingletonClass<UIEffectManager> {
public:
    void Init() {}
};
