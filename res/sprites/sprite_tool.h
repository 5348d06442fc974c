// Pictures by the numbers of tables. None when there is no such picture; the log says why.
#pragma once

#include <memory>

#include "engine/gfx/sprite.h"

class SpriteTool {
public:
    static std::shared_ptr<eng::Sprite> GetSpriteByCfg(int cfgid);  // a row of IconsCfg
    static std::shared_ptr<eng::Sprite> GetItemMiniIcon(int id);    // of an item or a currency
};
