// A place's profile, its next level, and the three conditions for it.
#pragma once

#include "engine/ui/image.h"
#include "game/stages/gigs/icon_instance_model.h"
#include "ui/framework/base_pop.h"
#include "ui/reddot/ui_red_tip.h"

namespace CUI::View {

// OpenUI is static and takes the place itself, so a caller needs no instance of the pop. The place
// is then kept in m_Place, where the click handlers, which get no arguments, can reach it.
class IconInstanceUpgradePop final : public BasePop {
public:
    static void OpenUI(const PlacePtr& place);
    void BindData(const PlacePtr& place);

private:
    // The values run 0, 1, 2 and are positions in the widget lists marked by Column below, so
    // their order must match the order of the widgets there.
    enum Column { kPresent, kNext, kTop };
    enum Condition { kLevel, kGigs, kInterview };

    Widget<Image> m_Sign{this, "imgTitle"};
    Widget<Text> m_Name{this, "PlaceName"};
    Widget<Text> m_Founded{this, "txtTime"};
    Widget<Text> m_Trade{this, "txtType1"};
    Widget<Text> m_Sideline{this, "txtType2"};
    Widget<Text> m_Desc{this, "txtDesc"};
    Widget<Node> m_Comparison{this, "imgButtom"};
    Widget<Node> m_TopLevel{this, "imgFull"};
    WidgetList<Text> m_Levels{this, "textLevel"};  // these four by Column
    WidgetList<Text> m_Workers{this, "textNum"};
    WidgetList<Text> m_Rewards{this, "textCount"};
    WidgetList<Image> m_RewardIcons{this, "imgIcon"};
    WidgetList<Text> m_Conditions{this, "textCondi"};
    WidgetList<CustomButton> m_ConditionBtns{this, "btnCondi"};
    WidgetList<UI_RedTip> m_ConditionTips{this, "ConditionTip"};
    Widget<CustomButton> m_UpgradeBtn{this, "btnUpgrade"};

    void AddListeners() override;
    void InitUI() override;

    void Refresh();
    // The level row comes by reference, so a caller that looked one up must rule out null before
    // the call.
    void ShowLevel(Column column, const Velmark::Core::Model::PlaceLevelCfg& level);
    void ShowConditions();

    void Btn1ClickHandler();
    void Btn2ClickHandler();
    void Btn3ClickHandler();
    void BtnUpgradeClickHandler();

    PlacePtr m_Place;
    // A plain pointer that owns nothing. It is null until a row is assigned.
    const Velmark::Core::Model::PlaceLevelCfg* m_NowCfg = nullptr;
};

}  // namespace CUI::View
