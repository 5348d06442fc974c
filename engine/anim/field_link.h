// A value of a node that clips and prepared tweens move by name.
#pragma once

#include <string_view>

#include "engine/anim/animated_value.h"
#include "engine/scene/node.h"

namespace eng {

class FieldLink {
public:
    FieldLink() = default;

    // The node's own x, y, width, height, turn, scale, alpha or active, or a field of the first component that has it.
    FieldLink(Node* node, std::string_view name);

    explicit operator bool() const { return m_Write || m_Field; }  // there is such a value

    // Numbers, colours, vectors and flags; what a name or a text holds reads as 0.
    AnimatedValue Read() const;
    bool Write(const AnimatedValue& value) const;  // true when it changed a component

    // For texts, pictures and the like: copies a content of the field's own type.
    bool SetContent(const void* content) const;

    // The component's field; none for a value of the node itself.
    const Field* ComponentField() const { return m_Field; }
    Component* GetComponent() const { return m_Field ? static_cast<Component*>(m_Target.Get()) : nullptr; }

private:
    void FindAlpha(Node* node);
    void Find(Node* node, std::string_view name);

    Ref<Object> m_Target;
    AnimatedValue (*m_Read)(const Node* node) = nullptr;
    void (*m_Write)(Node* node, const AnimatedValue& value) = nullptr;
    const Field* m_Field = nullptr;
    bool m_OnlyAlpha = false;  // of a colour
};

}  // namespace eng
