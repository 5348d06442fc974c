/*
 * Makes a scroll view rest on whole pages. TurnTo only changes the page and tells onPage; the
 * movement follows in the base, which heads for what RestFrom answers.
 */
#include "engine/ui/page_view.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/layout.h"

ENG_CLASS(eng::PageView, eng::ScrollView, FIELD(onPage), METHOD(TurnTo))

namespace eng {
namespace {
constexpr float kQuick = 300;  // units per second
}

int PageView::PageCount() const {
    const float length = Along(ViewSize());
    // The 0.01 forgives rounding: a range of 2.005 view lengths gives 3 pages, not 4.
    return length > 0 ? 1 + static_cast<int>(std::ceil(Along(Range()) / length - 0.01f)) : 1;
}

void PageView::TurnTo(int page) {
    if (content) LayoutNow(content.Get());
    page = std::clamp(page, 0, PageCount() - 1);
    if (page == m_Page) return;
    m_Page = page;
    onPage(page);
}

void PageView::OnDragEnd(PointerEvent& event) {
    // Read first, since the base clears it. It is false for a drag that an outer view took.
    const bool wasDragged = Dragging();
    ScrollView::OnDragEnd(event);
    if (!wasDragged) return;
    const float speed = Along(Speed());
    const float length = std::max(Along(ViewSize()), 1.f);
    const int nearest = static_cast<int>(std::lround(Along(Offset()) / length));
    const bool turned = nearest != m_Page;
    // A quick move from page 1 that ends nearest to 1 goes on to 2 or 0. If it already ends
    // nearest to 2, it stays at 2.
    TurnTo(std::abs(speed) < kQuick || turned ? nearest : m_Page + (speed > 0 ? 1 : -1));
}

Vec2 PageView::RestFrom(Vec2 offset) const {
    const Vec2 rest = ScrollView::RestFrom(offset);
    const Vec2 range = Range();
    const float page = static_cast<float>(m_Page);
    return horizontal ? Vec2{std::min(page * ViewSize().x, range.x), rest.y}
                      : Vec2{rest.x, std::min(page * ViewSize().y, range.y)};
}

}  // namespace eng
