// The page of daily tasks, with the four chests that their activity opens.
#pragma once

#include "game/items/item_list.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class DailyTaskItem final : public Component {
public:
    // Hides the row when the task has no config. It may also raise the count in the task it is
    // given, which the model shares.
    void InitData(const std::shared_ptr<Velmark::TaskInfo>& task);

private:
    Widget<TextBase> m_Title{this, "txtTitle"};
    Widget<TextBase> m_Desc{this, "txtTitleDesc"};
    Widget<TextBase> m_Score{this, "txtScore"};
    Widget<ItemList> m_Rewards{this, "itemList"};
    Widget<CustomButton> m_GoBtn{this, "CustomGoBtn"};
    Widget<CustomButton> m_GetBtn{this, "CustomGetBtn"};
    Widget<Node> m_Claimed{this, "imgReceive"};

    void OnCreate() override;

    void CustomGoHandler();
    void CustomGetHandler();

    // Set by InitData; the buttons use it to find the config row again or to send the claim.
    int m_TaskId = 0;
};

class DailyTaskForm final : public UIBaseBehaviour {
public:
    // Called by ActivityUI while this page is active; it asks the server for the list each time.
    void BuildUI();

private:
    Widget<TextBase> m_Activity{this, "MyTaskScoreNum"};
    Widget<Image> m_ActivityBar{this, "ScoreBar"};
    // The chest at an index belongs to the entry of activity_status at the same index.
    WidgetList<CustomButton> m_Chests{this, "CBtn"};
    Widget<ListPool> m_ItemGridsPool{this, "ItemsGrids"};

    void AddListeners() override;
    void OnCreate() override;

    void ActivityValueHandler();
    void TaskListHandler();
    // Takes an index from 0, not the ActValueCfg id, which is read from the record.
    void OnClickGetScore(int chest);
};

// What a chest holds.
class DailyTaskRewardPop final : public BasePop {
public:
    void SetData(int valueId);  // ActValueCfg

private:
    Widget<TextBase> m_Desc{this, "txtDesc"};
    Widget<ItemList> m_Rewards{this, "itemList"};
};

}  // namespace CUI::View
