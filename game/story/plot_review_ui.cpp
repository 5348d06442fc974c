#include "game/story/plot_review_ui.h"

#include "core/data_access.h"
#include "game/mainscreen/on_hook_model.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"

namespace CUI::View {

// As long as the story can't be watched, its next part counts as seen: the main-line tasks ask for it.
void PlotReviewUI::TaskSelectToChapter(int chapter) {
    if (UIManager::Instance().OpenUI(UIConst::PlotReviewUI)) return;
    OnHookModel& model = *DataAccess::onHookModel;
    for (const auto* part : model.GetPartPlotByPartID(chapter)) {
        if (model.CompleteInTask(part->TaskID) && !model.ServerDataListHas(part->Id))
            return model.CsFinishPlotReview(part->Id, 0);
    }
}

}  // namespace CUI::View
