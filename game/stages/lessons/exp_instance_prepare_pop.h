#pragma once

#include "engine/ui/image.h"
#include "game/items/item_list.h"
#include "game/stages/lessons/exp_instance_model.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// A course before its next lesson. One that starts anew begins with a story, in which the player says yes.
class ExpInstancePreparePop final : public BasePop {
public:
    void SetData(const CourseInfoPtr& info);

private:
    Widget<Text> m_Name{this, "txtName"};
    Widget<Text> m_Info{this, "txtInfo"};
    Widget<Text> m_Progress{this, "txtProgress"};
    Widget<Text> m_TeacherName{this, "txtTeacherName"};
    Widget<ItemList> m_Rewards{this, "itemList"};
    Widget<Image> m_Teacher{this, "roleCard"};
    Widget<CustomButton> m_DoneBtn{this, "btnDone"};

    void AddListeners() override;
    void InitUI() override;

    void ShowRewards();
    void Confirm();

    CourseInfoPtr courseInfo;
    const ExpInstanceModel::CourseLessonCfg* courseLessonCfg = nullptr;
};

}  // namespace CUI::View
