/*
 * Measures how far the map is pulled past its ends, and sends an event when a drag ends.
 */
#include "game/story/plot_review_scroll_rect.h"

#include "core/event_constants.h"
#include "core/event_manager.h"

ENG_CLASS(PlotReviewScrollRect, eng::ScrollView)

float PlotReviewScrollRect::Pulled() const {
    constexpr float kWhole = 400;  // units that count as the way of a map that fits
    if (!content) return 0;
    if (Range().x >= 1) return Position().x;
    // An offset of 100 gives 0.25 and thus 1.25, while -100 gives -0.25. At rest it is 0.
    const float pulled = Offset().x / kWhole;
    return pulled > 0 ? 1 + pulled : pulled;
}

void PlotReviewScrollRect::OnDragEnd(eng::PointerEvent& event) {
    ScrollView::OnDragEnd(event);
    EventManager::Send(EventConstants::OnHookModel_ScrollRectOnEndDrag);
}
