/*
 * Declares the popup for a finished course, in which SetData stores the course and ViewRestReward
 * later passes it on to the break reward.
 */
#pragma once

#include "game/items/item_list.h"
#include "game/stages/lessons/exp_instance_model.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// How a course went, and what it brought.
class ExpInstanceRewardsPop final : public BasePop {
public:
    void SetData(const Velmark::NTF_COURSE_SUMMARY& dat);

private:
    Widget<Text> m_Name{this, "txtName"};
    Widget<Text> m_Teacher{this, "txtTeacher"};
    Widget<Text> m_Rate{this, "txtRate"};
    Widget<Text> m_Info{this, "txtInfo"};
    Widget<CustomButton> m_RewardViewBtn{this, "btnRewardView"};
    Widget<ItemList> m_ItemList{this, "ItemList"};

    void InitUI() override;

    void ShowRate(int percent);
    void ViewRestReward();

    // Null until SetData has run, which ViewRestReward checks for before it opens anything.
    CourseInfoPtr courseInfo;
};

}  // namespace CUI::View
