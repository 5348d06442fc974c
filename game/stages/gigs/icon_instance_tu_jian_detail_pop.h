// A job title: its two rewards for finished gigs, and the way to the next one.
#pragma once

#include "game/items/item_toggle.h"
#include "game/stages/gigs/icon_instance_model.h"
#include "ui/framework/base_pop.h"
#include "ui/reddot/ui_red_tip.h"

namespace CUI::View {

// Holds the widgets and the chosen level row of the job title pop. The owner opens the pop and
// then calls SetData, which is the only way a level gets in. The reward widgets are parallel
// lists: one position stands for the same reward in all of them, so each needs at least as many
// entries as m_Rewards.
class IconInstanceTuJianDetailPop final : public BasePop {
public:
    void SetData(const Velmark::Core::Model::PlaceLevelCfg& cfg);

private:
    Widget<Node> m_Content{this, "content"};
    Widget<Image> m_Picture{this, "Picture"};
    Widget<Text> m_Title{this, "titleText"};
    Widget<Text> m_Job{this, "identificationJobText"};
    Widget<Text> m_Level{this, "identificationLevelText"};
    WidgetList<Node> m_ReachedMarks{this, "finishImg"};  // the two rewards, then the next level
    // Indexed like m_ReachedMarks, so both need a third entry, at index 2, for the next level.
    WidgetList<Text> m_Counts{this, "finishText"};
    WidgetList<ItemToggle> m_Rewards{this, "finishItemToggle"};
    WidgetList<CustomButton> m_ClaimBtns{this, "finishGetButton"};
    WidgetList<UI_RedTip> m_ClaimTips{this, "finishGetButtonRedTip"};
    WidgetList<Node> m_ClaimedMarks{this, "finishAlreadyGetImg"};
    Widget<Node> m_NextPanel{this, "nextLevelAvailPanel"};
    Widget<Text> m_NextText{this, "nextLevelAvailText"};
    Widget<CustomButton> m_NextBtn{this, "nextLevelButton"};
    Widget<Node> m_NoNextPanel{this, "nextLevelUnavailPanel"};
    Widget<Text> m_NoNextText{this, "nextLevelUnavailText"};

    void AddListeners() override;
    void InitUI() override;

    void Refresh();
    void OnBattleLeft();
    void ShowCount(size_t line, int wanted, const Velmark::PlaceInfo& place);
    // Counts, marks and button of one reward; ShowPreview draws its item.
    void ShowReward(size_t reward, const Velmark::PlaceInfo& place);
    void ShowPreview(size_t reward);
    void ShowNextLevel(const Velmark::PlaceInfo& place);

    void Claim(CustomButton* button);
    void OpenUpgrade();

    // Null until the first SetData, which Refresh and both tap handlers check.
    const Velmark::Core::Model::PlaceLevelCfg* m_Cfg = nullptr;
};

}  // namespace CUI::View
