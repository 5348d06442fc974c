#pragma once

#include "engine/base/callback.h"

namespace eng {
class Node;
}

// Tells one other when the size of its rectangle has changed, mostly a text its background.
struct IDimensionChanged {
    eng::Callback<const eng::Node*> OnDimensionChanged;
};
