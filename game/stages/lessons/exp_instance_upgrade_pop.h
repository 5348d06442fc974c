/*
 * Declares the upgrade popup, where SetData picks the course and its config row and Confirm relies
 * on both.
 */
#pragma once

#include "game/items/item_list.h"
#include "game/stages/lessons/exp_instance_model.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// A course's level beside the next one, and what the step takes.
class ExpInstanceUpgradePop final : public BasePop {
public:
    void SetData(const CourseInfoPtr& info);

private:
    Widget<Text> m_Name{this, "txtName"};
    Widget<Text> m_Level{this, "txtLevel1"};
    Widget<Text> m_NextLevel{this, "txtLevel2"};
    Widget<Text> m_Credits{this, "txtPoint1"};
    Widget<Text> m_Silver{this, "txtPoint2"};
    Widget<Text> m_Runs{this, "txtDesc"};
    Widget<ItemList> m_Rewards{this, "item1"};
    Widget<ItemList> m_NextRewards{this, "item2"};
    Widget<CustomButton> m_DoneBtn{this, "btnDone"};

    void AddListeners() override;
    void InitUI() override;

    void Confirm();
    void OnUpgraded();

    // Set together with courseUpgradeCfg; SetData needs a non-null course, as it reads the id at
    // once.
    CourseInfoPtr courseInfo;
    // The row for the course's current level, holding both levels' rewards and the price of the
    // step. Null if no such row exists, which turns Confirm off.
    const ExpInstanceModel::CourseUpgradeCfg* courseUpgradeCfg = nullptr;
};

}  // namespace CUI::View
