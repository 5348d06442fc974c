// A step for all tours that open the backpack.
#pragma once

#include "game/items/item_toggle.h"
#include "tours/tour.h"

namespace tours {

// Cells show no names, so the finger looks for the picture as a player would.
inline Tour& ChooseThing(Tour& tour, int id) {
    tour.Expect("Grids");
    for (ItemToggle* cell : tour.Find("Grids")->Below<ItemToggle>())
        cell->node->name = cell->ID == id ? "Wanted" : "BagItem";
    return tour.Tap("Grids/Wanted");
}

}  // namespace tours
