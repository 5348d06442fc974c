// Finds things below a node by name, for names that come from tables or are put together. Forms and items name their
// widgets as members instead; see engine/scene/widget.h.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/scene/node.h"
#include "ui/framework/names.h"

namespace CUI::View {

class WidgetData {
public:
    // Of several nodes of one name the last one counts. Where names are to be unique, a second one is an error and the
    // first one counts.
    explicit WidgetData(Node* root, bool unique = false);

    Node* FindTransform(std::string_view name) const;

    template <class T>
    T* FindComponent(std::string_view name) const {
        const Node* found = FindTransform(name);
        return found ? found->Get<T>() : nullptr;
    }

    // Looks it up unless that was done before. Says so when there is none.
    template <class T>
    bool TryGetCompRef(std::string_view name, Ref<T>& component) const {
        if (!component) component = FindComponent<T>(name);
        if (!component) LogMissing(name);
        return static_cast<bool>(component);
    }

    void Release() { m_Nodes.clear(); }
    void Print() const;

private:
    void Add(Node* node, bool unique);
    static void LogMissing(std::string_view name);

    std::map<std::string, Ref<Node>, std::less<>> m_Nodes;
};

}  // namespace CUI::View
