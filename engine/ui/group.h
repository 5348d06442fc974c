// Opacity and touches for a node and all below it, multiplied down the tree.
#pragma once

#include "engine/scene/node.h"

namespace eng {

class Group : public Component {
public:
    float alpha = 1;
    bool interactable = true;
    bool takesTouches = true;

    // Of all groups above the node, its own included.
    static float AlphaAt(const Node* node);
    static bool InteractableAt(const Node* node);
};

}  // namespace eng
