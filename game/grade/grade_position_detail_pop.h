// For each grade: who holds its places, and what it pays.
#pragma once

#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "game/grade/grade_model.h"
#include "game/items/item_list.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"
#include "ui/lists/pool_item.h"

namespace CUI::View {

// A left tab that carries its grade, since its toggle id is only its place in the list and differs
// between the pages.
class GradeTabItem final : public CustomToggle {
public:
    void SetData(const std::string& gradeName, int grade);

    int gradeId = 0;

private:
    Widget<Text> m_NameTxt{this, "nameTxt"};
};

// One row of names. It serves both the pooled list, through BindData, and the player's own row,
// which the pop fills with SetData.
class GradeNameListItem final : public UIBaseBehaviour, public IPoolItem<ArenaEntry> {
public:
    void SetData(const Velmark::GradeArenaInfo& entry);
    // Dereferences the entry, so the list given to the pool must not hold empty ones.
    void BindData(const ArenaEntry& entry) override { SetData(*entry); }

private:
    Widget<Text> m_RankTxt{this, "rankTxt"};
    Widget<Text> m_NameTxt{this, "nameTxt"};
    Widget<Text> m_PowerTxt{this, "powerTxt"};
    Widget<Text> m_CampTxt{this, "campTxt"};
    Widget<Text> m_AssociationTxt{this, "associationTxt"};
    Widget<ItemList> m_ItemList{this, "itemList"};
};

class GradePositionDetailPop final : public BasePop {
    Widget<CustomToggleGroup> m_TabNavLeft{this, "TabNavLeft"};
    Widget<CustomToggleGroup> m_TabNavRight{this, "TabNavRight"};
    Widget<ScrollView> m_TabScrollRect{this, "TabScrollRect"};
    Widget<Node> m_NamelistPageGo{this, "NamelistPageGo"};
    Widget<Node> m_RewardPageGo{this, "RewardPageGo"};
    Widget<Node> m_HasGetGo{this, "HasGetGo"};
    Widget<Node> m_NoDailyTxt{this, "noDailyTxt"};
    Widget<ListPool> m_NameItemListPool{this, "NameItemListPool"};
    // Stands apart from the pool and is switched on when the player has an entry of her own.
    Widget<GradeNameListItem> m_MyNameListItem{this, "myNameListItem"};
    Widget<Image> m_CupImg{this, "CupImg"};
    Widget<Text> m_CurrentTxt{this, "currentTxt"};
    Widget<ItemList> m_ReachItemList{this, "reachItemList"};
    Widget<ItemList> m_DailyItemList{this, "dailyItemList"};
    Widget<CustomButton> m_GetAchieveBtn{this, "GetAchieveBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;

    void OnTabRightSelected(CustomToggle* tab);
    // Rebuilds the left tabs for the names page if isArena is true, else for the rewards page, and
    // then selects the player's own.
    void SetTabName(bool isArena);
    void OnTabLeftSelected(CustomToggle* tab);
    void AskForNames() const;
    void OnAllNameListInfoUpdate();
    void OnMyNameListInfoUpdate();
    void SetRewardInfo();
    void OnGetAchieveBtn();

    // The page, as the toggle id of the right tab; 0 is the names page.
    int m_CurTypeToggleId = 0;
    // The GradeID of the chosen left tab, not its index; 0 until one is chosen, which keeps
    // AskServer from asking for names.
    int m_CurSelectGradeId = 0;
};

}  // namespace CUI::View
