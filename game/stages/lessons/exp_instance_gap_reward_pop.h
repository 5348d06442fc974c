#pragma once

#include "core/timer_heap.h"
#include "game/items/item_list.h"
#include "game/stages/lessons/exp_instance_model.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Counts the break after a course down, and then offers its reward.
class ExpInstanceGapRewardPop final : public BasePop {
public:
    void SetData(const CourseInfoPtr& info);

private:
    Widget<ItemList> m_Rewards{this, "itemList"};
    Widget<CustomButton> m_DoneBtn{this, "btnDone"};
    Widget<Text> m_Time{this, "textTime"};

    void AddListeners() override;
    void InitUI() override;

    void OnCourses();
    void ShowTime();
    void CountDown();

    Timer m_Timer;
    uint64_t leastTime = 0;  // seconds
};

}  // namespace CUI::View
