/*
 * Copies a node with just the components that draw, clip or group. The copy is made beside its
 * source and then moved to the new parent.
 */
#include "engine/ui/picture_copy.h"

#include "engine/scene/copy.h"
#include "engine/ui/canvas.h"
#include "engine/ui/group.h"
#include "engine/ui/input_marks.h"
#include "engine/ui/mask.h"

namespace eng {

static bool IsPartOfPicture(const Component* component) {
    // Asked first, so that marks stay out even if they match a kind below.
    if (As<InputMarks>(component)) return false;  // they steer the keyboard
    return As<Graphic>(component) || As<MeshEffect>(component) || As<RectMask>(component) || As<Group>(component) ||
           As<Canvas>(component);
}

Node* CopyPicture(const Node* source, Node* parent) {
    Node* copy = InstantiateActive(source, source->Parent(), &IsPartOfPicture);
    copy->SetParent(parent);
    return copy;
}

}  // namespace eng
