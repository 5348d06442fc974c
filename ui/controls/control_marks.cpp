/*
 * Finds the red dot and the lock of a control by the names of its children; callers must expect
 * null from both.
 */
#include "ui/controls/control_marks.h"

#include "core/log.h"
#include "engine/scene/node.h"
#include "ui/reddot/ui_red_tip.h"

namespace CUI::UI {

UI_RedTip* RedTipOf(const Node* control) {
    Node* redpoint = control->Find("Redpoint");
    if (redpoint) return redpoint->GetOrAdd<UI_RedTip>();
    Log::Error("未绑定红点:{0}", control->name);
    return nullptr;
}

Node* LockNodeOf(const Node* control) {
    return control->Find("locknode");
}

}  // namespace CUI::UI
