#pragma once

namespace eng {

class Node;

// What a part of a screen shows now, as new nodes at the same place below another parent. Nothing of what it does comes
// along: no controls, layouts, listeners, routines or tweens.
Node* CopyPicture(const Node* source, Node* parent);

}  // namespace eng
