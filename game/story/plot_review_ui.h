#pragma once

#include "ui/framework/ui_manager.h"

namespace CUI::View {

// The story, chapter by chapter.
struct PlotReviewUI {
    static void OpenAtChapter(int) { UIManager::Instance().OpenUI("PlotReviewUI"); }
};

}  // namespace CUI::View
