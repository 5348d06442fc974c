// Staffing the gig of a place. While one runs there, it only shows who works on it.
#pragma once

#include "game/stages/gigs/icon_instance_builder_ui_item.h"
#include "ui/framework/base_full_screen.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Full-screen form bound to one place at a time. BindData is the entry for its data and may run
// again on the same form, for another place or a newer state of the same one; everything on show
// is then derived anew from the members it sets.
class IconInstanceBuilderUI final : public BaseFullScreen {
public:
    static void OpenUI(const PlacePtr& place);  // unless the place has no gig
    void BindData(const PlacePtr& place);

private:
    using Item = IconInstanceBuilderUIItem;

    Widget<Text> m_Name{this, "txtName"};
    Widget<Text> m_Kind{this, "txtDisc"};
    Widget<Image> m_Picture{this, "imgType"};
    Widget<Image> m_Level{this, "imgLevel"};
    Widget<Image> m_BaseRewardIcon{this, "imgRewardIcon1"};
    Widget<Text> m_BaseReward{this, "txtReward1"};
    Widget<Image> m_RewardIcon{this, "imgRewardIcon2"};
    Widget<Text> m_Reward{this, "txtReward2"};
    Widget<Text> m_Rate{this, "txtCurRate"};
    Widget<Text> m_Story{this, "txtStory"};
    Widget<Text> m_Brief{this, "txtActInfo"};
    Widget<Image> m_Progress{this, "imgProgress"};
    Widget<Text> m_Tags{this, "txtFlag"};
    Widget<Text> m_Minutes{this, "txtUseTime"};
    Widget<Text> m_Workers{this, "txtUsePeo"};
    Widget<ListPool> m_Cards{this, "listPool"};
    Widget<Node> m_Nobody{this, "Nobody"};
    Widget<CustomButton> m_SelectAllBtn{this, "btnSelectAll"};
    Widget<CustomButton> m_ConfirmBtn{this, "btnConfirm"};

    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    void ShowJob();
    void SetCards();
    void IsConfirmUI();
    void ShowCards(const std::vector<const RoleBase*>& cards);
    void ComputeItems();
    std::vector<Item*> Selected() const;

    void WorkItemSelectedHandler(CustomButton* tapped);
    void SelectAllHandler();
    void ConfirmHandler();

    // Null until BindData first accepts a place; the button handlers and OnDisplay test it for
    // that reason.
    PlacePtr m_Place;
    // This row and the next belong to the config tables, not to the form. They are set together
    // with m_Place and are not null once it is set.
    const Velmark::Core::Model::PlaceJobCfg* m_PlaceJobCfg = nullptr;
    const Velmark::Core::Model::PlaceLevelCfg* m_NowCfg = nullptr;
    int32_t m_RealNumsAddRatio = 0;  // the reward at a rate of 1
    // Grows as the pool makes the items, so it can be shorter than the list of cards. A Ref may
    // become empty, and Selected skips such a one.
    std::vector<Ref<Item>> m_WorksItem;
};

}  // namespace CUI::View
