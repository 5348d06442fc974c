// What the first ten places of a ranking get.
#pragma once

#include "config/rows/tasks.h"
#include "game/items/item_list.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class RankRewardPopItem final : public Component {
public:
    void BindData(int index, int dropID);

private:
    Widget<TextBase> m_Place{this, "txtRank"};
    Widget<ItemList> m_Rewards{this, "itemList"};
};

class RankRewardPop final : public BasePop {
public:
    void BindData(const Velmark::Core::Model::RankItemCfg& row);

private:
    Widget<ListPool> m_ItemGridsPool{this, "ItemsGrids"};
};

}  // namespace CUI::View
