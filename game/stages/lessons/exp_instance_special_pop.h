/*
 * Declares the bonus lesson popup, whose close button is overridden to ask before the lesson is
 * lost.
 */
#pragma once

#include "config/rows/lessons.h"
#include "game/items/item_list.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Offers the bonus lesson that sometimes follows a course.
class ExpInstanceSpecialPop final : public BasePop {
public:
    void SetData(int lessonID);

private:
    Widget<ItemList> m_Rewards{this, "itemList"};
    Widget<CustomButton> m_DoneBtn{this, "btnDone"};

    void AddListeners() override;
    void InitUI() override;
    void OnClickCloseBtn(CustomButton* btn) override;

    void Take();
    // Names the base class to get past the override above, which would ask for confirmation.
    void Close() { BasePop::OnClickCloseBtn(nullptr); }

    // Null until SetData finds a row, and null again if a later lookup fails.
    const Velmark::Core::Model::CourseLessonCfg* courseLessonCfg = nullptr;
};

}  // namespace CUI::View
