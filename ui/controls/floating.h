#pragma once

#include "ui/framework/names.h"

namespace eng {
class Node;
}

namespace CUI::UI {

// For what opens over its form, such as a keypad or a list to choose from: draws it above everything else in the form.
void Float(Node* node);

// Turns it to the other side of its parent when it would reach beyond the screen.
void TurnOntoScreen(Node* node);

}  // namespace CUI::UI
