/*
 * Passes a node's datum, open state and selection on to the scene nodes that show them. SetData
 * and SetIsOpen call the base first, which stores the value, so GetData() and IsOpen() hold even
 * where a label or mark is missing.
 */
#include "ui/lists/ui_tree_node.h"

ENG_CLASS(UIItemRender, eng::Button)
ENG_CLASS(UITreeNodeRender, UIItemRender)
ENG_CLASS(UITreeNodeLeafRender, UITreeNodeRender, FIELD(selectObj), FIELD(label))
ENG_CLASS(UITreeNodeTrunkRender, UITreeNodeLeafRender, FIELD(openTips), FIELD(closeTips))

namespace CUI::UI {

void UITreeNodeLeafRender::SetData(const Value& value) {
    UITreeNodeRender::SetData(value);
    if (label) label->SetText(value.Text());
}

void UITreeNodeLeafRender::SetSelected(bool isSelected) {
    if (selectObj) selectObj->SetActive(isSelected);
}

void UITreeNodeTrunkRender::SetIsOpen(bool isOpen) {
    UITreeNodeRender::SetIsOpen(isOpen);
    if (openTips) openTips->SetActive(isOpen);
    if (closeTips) closeTips->SetActive(!isOpen);
}

}  // namespace CUI::UI
