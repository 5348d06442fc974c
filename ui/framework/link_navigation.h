// Where links in texts and tables lead.
#pragma once

#include "core/singleton_class.h"

class LinkNavigation final : public SingletonClass<LinkNavigation> {
public:
    void Init() {}
};
