// Plays the steps of stories in their form. A step goes through
//
//     music → transition → background, roles, effect and line side by side
//           → its widget → notebook → the feature's handler → interaction → the player's tap, if it had a line
//
// Any of these may end the story, push another one or release the form before it returns.
#pragma once

#include <memory>
#include <vector>

#include "core/parallel_call.h"
#include "game/story/plot_data.h"
#include "game/story/plot_event.h"

namespace CUI::View {
class PlotView;
}

class PlotPlayController {
public:
    explicit PlotPlayController(CUI::View::PlotView& view) : plotView(view) {}

    void BindEventHandler(IPlotEvent* handler) { eventHandler = handler; }
    void PlayNew(std::unique_ptr<PlotData> data, eng::Callback<> cb);  // the callback ends the chain
    void PlotPause();

    void ClickPlay(bool isSkip);  // goes on when the step waits; else isSkip completes it
    void JumpTo(int gotoId);

    void Clear();      // the stage
    void ClearData();  // all stories; none goes on

private:
    using Stage = void (PlotPlayController::*)();

    void PlayPart(int gotoId = 0);
    void PlayStep();
    void OnTransition(bool isend);
    void PlayScene();
    void Skip();

    void StepEnd();
    void PlayExtend();
    void NoteBook();
    void PlayEvent();
    void PlayInteraction();
    void PartEnd();
    eng::Callback<> WaitFor(Stage next);

    void End();
    PlotData* StoryAfter(const PlotData& ended) const;
    void PlotResume(PlotData& data);

    bool IsDialog() const;

    CUI::View::PlotView& plotView;
    eng::Ref<IPlotEvent> eventHandler;
    eng::Ref<IPlotExtend> m_Extend;
    eng::Callback<> m_endCallBack;

    std::vector<std::unique_ptr<PlotData>> Datas;  // in the order of their starts
    PlotData* Data = nullptr;                      // the one that plays
    const PlotData::Step* m_stepConfData = nullptr;

    eng::Lifetime m_Step;  // what reports after its step is over isn't heard
    ParallelCall<> m_ParalCall;
    bool IsClickPlay = true;
    bool m_IsSceneDue = false;  // the step waits for a transition
    bool isStepEnd = true;      // what runs side by side is through
    bool isPartEnd = true;      // all is through
};
