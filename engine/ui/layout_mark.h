#pragma once

namespace eng {

class Node;

// Something about the node or its children changed that groups look at: they are laid out again in this frame.
void MarkLayout(Node* node);

}  // namespace eng
