// Parts of a canvas that show only what lies inside them.
#pragma once

#include "engine/scene/node.h"

namespace eng {

// Clips all below it to its rectangle, particles and touches included. Nested ones intersect.
class RectMask : public Component {
public:
    virtual bool HidesGraphic() const { return false; }
};

// The same with a graphic on the same node, which it can hide.
class Mask : public RectMask {
public:
    bool showGraphic = true;

    bool HidesGraphic() const override { return !showGraphic; }
};

}  // namespace eng
