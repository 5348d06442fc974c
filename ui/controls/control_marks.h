// What templates lay on buttons and toggles.
#pragma once

#include "ui/framework/names.h"

class UI_RedTip;
namespace eng {
class Node;
}

namespace CUI::UI {

UI_RedTip* RedTipOf(const Node* control);  // on its child "Redpoint"; says so when there is none
Node* LockNodeOf(const Node* control);     // its child "locknode"; none for most

}  // namespace CUI::UI
