// A place on the map: locked, waiting for its first interview, idle, working or done.
#pragma once

#include "core/timer_heap.h"
#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/stages/gigs/icon_instance_model.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// An item of the map that is bound again with each new list of places. BindData replaces the place
// and its three config rows together, and the Show methods, the tick and the tap handlers all work
// from that set. They have nothing to show before the first bind, so the tap handlers check for a
// place first.
class IconInstanceUIItem final : public Component {
public:
    void BindData(const PlacePtr& place);
    void StartStage(int stageId);

    void OnCreate() override;

private:
    Widget<Image> m_Icon{this, "imgIcon"};
    Widget<Text> m_Name{this, "txtName"};
    Widget<Node> m_EffectPos{this, "effectPos"};
    Widget<Node> m_Countdown{this, "goTime"};
    Widget<Text> m_Time{this, "txtTime"};
    Widget<Node> m_Lock{this, "imgLock"};
    Widget<CustomButton> m_SelfBtn{this, "btnSelf"};
    Widget<CustomButton> m_UpgradeBtn{this, "btnUpgrade"};
    Widget<Node> m_UpgradeHint{this, "UpgradeHint"};
    Widget<CustomButton> m_InterviewBtn{this, "btnInteview"};
    Widget<Node> m_InterviewAtWork{this, "InterviewAtWork"};

    void ShowOpen(bool isOpen);
    void ShowGig();
    void ShowUpgrade();
    void SecondsTickHandler();

    bool CheckOpen(const char* withoutInterview) const;  // tells the player why not
    void ClickSelfHandler();
    void ClickUpgradeHandler();
    void ClickInteview();

    PlacePtr m_Place;
    const Velmark::Core::Model::PlaceCfg* m_PlaceCfg = nullptr;
    // Null when the place's level has no row.
    const Velmark::Core::Model::PlaceLevelCfg* m_NowLevelCfg = nullptr;
    // Found through m_NowLevelCfg, so it is null whenever that one is.
    const Velmark::Core::Model::PlaceLevelCfg* m_NextLevelCfg = nullptr;
    Timer m_Timer;
};

}  // namespace CUI::View
