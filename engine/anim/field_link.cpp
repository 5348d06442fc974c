/*
 * Finds a value by name, then reads and writes it as up to four numbers. The constructor tries the
 * node's own values before the fields of its components. A node value is reached through a pair of
 * functions, a field through its description and kind. Read and Write fetch the target anew on
 * each call and do nothing once it is gone, so a link may outlast what it moves.
 */
#include "engine/anim/field_link.h"

#include <cmath>
#include <iterator>

#include "engine/ui/group.h"

namespace eng {
namespace {

struct NodeValue {
    std::string_view name;
    AnimatedValue (*read)(const Node* node);
    void (*write)(Node* node, const AnimatedValue& value);
};

// Nodes with a rect are placed from their anchors, others by their local position. Reading and
// writing must choose alike, or a value read and written back would move the node.
Vec2 PlaceOf(const Node* node) {
    return node->HasRect() ? node->AnchoredPosition() : node->LocalPosition().Xy();
}

void SetPlace(Node* node, Vec2 place) {
    if (node->HasRect()) return node->SetAnchoredPosition(place);
    node->SetLocalPosition(Vec3(place, node->LocalPosition().z));
}

// The names here win over component fields of the same name. Writing x or y reads the other axis
// afresh, so two links can move both axes of one node without undoing each other.
constexpr NodeValue kNodeValues[] = {
    {"x", [](const Node* n) -> AnimatedValue { return PlaceOf(n).x; },
     [](Node* n, const AnimatedValue& v) {
         SetPlace(n, {v, PlaceOf(n).y});
     }},
    {"y", [](const Node* n) -> AnimatedValue { return PlaceOf(n).y; },
     [](Node* n, const AnimatedValue& v) {
         SetPlace(n, {PlaceOf(n).x, v});
     }},
    {"z", [](const Node* n) -> AnimatedValue { return n->LocalPosition().z; },
     [](Node* n, const AnimatedValue& v) { n->SetLocalPosition(Vec3(n->LocalPosition().Xy(), v)); }},
    {"z", [](const Node* n) -> AnimatedValue { return n->LocalPosition().z; },
     [](Node* n, const AnimatedValue& v) { n->SetLocalPosition(Vec3(n->LocalPosition().Xy(), v)); }},
    {"width", [](const Node* n) -> AnimatedValue { return n->Width(); },
     [](Node* n, const AnimatedValue& v) { n->SetWidth(v); }},
    {"height", [](const Node* n) -> AnimatedValue { return n->Height(); },
     [](Node* n, const AnimatedValue& v) { n->SetHeight(v); }},
    {"turn", [](const Node* n) -> AnimatedValue { return n->LocalAngles().z; },
     [](Node* n, const AnimatedValue& v) {
         const Vec3 angles = n->LocalAngles();
         n->SetLocalAngles({angles.x, angles.y, v});
     }},
    {"scale", [](const Node* n) -> AnimatedValue { return n->LocalScale(); },
     [](Node* n, const AnimatedValue& v) { n->SetLocalScale(Vec3(Vec2(v), n->LocalScale().z)); }},
    {"active", [](const Node* n) -> AnimatedValue { return n->ActiveSelf() ? 1.f : 0.f; },
     [](Node* n, const AnimatedValue& v) { n->SetActive(v > 0.5f); }},
};

// Hands over the content of a field that holds numbers.
template <class F>
void Visit(FieldKind kind, void* field, const F& use) {
    // clang-format off
    switch (kind) {
        // The kind decides the cast, so it must be the kind of the very field that is passed.
        // Other kinds never reach the function: they read as the empty value, and a write leaves
        // them alone.
        case FieldKind::Bool:  return use(*static_cast<bool*>(field));
        case FieldKind::Int:
        case FieldKind::Enum:  return use(*static_cast<int32_t*>(field));
        case FieldKind::Int64: return use(*static_cast<int64_t*>(field));
        case FieldKind::Float: return use(*static_cast<float*>(field));
        case FieldKind::Color: return use(*static_cast<Color*>(field));
        case FieldKind::Vec2:  return use(*static_cast<Vec2*>(field));
        case FieldKind::Vec3:  return use(*static_cast<Vec3*>(field));
        default: return;
    }
    // clang-format on
}

AnimatedValue NumbersOf(FieldKind kind, void* field) {
    AnimatedValue value;
    Visit(kind, field, [&value](const auto& content) {
        if constexpr (std::is_arithmetic_v<std::remove_cvref_t<decltype(content)>>) {
            value = static_cast<float>(content);
        } else {
            value = content;
        }
    });
    return value;
}

void SetNumbers(FieldKind kind, void* field, const AnimatedValue& value) {
    Visit(kind, field, [&value](auto& content) {
        using T = std::remove_cvref_t<decltype(content)>;
        if constexpr (std::is_integral_v<T>) {
            // Whole numbers and flags are rounded, halves away from zero: 2.5 becomes 3, and a
            // flag is on from 0.5.
            content = static_cast<T>(std::llround(value[0]));
        } else {
            content = value;
        }
    });
}

}  // namespace

FieldLink::FieldLink(Node* node, std::string_view name) {
    const auto own = std::find_if(std::begin(kNodeValues), std::end(kNodeValues),
                                  [name](const NodeValue& value) { return value.name == name; });
    if (own != std::end(kNodeValues)) {
        m_Target = node;
        m_Read = own->read;
        m_Write = own->write;
    } else {
        Find(node, name);
        // Comes last, so a component with an alpha of its own is used as it is.
        if (!m_Field && name == "alpha") FindAlpha(node);
    }
}

// Takes the first component in the node's order that has the field. If none has it, m_Field ends
// up null and the link tests false.
void FieldLink::Find(Node* node, std::string_view name) {
    for (Component* component : node->Components()) {
        m_Field = component->Class().FindField(name);
        if (!m_Field) continue;
        m_Target = component;
        return;
    }
}

// On a canvas a node and all below it fade together, on a stage each picture for itself.
void FieldLink::FindAlpha(Node* node) {
    if (node->HasRect()) {
        // Making the link changes the node here: it gains a Group, whose alpha is then linked.
        node->Add<Group>();
        return Find(node, "alpha");
    }
    Find(node, "color");
    // A field named color may hold something else, which has no alpha to move.
    if (m_Field && m_Field->type->kind != FieldKind::Color) m_Field = nullptr;
    m_OnlyAlpha = m_Field;
}

AnimatedValue FieldLink::Read() const {
    const Object* target = m_Target.Get();
    if (!target) return {};
    if (m_Read) return m_Read(static_cast<const Node*>(target));
    const AnimatedValue value = NumbersOf(m_Field->type->kind, m_Field->In(GetComponent()));
    return m_OnlyAlpha ? AnimatedValue(value[3]) : value;
}

bool FieldLink::Write(const AnimatedValue& value) const {
    Object* target = m_Target.Get();
    if (!target) return false;
    if (m_Write) {
        m_Write(static_cast<Node*>(target), value);
        // False here means that no component changed, not that the write failed. Callers use the
        // answer to decide whether a component must be told.
        return false;
    }
    const FieldKind kind = m_Field->type->kind;
    void* field = m_Field->In(GetComponent());
    const AnimatedValue before = NumbersOf(kind, field);
    // For alpha alone, the other three numbers of the colour are put back as they were.
    SetNumbers(kind, field, m_OnlyAlpha ? AnimatedValue(before[0], before[1], before[2], value) : value);
    // Compares what the field holds after rounding: writing 3.2 to a whole number that is 3
    // changes nothing and returns false.
    return NumbersOf(kind, field) != before;
}

// Copies through the field's type without any check, so the content must be of that same type.
// Returns true even if the content was equal, and false for a node's own value or a target that is
// gone.
bool FieldLink::SetContent(const void* content) const {
    Component* component = GetComponent();
    if (component) m_Field->type->copy(m_Field->In(component), content);
    return component;
}

}  // namespace eng
