// The red dots: which are on, and who shows them.
#pragma once

#include "core/singleton_class.h"

class RedTipManager final : public SingletonClass<RedTipManager> {
public:
    void Init() {}
    void Clear() {}
};
