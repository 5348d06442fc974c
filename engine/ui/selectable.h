// The base of everything that is tapped: buttons, toggles, input fields. It looks normal, pressed or disabled, and
// hears of fingers also while it can't be used.
#pragma once

#include "engine/anim/tween.h"
#include "engine/input/pointer.h"
#include "engine/ui/graphic.h"
#include "engine/ui/group.h"

namespace eng {

enum class ControlState { Normal, Pressed, Disabled };

// None: the look is left to the subclass.
enum class ControlLook { Color, Sprites, None };

// Shown instead of the target's own picture.
struct ControlSprites {
    std::shared_ptr<Sprite> pressed;
    std::shared_ptr<Sprite> disabled;
};

class Selectable : public Component,
                   public PointerEnterHandler,
                   public PointerExitHandler,
                   public PointerDownHandler,
                   public PointerUpHandler,
                   public SelectHandler,
                   public DeselectHandler,
                   public GroupListener {
public:
    void SetInteractable(bool interactable);

    // Its own flag, and no group above that forbids it. A subclass that adds a condition calls UpdateState when that
    // changes.
    virtual bool IsInteractable() const;

    ControlState State() const;
    void UpdateState() { ShowState(false); }

    Ref<Graphic> target;  // whose look changes; the graphic of the same node unless set
    ControlLook look = ControlLook::Color;
    Color normalColor;
    Color pressedColor{0.78f, 0.78f, 0.78f, 1};
    Color disabledColor{0.78f, 0.78f, 0.78f, 0.5f};
    float fade = 0.1f;  // seconds in real time
    void SetSprites(ControlSprites sprites);

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnAnimated() override { UpdateState(); }
    void OnPointerEnter(PointerEvent& event) override;
    void OnPointerExit(PointerEvent& event) override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnSelect() override {}
    void OnDeselect() override {}
    void OnGroupChanged() override { UpdateState(); }

protected:
    // Changes the look. Called only when the state is another one, and at once when the control is shown.
    virtual void OnStateChange(ControlState state, bool instantly);

private:
    template <class T>
    friend struct ClassMembers;

    void ShowState(bool instantly);
    void TintTo(const Color& color, bool instantly);

    bool m_Interactable = true;
    ControlSprites m_Sprites;
    ControlState m_Shown = ControlState::Normal;
    bool m_Pressed = false;
    Tween m_Fade;
};

}  // namespace eng
