/*
 * Lets a random story ask the player yes or no and passes the answer on. Ask stores the handler in
 * a static member, since the component with the buttons belongs to the story and isn't known to
 * the caller. Play later gives that component the story's id, which the handlers receive.
 */
#include "game/stages/lessons/exp_instance_plot_choose.h"

#include "engine/base/random.h"
#include "game/story/plot_manager.h"
#include "game/story/plot_view.h"

ENG_CLASS(ExpInstancePlotChoose, eng::Component)

namespace CUI::View {

void ExpInstancePlotChoose::Ask(const Velmark::Core::Model::IntList& stories, const Callback<int>& confirm) {
    const int story = stories.Get(static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(stories.size()))));
    // Id 0 stands for no story, so the answer counts as yes at once and the stored callback isn't
    // touched.
    if (story == 0) return confirm(0);
    ConfirmCallback = confirm;
    PlotManager::Instance().PlayGuidePlot(story, {});
}

void ExpInstancePlotChoose::OnCreate() {
    m_ConfirmBtn->onClickCustom = Bind<&ExpInstancePlotChoose::Confirm>(this);
    m_CancelBtn->onClickCustom = Bind<&ExpInstancePlotChoose::Cancel>(this);
}

void ExpInstancePlotChoose::Confirm() {
    ConfirmCallback(m_PlotId);
    if (PlotView::Instance) PlotView::Instance->Release();
}

void ExpInstancePlotChoose::Cancel() {
    if (PlotView::Instance) PlotView::Instance->Release();
    CancelCallback(m_PlotId);
}

}  // namespace CUI::View
