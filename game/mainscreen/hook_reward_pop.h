#pragma once

#include "engine/text/text.h"
#include "game/items/item_list.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// What idle play has brought, and in which time.
class HookRewardPop final : public BasePop {
public:
    void SetData(const Velmark::IdlePlayInfo& info, const ItemList::Records& items);

private:
    Widget<Node> m_PopFrame{this, "PopFrame"};
    Widget<Node> m_Earnings{this, "Earnings"};
    Widget<ItemList> m_ItemList{this, "itemList"};
    Widget<Text> m_TxtTime{this, "txtTime"};

    void FitRows(int items);
};

// What idle play brings per minute, and what else may turn up.
class HookRewardReviewPop final : public BasePop {
    Widget<Text> m_TxtExp{this, "txtExp"};
    Widget<Text> m_TxtCoin{this, "txtCoin"};
    Widget<ItemList> m_ItemList{this, "itemList"};

    void InitUI() override;
};

}  // namespace CUI::View
