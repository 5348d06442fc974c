#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/selectable.h"

namespace eng {

// A value from 0 to 1 that a finger moves, or a progress bar when it can't be used. Below it lie the optional nodes
// "Fill", which reaches from the left up to the value, and "Handle", which stands there.
class Slider : public Selectable, public DragHandler {
public:
    float Value() const { return m_Value; }
    void SetValue(float value);  // kept within 0 to 1

    Event<float> onChange;

    void OnCreate() override;
    void OnAnimated() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;

private:
    template <class T>
    friend struct ClassMembers;

    void Follow(const PointerEvent& event);
    void Show();

    Widget<Node> m_Fill{this, "Fill", kOptional};
    Widget<Node> m_Handle{this, "Handle", kOptional};
    float m_Value = 0;
};

}  // namespace eng
