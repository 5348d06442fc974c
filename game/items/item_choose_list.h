#pragma once

#include "game/items/item_toggle.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// Things of which the player picks one.
class ItemChooseList final : public UIBaseBehaviour {
public:
    void Init(const ItemInfoList& infos, Callback<int> selectAct);  // with the place of the one that is picked

    void OnCreate() override;

private:
    Widget<CustomToggleGroup> m_ItemGroup{this, "ItemList"};

    Callback<int> m_OnSelectItem;
};

}  // namespace CUI::View
