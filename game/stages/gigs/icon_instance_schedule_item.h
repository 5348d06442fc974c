// A slot of the schedule.
#pragma once

#include "core/timer_heap.h"
#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/stages/gigs/icon_instance_model.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// One pooled entry of the schedule list, bound again whenever the list is rebuilt. OnCreate wires
// the buttons, while BindData sets everything that depends on the slot, so no state of the former
// slot may be relied on. The private Show methods each draw one state or a part of it, and the
// handlers work on the place and rows that the last BindData left here.
class IconInstanceScheduleItem final : public Component, public IPoolItem<IconInstanceScheduleItemModel> {
public:
    void BindData(const IconInstanceScheduleItemModel& slot) override;

    void OnCreate() override;

private:
    Widget<Text> m_Name{this, "textName"};
    Widget<Node> m_LevelBadge{this, "goLevelBG"};
    Widget<Text> m_Level{this, "textLevel"};
    Widget<Image> m_Scene{this, "imgContent"};
    Widget<Image> m_Figure{this, "imgRolePeople"};
    Widget<Node> m_FreeHint{this, "FreeHint"};
    Widget<Node> m_Remuneration{this, "goRemuneration"};
    Widget<Image> m_RemunerationIcon{this, "imgRemuneration"};
    Widget<Text> m_RemunerationText{this, "textRemuneration"};
    Widget<CustomButton> m_CollectBtn{this, "btnGetRemuneration"};
    Widget<Node> m_Countdown{this, "GoTime"};
    Widget<Text> m_Time{this, "textTime"};
    Widget<CustomButton> m_SpeedUpBtn{this, "btnTime"};
    Widget<Image> m_PlaceIcon{this, "imgIcon"};
    Widget<Text> m_PlaceName{this, "txtIcon"};
    Widget<Node> m_Offer{this, "goOpen"};
    Widget<CustomButton> m_BuyBtn{this, "btnOpen"};
    Widget<Text> m_UnlockLevel{this, "txtUnlockLevel"};
    Widget<Text> m_Cost{this, "textCost"};

    void ShowBusy();
    void ShowFree();
    void ShowLocked();
    void ShowScene(const char* scene, const char* man, const char* woman);
    void ComputeCost(const Velmark::Core::Model::PlaceJobCfg& job);
    void SecondsTickHandler();

    void GetRemunerationHandler();
    void MoveUpHandler();
    void OpenLockHandler();

    // Null for a free or locked slot; the tick and ShowBusy run only while it is set.
    PlacePtr m_Place;
    // Null unless the slot is busy and its level row was found.
    const Velmark::Core::Model::PlaceLevelCfg* m_LevelCfg = nullptr;
    const Velmark::Core::Model::JobQueueCfg* m_JobQueueCfg = nullptr;
    Timer m_Timer;
};

}  // namespace CUI::View
