#pragma once

namespace CUI::View {

// The story, chapter by chapter.
struct PlotReviewUI {
    static void OpenAtChapter(int chapter);
};

}  // namespace CUI::View
