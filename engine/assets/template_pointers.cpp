/*
 * Collects the values that name nodes, components or methods, and turns them into pointers of the
 * tree. AddField and AddWidget just note a wish while lines are read, since the target may not
 * exist yet. Resolve then fills in node, target and method by index and moves the pointers into
 * the tree, so it has to run after the last node and component were added by the reader. Questions
 * about a class are put to a sample component, because the real ones are not made until the tree
 * is built.
 */
#include "engine/assets/template_pointers.h"

#include <cxxabi.h>

#include "engine/base/format.h"
#include "engine/scene/widget.h"

namespace eng {
namespace {

bool PointsSomewhere(const FieldType& type) {
    return type.setObject || type.kind == FieldKind::Event;
}

// "TapButton" for the name that the compiler gave it.
std::string ReadableName(const char* type) {
    // The demangler returns memory from malloc, so it has to go back through free. On failure it
    // returns null, and the raw name is used.
    const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(type, nullptr, nullptr, nullptr),
                                                           &std::free);
    const std::string_view full = name ? name.get() : type;
    // Without a colon rfind gives npos, and npos + 1 is 0, so the whole name stays.
    return std::string(full.substr(full.rfind(':') + 1));
}

Value ReadArgument(const Method& method, std::span<const TextValue> given, const TextValue& value) {
    // A method that takes an argument may be bound without one. It then gets an empty Value.
    if (given.empty()) return {};
    if (given.size() > 1 || method.argument == ArgumentKind::None) {
        value.Fail(Format("{} argument for {}", method.argument == ArgumentKind::None ? "no" : "one", method.name));
    }
    switch (method.argument) {
        case ArgumentKind::Int:
            return static_cast<int32_t>(given[0].AsInteger());
        case ArgumentKind::Float:
            return given[0].AsNumber();
        case ArgumentKind::Bool:
            return given[0].AsBool();
        default:
            return given[0].AsText();
    }
}

}  // namespace

bool TemplatePointers::AddField(size_t component, const Field& field, const TextValue& value) {
    const bool isList = field.type->kind == FieldKind::List;
    const FieldType& type = isList ? *field.type->element : *field.type;
    if (!PointsSomewhere(type)) return false;
    // A later line points a field elsewhere, while events call everything that was bound to them.
    if (type.kind != FieldKind::Event) {
        // Pointers already in the tree came with an inserted fragment, while wishes stem from
        // lines read for this template. Both have to go, or the old target would be set as well.
        std::erase_if(m_Tree.pointers, [&](auto& old) { return old.component == component && old.field == &field; });
        std::erase_if(m_Wishes,
                      [&](auto& old) { return old.pointer.component == component && old.pointer.field == &field; });
    }
    const auto items = value.AsList();
    if (isList) {
        // The list gets its full length now, since the pointers are later written into its items
        // by index.
        const auto list = field.type->make();
        field.type->resize(list.get(), items.size());
        m_Tree.SetField(component, field, list);
    } else if (type.kind != FieldKind::Event && value.form == TextValue::Form::List) {
        value.Fail("one node such as @Panel/Ok");
    }
    for (size_t i = 0; i < items.size(); ++i)
        m_Wishes.push_back({{.component = component, .field = &field, .item = i}, &type, items[i]});
    return true;
}

bool TemplatePointers::AddWidget(size_t component, const std::string& name, const TextValue& value) {
    // The widgets hang together as a chain on the component. The name is kept in the pointer, to
    // find the same widget again on the real component.
    const WidgetBase* widget = WidgetBase::Of(SampleOf(*m_Tree.components[component].type));
    while (widget && widget->Name() != name)
        widget = widget->Next();
    if (widget) m_Wishes.push_back({{.component = component, .widget = name}, nullptr, value});
    return widget;
}

void TemplatePointers::Resolve() {
    for (Wish& wish : m_Wishes) {
        if (wish.type && wish.type->kind == FieldKind::Event) {
            FindMethod(wish);
        } else {
            // FindComponent compares with pointer.node, so the node has to be found first. Widgets
            // and plain node fields keep kNode as their target, which means the node itself.
            wish.pointer.node = FindNode(wish, wish.value.AsPath());
            if (wish.type && wish.type->kind == FieldKind::ComponentRef) FindComponent(wish);
        }
        m_Tree.pointers.push_back(std::move(wish.pointer));
    }
    m_Wishes.clear();
}

size_t TemplatePointers::FindNode(const Wish& wish, std::string_view path) const {
    // The search starts at the node that owns the component, so a name used twice in the template
    // means the one below that node.
    auto found = m_Tree.Find(m_Tree.components[wish.pointer.component].node, path);
    if (!found) found = m_Tree.Find(0, path);
    if (!found) wish.value.Fail("a node of this template");
    return *found;
}

void TemplatePointers::FindComponent(Wish& wish) {
    // The scratch reference is there to be assigned to: setObject returns false for a sample that
    // does not fit the type. The first component of the node that fits is taken.
    const auto scratch = wish.type->make();
    for (size_t i = 0; i < m_Tree.components.size(); ++i) {
        const auto& component = m_Tree.components[i];
        if (component.node != wish.pointer.node || !wish.type->setObject(scratch.get(), SampleOf(*component.type)))
            continue;
        wish.pointer.target = i;
        return;
    }
    wish.value.Fail(Format("a node with {}", ReadableName(wish.type->objectClass)));
}

void TemplatePointers::FindMethod(Wish& wish) {
    const std::string& text = wish.value.text;
    const size_t dot = text.rfind('.');
    // "@Clips.Play" has its last dot at 6, which gives the node "Clips" and the method "Play". The
    // leading @ also means that the dot is at 1 or later, so dot - 1 cannot wrap around. "@.Play"
    // has an empty path and means the root.
    if (!text.starts_with('@') || dot == text.npos) wish.value.Fail("a method such as @Clips.Play(\"open\")");
    wish.pointer.node = FindNode(wish, std::string_view(text).substr(1, dot - 1));
    for (size_t i = 0; i < m_Tree.components.size(); ++i) {
        const auto& component = m_Tree.components[i];
        const Method* method = component.type->FindMethod(text.substr(dot + 1));
        if (component.node != wish.pointer.node || !method) continue;
        wish.pointer.target = i;
        wish.pointer.method = method;
        wish.pointer.argument = ReadArgument(*method, wish.value.items, wish.value);
        return;
    }
    wish.value.Fail("a registered method of that node");
}

// Made without a node and never woken.
Component* TemplatePointers::SampleOf(const ClassInfo& type) {
    // One sample for each class, made when first asked for and owned by the map. Callers just
    // borrow it.
    auto& sample = m_Samples[&type];
    if (!sample) sample.reset(type.create());
    return sample.get();
}

}  // namespace eng
