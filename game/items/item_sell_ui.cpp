/*
 * Asks how many pieces to sell, shows the proceeds as the number changes and sends the request on
 * confirmation. BindData stores the thing before it starts the number input, because OnNumChange
 * ignores changes while there is none.
 */
#include "game/items/item_sell_ui.h"

#include <climits>

#include "core/data_access.h"
#include "game/items/backpack_model.h"
#include "game/items/bag_items.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(ItemSellUI, BasePop)

namespace CUI::View {

void ItemSellUI::OpenUI(const ItemInfoPtr& info) {
    if (auto* pop = UIManager::Instance().OpenUI<ItemSellUI>()) pop->BindData(info);
}

void ItemSellUI::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&ItemSellUI::OnClickConfirm>(this);
    m_InputNum->OnValueChangeAct = Bind<&ItemSellUI::OnNumChange>(this);
}

void ItemSellUI::BindData(const ItemInfoPtr& info) {
    if (!info) return;
    m_Info = info;
    m_Item->Bind(info, false);
    m_InputNum->InitUI(1, info->Count());
}

void ItemSellUI::OnNumChange(int num) {
    if (!m_Info) return;
    // Multiplied in 64 bits and then capped: 50000 pieces at 50000 each make 2500000000, which is
    // shown as 2147483647.
    m_Proceeds->SetUI(m_Info->SoldCoin, static_cast<int>(std::min<int64_t>(int64_t{num} * m_Info->Price, INT_MAX)));
}

// The server may have taken the thing away meanwhile.
void ItemSellUI::OnClickConfirm() {
    // The cast gives null for a thing that isn't a BagItemBase, and for no thing at all; the popup
    // then closes without a request.
    const auto* owned = dynamic_cast<const BagItemBase*>(m_Info.get());
    if (owned && owned->Count() > 0) {
        DataAccess::backpackModel->SendSellItemReq(static_cast<int>(owned->Type), static_cast<int64_t>(owned->Uid()),
                                                   owned->ID, m_InputNum->CurNum());
    }
    ReleaseSelf();
}

}  // namespace CUI::View
