// Deep copies of live nodes. References into the copied tree are turned to the copy.
#include "engine/scene/copy.h"

#include <unordered_map>

#include "engine/scene/widget.h"
#include "engine/scene/world.h"

namespace eng {
namespace {

using Twins = std::unordered_map<ObjectId, Object*>;

// An object outside the copied tree has no twin and is returned as it is, so references to it are
// shared by source and copy.
Object* TwinOf(const Twins& twins, Object* object) {
    if (!object) return nullptr;
    const auto found = twins.find(object->Id());
    return found == twins.end() ? object : found->second;
}

// Works on a field that already holds the source's value. Lists are entered only if their elements
// can hold references; a list of lists is left as copied.
void Redirect(const FieldType& type, void* field, const Twins& twins) {
    if (type.getObject) {
        Object* present = type.getObject(field);
        Object* twin = TwinOf(twins, present);
        if (twin != present) type.setObject(field, twin);
    } else if (type.kind == FieldKind::Event) {
        for (MethodCall& call : static_cast<EventField*>(field)->calls)
            call.target = TwinOf(twins, call.target.Last());
    } else if (type.kind == FieldKind::List && (type.element->getObject || type.element->kind == FieldKind::Event)) {
        for (size_t i = 0; i < type.size(field); ++i)
            Redirect(*type.element, type.at(field, i), twins);
    }
}

// Visits the fields of the component's own class first, then those of each base.
template <class F>
void ForEachField(const Component* component, const F& use) {
    for (const ClassInfo* at = &component->Class(); at; at = at->base) {
        for (const Field& field : at->fields)
            use(field);
    }
}

}  // namespace

// Copies in two passes: Copy builds all nodes and components and notes their twins, then
// CopyFields fills them. A field may refer to a node that comes later in the tree, so no reference
// can be redirected before the twins are complete.
class Copier {
public:
    explicit Copier(bool (*isWanted)(const Component*) = nullptr) : m_IsWanted(isWanted) {}

    Node* Make(const Node* source, Node* parent, bool keepWorld) {
        // The copy is built without a parent; only Finish, after the fields are filled, is given
        // the real one.
        Node* copy = Copy(source, nullptr);
        CopyFields();
        Assembly::Finish(copy, parent, keepWorld);
        return copy;
    }

private:
    Node* Copy(const Node* source, Node* parent) {
        Node* copy = Assembly::NewNode(source->name, parent);
        copy->CopyValuesOf(*source);
        m_Twins[source->Id()] = copy;
        for (const Component* component : source->Components()) {
            // A component left out gets no twin, so copied references to it still lead to the
            // original.
            if (m_IsWanted && !m_IsWanted(component)) continue;
            Component* twin = Assembly::NewComponent(copy, component->Class());
            Assembly::CopyEnabled(twin, component);
            m_Twins[component->Id()] = twin;
            m_Pairs.emplace_back(component, twin);
        }
        for (const Node* child : source->Children()) {
            // Only a filtered copy drops inactive children, with all below them. The root is
            // copied even when it is inactive itself.
            if (!m_IsWanted || child->ActiveSelf()) Copy(child, copy);
        }
        return copy;
    }

    void CopyFields() {
        for (const auto& [source, twin] : m_Pairs) {
            ForEachField(source, [&](const Field& field) {
                // The plain copy must come first: it overwrites the whole field, and Redirect then
                // replaces what still points into the source tree.
                field.type->copy(field.In(twin), field.In(source));
                Redirect(*field.type, field.In(twin), m_Twins);
            });
            CopyWidgets(source, twin);
        }
    }

    // Both have the same members in the same order.
    void CopyWidgets(const Component* source, Component* twin) {
        WidgetBase* to = WidgetBase::Of(twin);
        for (WidgetBase* from = WidgetBase::Of(source); from; from = from->Next(), to = to->Next()) {
            // A widget that points at nothing in the source is left untouched in the twin.
            if (from->PointedAt()) to->PointAt(static_cast<Node*>(TwinOf(m_Twins, from->PointedAt())));
        }
    }

    bool (*m_IsWanted)(const Component*);  // none: everything
    Twins m_Twins;
    std::vector<std::pair<const Component*, Component*>> m_Pairs;
};

// Takes the node's plain values only. Name, parent, children and components are the business of
// Copier::Copy, so a new value member of Node must be added here to survive a copy.
void Node::CopyValuesOf(const Node& source) {
    tag = source.tag;
    layer = source.layer;
    arrangesChildren = source.arrangesChildren;
    m_ActiveSelf = source.m_ActiveSelf;
    m_HasRect = source.m_HasRect;
    m_Position = source.m_Position;
    m_Rotation = source.m_Rotation;
    m_Scale = source.m_Scale;
    m_AnchorMin = source.m_AnchorMin;
    m_AnchorMax = source.m_AnchorMax;
    m_Pivot = source.m_Pivot;
    m_Anchored = source.m_Anchored;
    m_SizeDelta = source.m_SizeDelta;
    m_Size = source.m_Size;
}

Node* Instantiate(const Node* source, Node* parent, bool keepWorld) {
    return source ? Copier().Make(source, parent, keepWorld) : nullptr;
}

Node* InstantiateActive(const Node* source, Node* parent, bool (*isWanted)(const Component*)) {
    return Copier(isWanted).Make(source, parent, false);
}

}  // namespace eng
