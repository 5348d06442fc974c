/*
 * Shows and hides a shared part by moving its node between ParentNode and the root for hidden
 * forms, so it is kept for the next use.
 */
#include "ui/chrome/shared_part.h"

#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

ENG_CLASS(SharedPart, SubBaseForms)

namespace CUI::View {

SubBaseForms* SharedPart::Make(const char* name) {
    constexpr bool kFoundByName = true;
    return UIManager::Instance().AddFormsTo(name, UINodesManager::NormalUIRoot(), kFoundByName);
}

void SharedPart::Display() {
    UiTool::SetParent(ParentNode.Get(), node, true);
}

void SharedPart::Hide() {
    UiTool::SetParent(UINodesManager::HideUIRoot(), node, true);
}

}  // namespace CUI::View
