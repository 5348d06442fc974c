/*
 * Lets the player pick one colour and hands it to whoever opened the pop-up. The toggle group
 * reports the item that was switched on, OnItemSelected moves the mark to it, and confirming
 * passes its sprite name and id to the callback from SetAction.
 */
#include "game/fans/fans_contract_color_pop.h"

#include "engine/base/format.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(FansContractColorItem, CustomToggle)
ENG_CLASS(FansContractColorPop, BasePop)

namespace CUI::View {

void FansContractColorItem::SetSpite(int id) {
    curID = id;
    SpriteTool::SetFansManagerIcon(GetColor(), m_Pic.Get());
}

std::string FansContractColorItem::GetColor() const {
    return Format("SupportColor{0}", curID);
}

void FansContractColorPop::InitUI() {
    BasePop::InitUI();
    int id = 0;
    // Inactive items are counted too, so that an id depends on the item's place alone. The third
    // one gets 3 and shows "SupportColor3"; 0 is never given out, as FansContractPop takes it for
    // no colour.
    for (auto* item : node->Below<FansContractColorItem>(/*withInactive*/ true))
        item->SetSpite(++id);
    m_ItemsSelectGroup->E_OnNotifyToggleOn = Bind<&FansContractColorPop::OnItemSelected>(this);
    m_ConfirmBtn->onClickCustom = Bind<&FansContractColorPop::ConfirmBtnClickHandler>(this);
}

void FansContractColorPop::OnDisplay() {
    BasePop::OnDisplay();
    m_ItemsSelectGroup->SetToggleOn(0);
}

void FansContractColorPop::OnItemSelected(CustomToggle* toggle) {
    // The old mark goes before the new one is set, so an item that is chosen twice in a row stays
    // marked.
    if (LastSelectedItem) LastSelectedItem->SetSelect(false);
    LastSelectedItem = toggle->node->Get<FansContractColorItem>();
    if (LastSelectedItem) LastSelectedItem->SetSelect(true);
}

void FansContractColorPop::ConfirmBtnClickHandler(CustomButton* button) {
    const FansContractColorItem* chosen = LastSelectedItem.Get();  // stays until the end of the frame
    OnClickCloseBtn(button);
    if (chosen) SetThisColr(chosen->GetColor(), chosen->GetID());
}

}  // namespace CUI::View
