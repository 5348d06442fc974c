/*
 * Walks the tree below a node once, when constructed, and keeps its nodes in a map by name, from
 * which all later look-ups are answered. Nodes that are added or renamed afterwards aren't
 * entered.
 */
#include "ui/framework/widget_data.h"

#include "core/log.h"

namespace CUI::View {

WidgetData::WidgetData(Node* root, bool unique) {
    // The root goes in first, so a node below it with the same name counts as a second one.
    m_Nodes.emplace(root->name, root);
    Add(root, unique);
}

void WidgetData::Add(Node* node, bool unique) {
    for (Node* child : node->Children()) {
        // emplace leaves an existing entry alone, which is why the later node has to be written
        // over it by hand.
        const auto [entry, isNew] = m_Nodes.emplace(child->name, child);
        if (!isNew && unique) Log::Error("{0}", child->name);
        if (!isNew && !unique) entry->second = child;
        Add(child, unique);
    }
}

Node* WidgetData::FindTransform(std::string_view name) const {
    const auto found = m_Nodes.find(name);
    return found == m_Nodes.end() ? nullptr : found->second.Get();
}

void WidgetData::Print() const {
    for (const auto& [name, node] : m_Nodes)
        Log::Error("Key:{0}---Value:{1}", name, node ? node->Path() : "");
}

void WidgetData::LogMissing(std::string_view name) {
    Log::Error("未找到组件引用{0}", name);
}

}  // namespace CUI::View
