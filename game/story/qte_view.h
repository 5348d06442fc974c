// One button against time, or a choice between several.
#pragma once

#include "core/timer_heap.h"
#include "engine/scene/widget.h"
#include "game/story/interaction.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_button_group.h"

namespace CUI::View {

// An interaction with two faces, of which SetUI shows one: m_BtnGroup for a choice, or m_qteBtn,
// with m_timer driving m_CountDownNum.
class QTEView final : public Interaction {
    Widget<CustomButtonGroup> m_BtnGroup{this, "selection"};
    Widget<CustomButton> m_qteBtn{this, "qteBtn"};
    Widget<TextBase> m_CountDownNum{this, "CountDownNum"};

    void Play(const Row& row, Callback<> endCall) override;
    void Release() override;

    void SetUI(int type);
    void BindBtnGroupData(const std::vector<int>& stories, const std::vector<std::string>& labels);
    void OnClickBtn(CustomButton* button);
    void BeginCountDown(int lateStory, int quickStory);
    void OnSecond(int lateStory);

    Timer m_timer;
    // Seconds left; one more than the row's Timeout until the first tick.
    int m_Count = 0;
    // Set by the first tap on a choice and not set back, so a view takes one choice in its life.
    bool m_HasChosen = false;
};

}  // namespace CUI::View
