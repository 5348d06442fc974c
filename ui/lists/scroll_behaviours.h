// Small parts for scroll views and what lies in them.
#pragma once

#include <optional>

#include "engine/ui/scroll_view.h"
#include "ui/framework/names.h"

namespace CUI::UI {

// Items ask it, so that a finger that scrolls doesn't also click:
//
//     if (m_List && m_List->IsDraging()) return;
class ScrollClickRect : public ScrollView {
public:
    bool IsDraging() const { return Dragging(); }
};

// Marks the items of a scroll view in templates.
class ScrollRectItem : public Component {};

// On the content of a chat: glides to the newest line. The content hangs at the top of its view (at=t).
class ScrollMove : public Component {
public:
    float Height = 0;         // of the view
    bool IsAutoMove = false;  // whenever the content grows or shrinks
    Callback<> OnStopMove;    // it has arrived

    void OnContentSizeChange() { m_IsChanged = true; }
    bool IslerpMove() const { return m_Target.has_value(); }

    void OnRect() override;
    void OnLate() override;

private:
    bool m_IsChanged = false;
    std::optional<Vec2> m_Target;
};

enum class ScrollDirection { Horizontal, Vertical };

// An item that is largest in the focus of the view and shrinks to 60 % one place away from it.
class ScrollScale : public Component {
public:
    Ref<Node> scaleNode;
    ScrollDirection scrollDir = ScrollDirection::Horizontal;
    Vec2 offSet;         // moves the focus
    int32_t Index = -1;  // its place in the list, that among its siblings unless set

    float ScaleFormula() const;

    void OnCreate() override;
    void OnLate() override;

private:
    Ref<ScrollView> m_ScrollRect;
    std::optional<Vec2> m_OldPos;
};

}  // namespace CUI::UI
