/*
 * Links the widgets of a component into a list on that component and binds them together, by
 * looking for nodes below its own. World::Create binds them before OnCreate, unless an earlier use
 * through Count already has. The results stay cached as references until PointAt clears the
 * owner's m_WidgetsBound; the next use then searches again for all of its widgets.
 */
#include "engine/scene/widget.h"

#include <deque>

#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/base/log.h"

namespace eng {

// Each widget goes to the front, so the list runs against the order of declaration; Missing puts
// names in front too and so restores it. The name is kept as a pointer and must outlive the
// widget.
WidgetBase::WidgetBase(Component* owner, const char* name, WidgetNeed need, bool list)
    : m_Owner(owner), m_Name(name), m_Next(owner->m_Widgets), m_Need(need), m_IsList(list) {
    owner->m_Widgets = this;
}

void WidgetBase::PointAt(Node* target) {
    m_Pointed = target;
    m_Targets.clear();
    m_Owner->m_WidgetsBound = false;
}

// Level by level, so that the nearest is found first.
Node* WidgetBase::Search(std::string_view name) const {
    std::deque<Node*> waiting{m_Owner->node};
    while (!waiting.empty()) {
        Node* at = waiting.front();
        waiting.pop_front();
        for (Node* child : at->Children()) {
            // A node of the right name without the wanted object is passed over, but its children
            // are still searched.
            if (child->name == name && Match(child)) return child;
            waiting.push_back(child);
        }
    }
    return nullptr;
}

void WidgetBase::Bind() {
    m_Targets.clear();
    if (!m_IsList) {
        Node* found = m_Pointed ? m_Pointed.Get() : Search(m_Name);
        if (Object* target = found ? Match(found) : nullptr) m_Targets.push_back(target);
        return;
    }
    for (int number = 0;; ++number) {
        Node* found = Search(Format("{}{}", m_Name, number));
        if (found) m_Targets.push_back(Match(found));
        // Number 0 may be absent. With Star1 and Star2 the result has two entries, at 0 and 1;
        // with Star0 and Star2 only Star0 is found.
        if (!found && number > 0) return;
    }
}

void WidgetBase::BindAll(Component* component) {
    if (component->m_WidgetsBound || !component->m_Widgets) return;
    const std::string missing = Missing(component);
    if (!missing.empty()) LogError("{} misses widgets: {}", component->Describe(), missing);
}

std::string WidgetBase::Missing(Component* component) {
    // Set even when something is missing, so a later BindAll doesn't search or log again.
    const bool isBound = std::exchange(component->m_WidgetsBound, true);
    std::string names;
    for (WidgetBase* widget = component->m_Widgets; widget; widget = widget->m_Next) {
        if (!isBound) widget->Bind();
        if (!widget->m_Targets.empty() || widget->Optional()) continue;
        names = names.empty() ? widget->m_Name : std::string(widget->m_Name) + ", " + names;
    }
    return names;
}

std::vector<std::string> WidgetBase::FoundNames() const {
    std::vector<std::string> names;
    for (const Ref<Object>& target : m_Targets) {
        const auto* component = dynamic_cast<const Component*>(target.Get());
        const auto* node = component ? component->node : dynamic_cast<const Node*>(target.Get());
        if (node && !m_Pointed) names.push_back(node->name);
    }
    return names;
}

// A component may be prepared before it is first shown.
size_t WidgetBase::Count() const {
    // While the owner is being constructed it has no node yet, so this gives 0 and leaves the
    // binding for later.
    if (!m_Owner->m_WidgetsBound && m_Owner->node) BindAll(m_Owner);
    return m_Targets.size();
}

Object* WidgetBase::Target(size_t index) const {
    return m_Targets[index].Last();
}

void WidgetBase::RaiseUnbound() const {
    throw Error(Format("{} uses the widget {}, which is missing or gone", m_Owner->Describe(), m_Name));
}

}  // namespace eng
