// The red dots of the player's cards.
#pragma once

struct RoleRedtipModel {
    static void Refresh() {}
};
