// Opacity and touches for a node and all below it, multiplied down the tree.
#pragma once

#include "engine/scene/node.h"

namespace eng {

class Group : public Component {
public:
    float alpha = 1;  // of the graphics of a canvas; figures of a stage keep theirs
    bool takesTouches = true;

    void SetInteractable(bool interactable);

    // Of all groups above the node, its own included.
    static float AlphaAt(const Node* node);
    static bool InteractableAt(const Node* node);

    void OnEnable() override { Tell(); }
    void OnDisable() override { Tell(); }
    void OnAnimated() override { Tell(); }

private:
    template <class T>
    friend struct ClassMembers;

    void Tell();

    bool m_Interactable = true;
};

// A component below a group that looks different when the group forbids to use it.
struct GroupListener {
    virtual void OnGroupChanged() = 0;
};

}  // namespace eng
