// Holds the map of a chapter, and announces when a finger lets go of it.
#pragma once

#include "engine/ui/scroll_view.h"

class PlotReviewScrollRect final : public eng::ScrollView {
public:
    // From 0 at the left end to 1 at the right, and beyond while it is pulled; also for a map that fits the screen.
    float Pulled() const;

    void OnDragEnd(eng::PointerEvent& event) override;
};
