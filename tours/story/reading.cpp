#include "tours/story/reading.h"

#include "game/story/plot_view.h"

namespace tours {

static Tour& ReadOn(Tour& tour, const std::string& what, const std::function<bool()>& isThere) {
    constexpr int kMostTaps = 200;
    for (int taps = 0; taps < kMostTaps; ++taps) {
        tour.Wait(0.2);
        if (isThere()) break;
        if (tour.CanTap("PlotNotebook/Bg")) {
            tour.Touch("PlotNotebook/Bg");
        } else if (tour.CanTap("MaskBtn")) {
            tour.Touch("MaskBtn");
        }
    }
    return tour.Await(what, isThere, 1).Wait(0.4);  // or the next tap would be a double one
}

Tour& ReadUntil(Tour& tour, const Target& target) {
    return ReadOn(tour, "the story to come that far", [&] { return tour.Shows(target); });
}

Tour& ReadUntilLine(Tour& tour, const std::string& words) {
    return ReadOn(tour, words,
                  [&] { return tour.Shows("Next") && tour.TextOf("dialogTxt").find(words) != std::string::npos; });
}

Tour& ReadStory(Tour& tour) {
    tour.Expect("MaskBtn");
    const auto story = PlotView::Instance;
    return ReadOn(tour, "the end of the story", [&] { return !story; });
}

}  // namespace tours
