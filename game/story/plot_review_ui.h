#pragma once

namespace CUI::View {

// The story, chapter by chapter.
struct PlotReviewUI {
    static void TaskSelectToChapter(int chapter);  // opens it there; chapters count from 1
};

}  // namespace CUI::View
