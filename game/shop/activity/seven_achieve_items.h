// The tab of a day and the row of a goal in SevenAchievePop.
#pragma once

#include "game/items/item_list.h"
#include "ui/controls/custom_button.h"
#include "ui/reddot/ui_red_tip.h"

namespace CUI::View {

class SevenAchieveDayTabItem final : public CustomToggle {
public:
    void SetData(const Velmark::SevenAchievementDayInfo& info, int day);

    bool isLock = false;
    int curDay = 0;  // from 1

private:
    Widget<Node> m_Lock{this, "imgLock"};
    Widget<UI_RedTip> m_RedTip{this, "Redpoint"};
};

class SevenAchievePopItem final : public BaseEventListener {
public:
    void SetData(const std::shared_ptr<Velmark::SevenAchievementStatus>& goal);

private:
    Widget<TextBase> m_Desc{this, "txtDesc"};
    Widget<Image> m_Progress{this, "imgProgress"};
    Widget<TextBase> m_Count{this, "txtCount"};
    Widget<ItemList> m_Rewards{this, "itemList"};
    Widget<CustomButton> m_GetBtn{this, "btnGet"};
    Widget<CustomButton> m_GoBtn{this, "btnGo"};
    Widget<Node> m_Claimed{this, "imgAgree"};

    void AddListeners() override;
    void OnCreate() override;

    void OnGoalChanged(const GEvent& event);
    void GetHandler();
    void GoHandler();

    std::shared_ptr<Velmark::SevenAchievementStatus> m_Goal;
};

// Fills the bar, which turns mint when it is full. Without a target it stays empty.
void ShowGoalProgress(Image* bar, int count, int target, const char* runningSprite);

}  // namespace CUI::View
