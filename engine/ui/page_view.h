#pragma once

#include "engine/ui/scroll_view.h"

namespace eng {

// A scroll view that comes to rest on whole pages, each as large as the viewport. A short quick move turns one page.
class PageView : public ScrollView {
public:
    PageView() {
        horizontal = true;
        vertical = false;
    }

    int Page() const { return m_Page; }
    int PageCount() const;

    // Counted from 0; stays within the pages that there are.
    void TurnTo(int page);

    Event<int> onPage;  // the page that it turns to

    void OnDragEnd(PointerEvent& event) override;

protected:
    void MoveByNotches(Vec2 notches) override { TurnTo(m_Page + static_cast<int>(Along(notches))); }
    Vec2 RestFrom(Vec2 offset) const override;

private:
    float Along(Vec2 size) const { return horizontal ? size.x : size.y; }

    int m_Page = 0;
};

}  // namespace eng
