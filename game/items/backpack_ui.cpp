/*
 * Shows the player's things in a grid, one tab at a time, with the details of the chosen one
 * beside it. A tab's node name decides which manager is asked and by which filter, and the
 * resulting entries fill the cells. A tap on a cell only scrolls the grid to it; the detail panel
 * follows from the grid's selection change. Update events refill the current tab and then the
 * panel, in that order, because the panel reads the grid's entries.
 */
#include "game/items/backpack_ui.h"

#include "game/account/player_role_info.h"
#include "game/items/backpack_model.h"
#include "game/items/item_equip_manager.h"
#include "game/items/item_prop_manager.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/reddot/ui_red_tip.h"

ENG_CLASS(BagItemUI, eng::Component)
ENG_CLASS(BackpackGridView, eng::CellList, FIELD(cellsPerRow), FIELD(cellAcross), FIELD(gapAcross))
ENG_CLASS(BackpackUI, BaseFullScreen)

namespace CUI::View {

void BagItemUI::Initialize() {
    m_Item = node->Get<ItemToggle>();
    m_Item->OnClickAct = Callback<>(this, [this] { context->OnCellClicked(index); });
}

void BagItemUI::UpdateContent(const BagItemPtr& item) {
    UI_RedTip* dot = m_Item->RedTip();
    // Cells are reused for other things, and equipment or currency never calls Show below, so
    // without the reset the mark of the previous thing would stay.
    dot->Reset();
    m_Item->Bind(item, item->IsTips, item->TipsType);
    if (item->Type == ThingType::Debris || item->Type == ThingType::Item) {
        dot->Show(item->Type == ThingType::Debris ? TipType::FragmentItem : TipType::PropItem, item->ID);
    }
    ShowSelect(context->SelectedIndex == index);
}

void BagItemUI::ShowSelect(bool isShow) {
    if (m_ItemSelect) m_ItemSelect->SetActive(isShow);
}

void BackpackUI::AddListeners() {
    Listen(BackpackModel::Event_PropUpdate, Bind<&BackpackUI::OnUpdateData>(this));
    Listen(BackpackModel::Event_EquipUpdate, Bind<&BackpackUI::OnUpdateData>(this));
}

void BackpackUI::InitUI() {
    constexpr float kScrollSeconds = 0.1f;
    m_GridView->OnCellClicked(
        [this](int index) { m_GridView->ScrollTo(index, kScrollSeconds, Ease::SineOut, Alignment::Middle); });
    m_GridView->OnSelectionChanged(Bind<&BackpackUI::OnSelectItem>(this));
    m_TabNav->E_OnNotifyToggleOn = Bind<&BackpackUI::OnTabSelected>(this);
}

void BackpackUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    m_TabNav->SetToggleOn(0);
    BackgroudUI::Instance()->OpenBackgroupUI(PlayerRoleInfo::Sex == 1 ? "112004" : "112007");
}

void BackpackUI::OnHide() {
    BaseFullScreen::OnHide();
    BackgroudUI::Instance()->Show(false);
}

void BackpackUI::OnTabSelected(CustomToggle* toggle) {
    UpdateGrids(toggle->node->name);
    m_GridView->IsUpdate = true;
    // A new tab starts at its first entry, whereas OnUpdateData leaves the scroll position alone.
    m_GridView->JumpTo(0, Alignment::Middle);
}

void BackpackUI::OnSelectItem(int index) {
    m_SelectItem = index;
    RefreshSubPanel();
}

// No tab counts as on while the form is hidden.
void BackpackUI::OnUpdateData() {
    const auto tabs = m_TabNav->ActiveToggles();
    if (tabs.empty()) return;
    UpdateGrids(tabs.front()->node->name);
    // The chosen index stays the same while the list under it may have changed, so the panel has
    // to be looked up again.
    RefreshSubPanel();
}

// The iterator pair turns pointers to T into BagItemPtr. Cells thus point at the same objects that
// the list holds.
template <class T>
void BackpackUI::RefreshGrids(const std::vector<std::shared_ptr<T>>& items) {
    m_Empty->SetActive(items.empty());
    m_GridView->UpdateContents({items.begin(), items.end()});
}

void BackpackUI::UpdateGrids(const std::string& tab) {
    const auto& props = ItemPropManager::Instance();
    if (tab == EQUIP_TAB) RefreshGrids(ItemEquipManager::Instance().GetItems(&ItemEquipInfo::IsShow));
    if (tab == PROP_TAB) RefreshGrids(props.GetItems(&ItemPropInfo::IsShow));
    // Debris needs its own filter, since ItemPropInfo::IsShow is false for it and keeps it out of
    // the prop tab.
    if (tab == FRAGMENT_TAB)
        RefreshGrids(props.GetItems([](const ItemPropInfo& item) { return item.Type == ThingType::Debris; }));
}

void BackpackUI::RefreshSubPanel() {
    const auto& entries = m_GridView->Entries();
    // A negative index becomes a huge one here and fails the size test, so one comparison covers
    // both ends. With 3 entries, indexes 0 to 2 pass, while -1 and 3 don't.
    const auto index = static_cast<size_t>(m_SelectItem);
    const bool isThere = index < entries.size() && entries[index]->Count() != 0;
    // Must come before RefreshUI, which returns at once when the page's node is inactive.
    m_DetailPage->node->SetActive(isThere);
    m_EmptyNode->SetActive(!isThere);
    if (isThere) m_DetailPage->RefreshUI(entries[index]);
}

}  // namespace CUI::View
