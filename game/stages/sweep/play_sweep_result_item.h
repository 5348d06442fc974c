#pragma once

#include "game/items/item_list.h"

namespace CUI::View {

// What one sweep has brought.
class PlaySweepResultItem final : public Component {
public:
    void SetInfo(int index, const ItemList::Records& items);

private:
    Widget<Text> m_Name{this, "NameTxt"};
    Widget<ItemList> m_Rewards{this, "RewardItemList"};
};

}  // namespace CUI::View
