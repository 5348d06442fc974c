// A tree of branches and leaves, one below the other. Each node has a key. A tap opens a branch and closes the others.
// It stands on the content of a scroll view and grows with its nodes:
//
//     ScrollView List 300x500 + RectMask
//       node Friends wide at=t + UITreeView templateTrunkNode=@Group templateLeafNode=@Friend
//     FriendGroup Group off wide _x60
//     FriendLeaf Friend off wide _x88
//
//     m_Friends->AddNode("", "friend", "好友", false);  // without a parent
//     m_Friends->AddNode("friend", "1001", info, true);
#pragma once

#include <functional>
#include <map>

#include "ui/lists/ui_tree_node.h"

namespace CUI::UI {

class UITreeView : public Component {
public:
    static inline Ref<UITreeView> current;  // the one whose events are running

    Event<> onChange;  // another node was selected
    Event<> onLayout;

    Ref<UITreeNodeRender> templateTrunkNode;
    Ref<UITreeNodeRender> templateLeafNode;
    float vGap = 3;
    bool canSelectedTrunkNode = false;  // branches can be selected, too
    bool isAutoOpenNode = false;        // new branches are open
    bool sprcialChange = false;         // selecting what is selected is reported again

    // An empty parent key means the root. Of two nodes with one key, the key finds the later.
    UITreeNodeRender* AddNode(const std::string& parentKey, const std::string& childKey, const Value& data,
                              bool isLeafNode);
    void DeleteNode(const std::string& key, bool isDeleteCurNode);  // all below it, and itself when asked to
    void UpdateNodeData(const std::string& key, const Value& data);

    using Order = std::function<bool(const Value&, const Value&)>;  // whether the first one stands above
    void SortAllChildNode(const std::string& parentKey, const Order& order);

    void SetNodeOpen(const std::string& key, bool isOpen);
    void SetSelectedNode(const std::string& key);  // an empty key selects none
    void UpdateSelectedNode(UITreeNodeRender* selected);
    UITreeNodeRender* SelectedNode() const { return m_SelectedNode.Get(); }
    Value SelectedData() const { return m_SelectedNode ? m_SelectedNode->GetData() : Value(); }

    UITreeNodeRender* RootNode();
    UITreeNodeRender* GetParentNode(const std::string& key);  // the node of that key itself

    void Invalidate() { m_IsInvalid = true; }  // places the nodes anew at the end of the frame
    void UpdateNow();                          // or at once

    void OnLate() override { UpdateNow(); }

private:
    void OnClickNode(UITreeNodeRender* clicked);
    void Remove(UITreeNodeRender* removed);
    void Open(UITreeNodeRender* branch, bool isOpen);
    void CloseAll(const UITreeNodeRender* below);
    void Layout(const UITreeNodeRender* branch, float& y);
    Node* MakeContainer(Node* parent) const;
    void Fire(Event<>& event);

    std::map<std::string, Ref<UITreeNodeRender>> m_DicNodes;
    Ref<UITreeNodeRender> m_Root;
    Ref<UITreeNodeRender> m_SelectedNode;
    bool m_IsInvalid = true;
};

}  // namespace CUI::UI
