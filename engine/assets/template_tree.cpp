/*
 * Holds a template as lists that refer to each other by index, and makes real nodes from them.
 * AddNode, Insert and SetField grow the plan, Find looks up nodes by path while it is being read.
 * Build then works in three passes: nodes, components with their values, and pointers last, as
 * these may aim at something further down the lists. Parents have to stand before their children
 * throughout.
 */
#include "engine/assets/template_tree.h"

#include "engine/scene/widget.h"
#include "engine/scene/world.h"

namespace eng {

size_t TemplateTree::AddNode(size_t parent) {
    const size_t node = nodes.size();
    nodes.emplace_back().parent = parent;
    // The root is added with itself as parent and must not become its own child, or a walk down
    // the tree would not end.
    if (node != parent) nodes[parent].children.push_back(node);
    return node;
}

void TemplateTree::Insert(size_t node, const TemplateTree& other) {
    const size_t firstComponent = components.size();
    // Maps node indexes of the other tree to those here. Three nodes put into node 4 of a tree of
    // seven give 4, 7, 8.
    std::vector<size_t> twins{node};
    for (size_t i = 1; i < other.nodes.size(); ++i) {
        const NodePlan& source = other.nodes[i];
        twins.push_back(AddNode(twins[source.parent]));
        NodePlan& twin = nodes.back();
        const size_t parent = twin.parent;
        // The copy brings parent and children as indexes of the other tree. The parent is put
        // back, and the children fill up again as AddNode adds them.
        twin = source;
        twin.parent = parent;
        twin.children.clear();
    }
    // The name is left out, so the node keeps its own. Children it already has stay too.
    const NodePlan& root = other.nodes[0];
    nodes[node].active = root.active;
    nodes[node].place = root.place;
    nodes[node].layer = root.layer;
    nodes[node].tag = root.tag;
    for (ComponentPlan component : other.components) {
        component.node = twins[component.node];
        components.push_back(std::move(component));
    }
    for (Pointer pointer : other.pointers) {
        // Components were appended in order, so a fixed shift is enough: with 5 here before,
        // number 2 becomes 7. kNode is no index and must not be shifted.
        pointer.component += firstComponent;
        pointer.node = twins[pointer.node];
        if (pointer.target != kNode) pointer.target += firstComponent;
        pointers.push_back(std::move(pointer));
    }
}

void TemplateTree::SetField(size_t component, const Field& field, std::shared_ptr<const void> value) {
    auto& fields = components[component].fields;
    // At most one value stays per field. Inserted copies share their values with the other tree,
    // so a value is replaced here and not changed in place.
    std::erase_if(fields, [&](const FieldPlan& old) { return old.field == &field; });
    fields.push_back({&field, std::move(value)});
}

std::optional<size_t> TemplateTree::FindChild(size_t from, std::string_view path) const {
    const size_t slash = path.find('/');
    for (const size_t child : nodes[from].children) {
        if (nodes[child].name != path.substr(0, slash)) continue;
        if (slash == path.npos) return child;
        // If the rest of the path is not below this child, a later child of the same name still
        // gets its turn.
        if (const auto found = FindChild(child, path.substr(slash + 1))) return found;
    }
    return {};
}

std::optional<size_t> TemplateTree::Find(size_t from, std::string_view path) const {
    if (path.empty() || path == ".") return 0;
    // Searches level by level, so a direct child wins over a deeper node of the same name. The
    // starting node itself is not matched.
    std::vector<size_t> level{from};
    while (!level.empty()) {
        std::vector<size_t> next;
        for (const size_t node : level) {
            if (const auto found = FindChild(node, path)) return found;
            next.insert(next.end(), nodes[node].children.begin(), nodes[node].children.end());
        }
        level = std::move(next);
    }
    return {};
}

Node* TemplateTree::Build() const {
    std::vector<Node*> made;
    made.reserve(nodes.size());
    for (const NodePlan& plan : nodes) {
        // made is empty just for the root, which gets no parent. For the others the parent has
        // been made already.
        Node* node = Assembly::NewNode(plan.name, made.empty() ? nullptr : made[plan.parent]);
        node->layer = plan.layer;
        node->tag = plan.tag;
        Assembly::SetActiveSelf(node, plan.active);
        plan.place.ApplyTo(node);
        made.push_back(node);
    }
    std::vector<Component*> parts;
    parts.reserve(components.size());
    for (const ComponentPlan& plan : components) {
        Component* component = Assembly::NewComponent(made[plan.node], *plan.type);
        // The value is copied into the component, so the plan can be built from again.
        for (const auto& [field, value] : plan.fields)
            field->type->copy(field->In(component), value.get());
        parts.push_back(component);
    }
    for (const Pointer& pointer : pointers)
        Point(pointer, made, parts);
    return made[0];
}

void TemplateTree::Point(const Pointer& pointer, const std::vector<Node*>& made,
                         const std::vector<Component*>& parts) const {
    Component* component = parts[pointer.component];
    Object* target = made[pointer.node];
    if (pointer.target != kNode) target = parts[pointer.target];
    if (!pointer.field) {
        for (WidgetBase* widget = WidgetBase::Of(component); widget; widget = widget->Next()) {
            if (widget->Name() == pointer.widget) widget->PointAt(made[pointer.node]);
        }
        return;
    }
    const FieldType* type = pointer.field->type;
    void* field = pointer.field->In(component);
    // The list was given its length when the field was read and has been copied into the component
    // by now, so the item exists.
    if (type->kind == FieldKind::List) {
        field = type->at(field, pointer.item);
        type = type->element;
    }
    if (pointer.method) {
        // Calls are appended, so an event runs through them in the order of the pointers.
        static_cast<EventField*>(field)->calls.push_back({Ref<Object>(target), pointer.method, pointer.argument});
    } else {
        type->setObject(field, target);
    }
}

}  // namespace eng
