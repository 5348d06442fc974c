#pragma once

#include "core/timer_heap.h"
#include "engine/text/text.h"
#include "ui/framework/base_full_screen.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// The board of all courses, below the news of the school day.
class ExpInstanceUI final : public BaseFullScreen {
    Widget<Text> m_Headline{this, "txtDesc"};
    Widget<Text> m_DoneToday{this, "txtDoing"};
    Widget<Node> m_ClassBreak{this, "classBreak"};
    Widget<ListPool> m_Courses{this, "listPool"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    void ShowUI();
    void CountDown();

    Timer m_Timer;
};

}  // namespace CUI::View
