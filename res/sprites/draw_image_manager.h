// The atlases that are loaded.
#pragma once

#include "core/singleton_class.h"

class DrawImageManager final : public SingletonClass<DrawImageManager> {
public:
    void ClearAtlas();
};
