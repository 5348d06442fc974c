/*
 * Lets the player pick one gift and a number of boxes, then hands both to the caller's callback.
 * BindData fills the choices and the number range, the picked cell is kept as an index, and
 * confirming reports it and closes the popup.
 */
#include "game/items/gift_box_select_ui.h"

#include "game/items/items_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(GiftBoxSelectUI, BasePop)

namespace CUI::View {

void GiftBoxSelectUI::OpenBoxSelectUI(const std::vector<int>& giftIds, int count, Choice callback) {
    if (auto* pop = UIManager::Instance().OpenUI<GiftBoxSelectUI>()) pop->BindData(giftIds, count, std::move(callback));
}

void GiftBoxSelectUI::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&GiftBoxSelectUI::OnClickConfirmBtn>(this);
}

void GiftBoxSelectUI::BindData(const std::vector<int>& giftIds, int count, Choice callback) {
    m_OnSelectGift = std::move(callback);
    ItemInfoList gifts, drop;
    for (const int id : giftIds) {
        ItemsTool::FillDropItems(id, drop);
        if (!drop.empty()) gifts.push_back(drop.front());
    }
    m_ChooseList->Init(gifts, Bind<&GiftBoxSelectUI::OnSelectItem>(this));
    m_InputNum->InitUI(1, count);
}

void GiftBoxSelectUI::OnClickConfirmBtn() {
    // Taken out of the member before use, so a second click finds no callback to repeat. Without a
    // selection the popup just closes and the caller hears nothing.
    const Choice choose = std::exchange(m_OnSelectGift, {});
    if (m_SelectId != kNone) choose(m_InputNum->CurNum(), m_SelectId);
    ReleaseSelf();
}

}  // namespace CUI::View
