/*
 * Has the subclass build a tree without a parent, which Assembly::Finish then puts in place.
 */
#include "engine/assets/template.h"

#include "engine/scene/world.h"

namespace eng {

Node* Template::Make(Node* parent, bool keepWorld) const {
    Node* root = Build();
    Assembly::Finish(root, parent, keepWorld);
    return root;
}

}  // namespace eng
