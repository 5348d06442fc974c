// A tree of nodes with components and values that can be made any number of times: a form, an item, an effect, a scene.
// docs/templates.md tells how to write one.
#pragma once

#include "engine/assets/asset.h"

namespace eng {

class Node;

class Template : public Asset {
public:
    // Below the parent, or among the roots. What is active wakes up inside the call; forms are inactive, so that they
    // can be named, placed and prepared before.
    Node* Make(Node* parent = nullptr, bool keepWorld = false) const;

protected:
    // The tree without a parent, put together with Assembly.
    virtual Node* Build() const = 0;
};

}  // namespace eng
