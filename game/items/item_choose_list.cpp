/*
 * Shows things as a group of toggles and reports the index of the one switched on.
 */
#include "game/items/item_choose_list.h"

ENG_CLASS(ItemChooseList, UIBaseBehaviour)

namespace CUI::View {

void ItemChooseList::OnCreate() {
    // Reads m_OnSelectItem at each event, so a later Init can swap the receiver without hooking up
    // the group again.
    m_ItemGroup->E_OnNotifyToggleOn =
        Callback<CustomToggle*>(this, [this](CustomToggle* toggle) { m_OnSelectItem(toggle->ToggleId()); });
}

void ItemChooseList::Init(const ItemInfoList& infos, Callback<int> selectAct) {
    m_OnSelectItem = std::move(selectAct);
    // The toggle id doubles as the index into infos.
    m_ItemGroup->Create(static_cast<int>(infos.size()), [infos](CustomToggle* toggle) {
        if (auto* item = dynamic_cast<ItemToggle*>(toggle))
            item->Bind(infos[static_cast<size_t>(toggle->ToggleId())], false);
    });
}

}  // namespace CUI::View
