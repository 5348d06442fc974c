// For tours in which fans come or go.
#pragma once

#include "tours/tour.h"

namespace tours {

// Waits for the pop-up of a change, and closes it once it may be closed.
inline Tour& CloseFansNews(Tour& tour) {
    return tour.Expect("FansAddDelPop").Wait(1.1).Tap("FansAddDelPop/CloseBtn");
}

}  // namespace tours
