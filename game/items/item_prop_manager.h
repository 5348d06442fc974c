// What the player owns, equipment aside. Currencies are items, too: their ids are those of ItemsCfg.
#pragma once

#include <memory>

#include "core/singleton_class.h"

class ItemInfoBase;

class ItemPropManager final : public SingletonClass<ItemPropManager> {
public:
    static constexpr const char* Event_OnUpdateCurrency = "Event_OnUpdateCurrency";  // argument: its id

    int GetCurrencyCount(int) const { return 0; }
    std::shared_ptr<ItemInfoBase> GetCurrencyItem(int) const { return nullptr; }
};
