#pragma once

namespace eng {

class Node;

// The node arranges its children, and something about them changed: it is laid out again in this frame.
void MarkLayout(Node* node);

}  // namespace eng
