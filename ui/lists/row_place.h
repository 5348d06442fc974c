#pragma once

#include "engine/scene/node.h"

namespace CUI::UI {

// Hangs it that far from the upper edge of its parent, y being 0 or less.
inline void PlaceRow(Node* row, float y) {
    row->SetAnchors({row->AnchorMin().x, 1}, {row->AnchorMax().x, 1});
    row->SetPivot({row->Pivot().x, 1});
    row->SetAnchoredPosition({0, y});
}

}  // namespace CUI::UI
