/*
 * Keeps nodes in a tree, finds them by key and lays them out in one column. Changes to the nodes
 * or to what is open only mark the layout as invalid, and UpdateNow() then places everything in
 * one pass. A click first opens or closes a branch and then tries to select it. Events run through
 * Fire(), so that handlers can find their tree in current.
 */
#include "ui/lists/ui_tree_view.h"

#include <algorithm>

#include "ui/framework/ui_tool.h"
#include "ui/lists/row_place.h"

ENG_CLASS(UITreeView, eng::Component, FIELD(onChange), FIELD(onLayout), FIELD(templateTrunkNode),
          FIELD(templateLeafNode), FIELD(vGap), FIELD(canSelectedTrunkNode), FIELD(isAutoOpenNode),
          FIELD(sprcialChange))

namespace CUI::UI {

// As wide as the tree, so that nodes can be.
Node* UITreeView::MakeContainer(Node* parent) const {
    Node* container = Node::Create("Container", parent);
    container->SetAnchors({0, 1}, {1, 1});
    container->SetPivot({0.5f, 1});
    container->SetSizeDelta({});
    container->SetAnchoredPosition({});
    container->layer = node->layer;
    return container;
}

// Made on first use. The root is its own container, is always open and isn't in m_DicNodes, so no
// key finds it.
UITreeNodeRender* UITreeView::RootNode() {
    if (m_Root) return m_Root.Get();
    m_Root = MakeContainer(node)->Add<UITreeNodeRender>();
    m_Root->node->name = "RootNode";
    m_Root->childContainer = m_Root->node;
    m_Root->SetIsOpen(true);
    return m_Root.Get();
}

UITreeNodeRender* UITreeView::GetParentNode(const std::string& key) {
    const auto found = m_DicNodes.find(key);
    return found == m_DicNodes.end() ? nullptr : found->second.Get();
}

UITreeNodeRender* UITreeView::AddNode(const std::string& parentKey, const std::string& childKey, const Value& data,
                                      bool isLeafNode) {
    UITreeNodeRender* parent = parentKey.empty() ? RootNode() : GetParentNode(parentKey);
    if (!parent) throw Error(node->Path() + " has no node " + parentKey);
    const UITreeNodeRender* model = isLeafNode ? templateLeafNode.Get() : templateTrunkNode.Get();
    auto* added = UiTool::AddChild(parent->childContainer.Get(), model->node, true)->Get<UITreeNodeRender>();
    added->isLeaf = isLeafNode;
    added->key = childKey;
    added->parent = parent;
    added->depth = parent->depth + 1;
    // The container hangs on the tree, not on the branch. Positions at every depth are thus
    // measured from the same upper edge, and Layout() can use one running y.
    if (!isLeafNode) added->childContainer = MakeContainer(node);
    added->SetIsOpen(!isLeafNode && isAutoOpenNode);
    added->onClick.Add(Callback<>(this, [=, this] { OnClickNode(added); }));
    parent->childNodes.push_back(added);
    m_DicNodes[childKey] = added;
    added->SetSelected(false);
    // Key, parent and depth are set by now, so an override of SetData can read them.
    added->SetData(data);
    Invalidate();
    return added;
}

void UITreeView::UpdateNodeData(const std::string& key, const Value& data) {
    if (UITreeNodeRender* updated = GetParentNode(key)) updated->SetData(data);
}

void UITreeView::SortAllChildNode(const std::string& parentKey, const Order& order) {
    UITreeNodeRender* parent = parentKey.empty() ? RootNode() : GetParentNode(parentKey);
    if (!parent) return;
    // Equal nodes keep their order. Only childNodes is sorted; the places follow with the next
    // layout.
    std::ranges::stable_sort(parent->childNodes,
                             [&](const auto& a, const auto& b) { return order(a->GetData(), b->GetData()); });
    Invalidate();
}

void UITreeView::OnClickNode(UITreeNodeRender* clicked) {
    // Done before selecting, so onChange already finds the new open state.
    if (!clicked->isLeaf) Open(clicked, !clicked->IsOpen());
    UpdateSelectedNode(clicked);
}

void UITreeView::SetSelectedNode(const std::string& key) {
    UITreeNodeRender* selected = GetParentNode(key);
    // An unknown key leaves the selection as it is.
    if (selected || key.empty()) UpdateSelectedNode(selected);
}

void UITreeView::UpdateSelectedNode(UITreeNodeRender* selected) {
    // A branch that can't be selected leaves the earlier selection in place.
    if (selected && !selected->isLeaf && !canSelectedTrunkNode) return;
    if (selected && selected == m_SelectedNode.Get() && !sprcialChange) return;
    if (m_SelectedNode) m_SelectedNode->SetSelected(false);
    m_SelectedNode = selected;
    // Selecting none clears the mark without firing onChange.
    if (!selected) return;
    selected->SetSelected(true);
    Fire(onChange);
}

void UITreeView::CloseAll(const UITreeNodeRender* below) {
    for (const Ref<UITreeNodeRender>& child : below->childNodes) {
        if (child->isLeaf) continue;
        child->SetIsOpen(false);
        CloseAll(child.Get());
    }
}

void UITreeView::SetNodeOpen(const std::string& key, bool isOpen) {
    if (UITreeNodeRender* branch = GetParentNode(key)) Open(branch, isOpen);
}

void UITreeView::Open(UITreeNodeRender* branch, bool isOpen) {
    // Closes the given branch, too. The caller worked out isOpen before this, so a second tap
    // leaves the branch closed.
    CloseAll(RootNode());
    // A branch without children stays closed, whatever was asked.
    if (branch != m_Root.Get() && !branch->isLeaf) branch->SetIsOpen(isOpen && !branch->childNodes.empty());
    Invalidate();
}

void UITreeView::DeleteNode(const std::string& key, bool isDeleteCurNode) {
    UITreeNodeRender* deleted = GetParentNode(key);
    if (!deleted) return;
    // Held by itself, because the node may be destroyed before its parent is needed below.
    const Ref<UITreeNodeRender> parent = deleted->parent;
    // Remove() takes the child out of childNodes, so the front is a new one each time and an
    // iterator would not survive.
    while (!deleted->childNodes.empty())
        Remove(deleted->childNodes.front().Get());
    isDeleteCurNode ? Remove(deleted) : Open(deleted, false);
    if (parent->childNodes.empty()) Open(parent.Get(), false);
    Invalidate();
}

// Several nodes may share a key, so it is only forgotten when it means this one.
void UITreeView::Remove(UITreeNodeRender* removed) {
    while (!removed->childNodes.empty())
        Remove(removed->childNodes.front().Get());
    if (m_SelectedNode == removed) m_SelectedNode = nullptr;
    if (GetParentNode(removed->key) == removed) m_DicNodes.erase(removed->key);
    std::erase(removed->parent->childNodes, removed);
    // The container isn't a child of the removed node, so it has to be destroyed separately.
    if (removed->childContainer) DestroyNow(removed->childContainer.Get());
    DestroyNow(removed->node);
}

void UITreeView::UpdateNow() {
    // An inactive tree keeps its mark and is laid out once it is active again.
    if (!m_IsInvalid || !ActiveAndEnabled()) return;
    m_IsInvalid = false;
    float y = 0;
    Layout(RootNode(), y);
    Fire(onLayout);
}

// Only the first node stands at the upper edge; all others keep one gap more from it.
void UITreeView::Layout(const UITreeNodeRender* branch, float& y) {
    branch->childContainer->SetActive(branch->IsOpen());
    if (!branch->IsOpen()) return;
    for (const Ref<UITreeNodeRender>& child : branch->childNodes) {
        const bool isFirst = branch == m_Root.Get() && child == branch->childNodes.front();
        // y is 0 or less and falls from node to node. With a gap of 3, a first node 60 high stands
        // at 0 and leaves y at -63; a second one 88 high stands at -66, which makes the tree 154
        // high.
        const float top = isFirst ? y : y - vGap;
        const float height = child->node->Height();
        PlaceRow(child->node, top);
        node->SetHeight(height - top);
        y -= vGap + height;
        if (!child->isLeaf) Layout(child.Get(), y);
    }
}

void UITreeView::Fire(Event<>& event) {
    if (event.Empty()) return;
    // The earlier value is put back afterwards, so a handler that sets off another tree's event
    // finds its own tree again.
    const auto before = std::exchange(current, this);
    event();
    current = before;
}

}  // namespace CUI::UI
