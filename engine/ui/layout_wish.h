// How large nodes want to be, as groups read it. For the engine's own use.
#pragma once

#include "engine/ui/layout.h"

namespace eng {

struct LayoutWish {
    float least = 0;
    float preferred = 0;
    float flexible = 0;
    bool given = false;  // nobody said more than that the group decides
};

LayoutWish WishOf(const Node* child, Axis axis);

// What a LayoutItem or else the content of the node says, as measured last. 0 when neither does.
float PreferredSize(const Node* node, Axis axis);

}  // namespace eng
