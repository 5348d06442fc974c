/*
 * Lets the player decide which story follows, by a group of buttons or by a single button against
 * a countdown. SetUI picks the form from the row's type, and either way the chosen story goes to
 * Push. The first two stories have fixed roles in the countdown: the first is for running out of
 * time, the second for a tap in time.
 */
#include "game/story/qte_view.h"

#include "config/rows/story.h"
#include "core/log.h"
#include "engine/anim/tween.h"

ENG_CLASS(QTEView, Interaction)

namespace CUI::View {

void QTEView::Play(const Row& row, Callback<> endCall) {
    // The base gets the callback first, because SetUI may end the interaction at once.
    Interaction::Play(row, std::move(endCall));
    SetUI(row.Type);
}

void QTEView::Release() {
    // Stopped first, so that no tick reaches a view already released.
    m_timer.Stop();
    Interaction::Release();
}

void QTEView::SetUI(int type) {
    const bool isChoice = type == kChoice;
    const std::vector<int> stories = Stories();
    // Ending here lets the story go on when the row is of no use.
    if (stories.size() < 2) {
        Log::Error(isChoice ? "多选配置错误" : "QTE配置错误");
        return EndCall();
    }
    m_qteBtn->Show(!isChoice);
    m_BtnGroup->node->SetActive(isChoice);
    isChoice ? BindBtnGroupData(stories, Labels()) : BeginCountDown(stories[0], stories[1]);
}

void QTEView::BindBtnGroupData(const std::vector<int>& stories, const std::vector<std::string>& labels) {
    if (labels.size() < stories.size()) Log::Error("PlotInteractiveCfg {0} has fewer labels than stories", m_Data->Id);
    m_BtnGroup->BindClickAction(nullptr, Bind<&QTEView::OnClickBtn>(this));
    m_BtnGroup->CreateBtn(static_cast<int>(stories.size()), "CustomBtn");
    const std::vector<CustomButton*> buttons = m_BtnGroup->Buttons();
    for (size_t i = 0; i < std::min(stories.size(), buttons.size()); ++i) {
        buttons[i]->Data = stories[i];
        // With three stories and two labels, the third button still works but gets no label from
        // the row.
        if (i < labels.size()) buttons[i]->SetLabel(labels[i]);
    }
}

void QTEView::OnClickBtn(CustomButton* button) {
    constexpr float kChosenX = 207, kSlideSeconds = 0.2f;
    // Further taps while the button slides are ignored, so only one story is pushed.
    if (std::exchange(m_HasChosen, true)) return;
    const int story = button->Data.Get<int>();
    MoveXTo(button->node, kChosenX, kSlideSeconds).OnDone({this, [this, story] { Push(story); }});
}

void QTEView::BeginCountDown(int lateStory, int quickStory) {
    constexpr int kSecondMs = 1000;
    // OnSecond takes one off before it shows the number: a Timeout of 5 starts at 6 and shows 5
    // first.
    m_Count = m_Data->Timeout + 1;
    m_timer.Start(0, kSecondMs, {this, [this, lateStory] { OnSecond(lateStory); }});
    m_qteBtn->SetLabel(m_Data->SelectionContent);
    m_qteBtn->onClickCustom = Callback<>(this, [this, quickStory] { Push(quickStory); });
}

void QTEView::OnSecond(int lateStory) {
    m_Count = std::max(m_Count - 1, 0);
    m_CountDownNum->SetText(std::to_string(m_Count));
    if (m_Count == 0) Push(lateStory);
}

}  // namespace CUI::View
