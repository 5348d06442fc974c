/*
 * The common part of all interactions: it keeps the row and the end callback, and splits the row's
 * lists. An answer pushes its story and then ends the interaction, while Release drops it
 * silently. The row is held by pointer and must outlive the play.
 */
#include "game/story/interaction.h"

#include "config/rows/story.h"
#include "core/texts.h"
#include "game/story/plot_tool.h"
#include "game/story/plot_view.h"

ENG_CLASS(Interaction, UIBaseBehaviour)

namespace CUI::View {

void Interaction::Play(const Row& row, Callback<> endCall) {
    IsPlaying = true;
    m_endCall = std::move(endCall);
    m_Data = &row;
}

std::vector<int> Interaction::Stories() const {
    std::vector<int> stories;
    for (const std::string& text : PlotTool::Split(m_Data->PlotId, ';')) {
        const auto id = ParseNumber<int>(TrimBlanks(text));
        // One bad entry voids the list: "101;x;103" gives no stories, not two.
        if (!id) return {};
        stories.push_back(*id);
    }
    return stories;
}

std::vector<std::string> Interaction::Labels() const {
    return PlotTool::Split(m_Data->SelectionContent, ';');
}

void Interaction::Push(int plotId) {
    // Only the first answer counts.
    if (!std::exchange(IsPlaying, false)) return;
    if (PlotView::Instance) PlotView::Instance->PushPlotPlay(plotId, m_Data->GobackPlotId);
    EndCall();
}

void Interaction::EndCall() {
    IsPlaying = false;
    // Emptied before the call, because the callback may release this very object.
    std::exchange(m_endCall, {})();
}

void Interaction::Release() {
    IsPlaying = false;
    m_endCall = nullptr;
    Destroy(node);
}

}  // namespace CUI::View
