#pragma once

#include "config/row.h"
#include "engine/scene/widget.h"
#include "game/story/plot_event.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// Yes or no, shown by a step of a course's story. Either answer ends the story.
class ExpInstancePlotChoose final : public Component, public IPlotEvent {
public:
    static inline Callback<int> ConfirmCallback, CancelCallback;  // get the story's id

    // Plays one of these stories, whose yes does that. Without any there is nothing to ask.
    static void Ask(const Velmark::Core::Model::IntList& stories, const Callback<int>& confirm);

    void Play(int plotid, int, Callback<>) override { m_PlotId = plotid; }

private:
    Widget<CustomButton> m_ConfirmBtn{this, "ChooseBtn1"};
    Widget<CustomButton> m_CancelBtn{this, "ChooseBtn2"};

    void OnCreate() override;

    void Confirm();
    void Cancel();

    int m_PlotId = 0;
};

}  // namespace CUI::View
