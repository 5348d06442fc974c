#pragma once

#include "engine/scene/node.h"

namespace eng {

// Like Instantiate, but without the inactive nodes below it, and with the wanted components only.
Node* InstantiateActive(const Node* source, Node* parent, bool (*isWanted)(const Component*));

}  // namespace eng
