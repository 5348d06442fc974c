/*
 * Shows the collectibles as a grid of toggles, one for each row of the model's list. Cells that
 * the player does not own show a question mark and cannot be chosen. Choosing an owned one fills
 * the letter page, opens it and tells the server to clear the red mark.
 */
#include "game/bar/midnight/bar_treasure_book_pop.h"

#include "config/rows/bar.h"
#include "core/data_access.h"
#include "game/bar/play_bar_model.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(TreasureBookItem, CustomToggle)
ENG_CLASS(BarTreasureBookPop, BasePop)

namespace CUI::View {

void TreasureBookItem::BindCfg(const Velmark::Core::Model::PlayBarTreasureCfg& row) {
    ItemCfg = &row;
    const bool isOwned = DataAccess::playBarModel->IsOpenTreasure(row.TreasureID);
    nameTxt->SetText(isOwned ? row.RelevantTreasure : "?");
    if (isOwned) SpriteTool::SetPlaybarIcon(row.Icon, iconImg.Get());
    iconImg->node->SetActive(isOwned);
    iconNoneImg->SetActive(!isOwned);
    SetInteractable(isOwned);
    // The key has to be set before Init, which starts the red tip for this collectible.
    redTip->key = row.TreasureID;
    redTip->Init();
}

void BarTreasureBookPop::InitUI() {
    BasePop::InitUI();
    m_ItemSelectGroup->E_OnNotifyToggleOn = Bind<&BarTreasureBookPop::OnItemSelected>(this);
}

void BarTreasureBookPop::OpenTreasureBook() {
    DataAccess::playBarModel->SetAllTreasureList();
    UpdateItemGrid();
}

void BarTreasureBookPop::UpdateItemGrid() {
    // The list is copied into the callback, so filling a cell does not depend on the model's list
    // staying unchanged.
    const auto itemList = DataAccess::playBarModel->AllTreasureList;
    m_ItemGridsPool->Create(static_cast<int>(itemList.size()), [this, itemList](int index) {
        m_ItemGridsPool->GetItemComponent<TreasureBookItem>(index)->BindCfg(*itemList[static_cast<size_t>(index)]);
    });
}

void BarTreasureBookPop::OnItemSelected(CustomToggle* toggle) {
    const auto* item = As<TreasureBookItem>(toggle);
    if (!item || !item->ItemCfg) return;
    LetterPage->UpdateData(*item->ItemCfg);
    // Activating the page runs LetterUI::OnEnable, which blanks the letter text that UpdateData
    // has just set.
    LetterPage->node->SetActive(true);
    DataAccess::playBarModel->CS_PLAYBAR_CANCELREDMARK(item->ItemCfg->TreasureID);
    toggle->Set(false);  // so that it can be chosen again
}

}  // namespace CUI::View
