// The rankings: a tree of tabs, the first hundred of the chosen one, and the player's own place.
#pragma once

#include "game/shop/rank/rank_item.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_full_screen.h"
#include "ui/lists/ui_tree_table.h"

namespace CUI::View {

// A tab of the tree, either a group or a single ranking. UpdatItem sets its label and
// UpdateSelectState its look, which depends on data->isParent as well as on the selection.
class RankTreeTableItem final : public UI_TreeTableItem {
    Widget<Image> m_Background{this, "Background"};
    Widget<Text> m_TypeName{this, "typeName"};
    Widget<Node> m_Arrow{this, "arrow"};

    void UpdatItem(UI_TreeTableData* entry) override;
    void UpdateSelectState() override;
};

class RankUI final : public BaseFullScreen {
    Widget<UI_TreeTable> m_TypeTree{this, "typeTree"};
    Widget<CustomToggleGroup> m_TabNav{this, "TabNav"};
    Widget<RankRightPanelTitle> m_RankTitle{this, "rankTitle"};
    Widget<ListPool> m_ItemGridsPool{this, "ItemsGrids"};
    // On the same node as the pool above: the pool makes the rows, and the group reports which one
    // was tapped.
    Widget<CustomToggleGroup> m_ItemsSelectGroup{this, "ItemsGrids"};
    // Stands outside the pool; GetRankSelfData shows, hides and fills it directly.
    Widget<RankItem> m_SelfRankItem{this, "selfRankItem"};
    Widget<Node> m_NoGuild{this, "NoGuild"};
    Widget<TextBase> m_TypeDesc{this, "textTypeDesc"};
    Widget<CustomButton> m_BtnReward{this, "BtnReward"};

    void AddListeners() override;
    void InitData() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;
    void OnHide() override;

    void OnChangeRankDataType(UI_TreeTableData* entry);
    void GetRankListData(const GEvent& event);
    void GetRankSelfData(const GEvent& event);
    void OnItemSelected(CustomToggle* toggle);
    void BtnRewardHandler();

    // The ranking last asked for. It must be set before a request goes out, because replies of
    // another type are turned away.
    RankDataType m_CurRankDataType = RankDataType::NORMAL;
    bool m_FromTheTop = true;  // the next list, unless it was only asked for again
};

}  // namespace CUI::View
