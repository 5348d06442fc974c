/*
 * Shows the chosen offer with its limit, refresh times and lock, and buys the number the player
 * sets. RefreshUI comes first, as it stores the goods and the row that the other methods read. The
 * number field then reports to OnNumChange, which sets m_Count and the total price, and OnBuyBtn
 * checks both against the balance and the limit.
 */
#include "game/shop/goods/shop_detail_page.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/items/item_prop_manager.h"
#include "game/shop/goods/goods_lock.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(ShopDetailPage, UIBaseBehaviour)

namespace CUI::View {

void ShopDetailPage::OnCreate() {
    UIBaseBehaviour::OnCreate();
    m_InputNum->OnValueChangeAct = Bind<&ShopDetailPage::OnNumChange>(this);
    m_BuyBtn->onClickCustom = Bind<&ShopDetailPage::OnBuyBtn>(this);
}

void ShopDetailPage::RefreshUI(const GoodsPtr& goods, const ShopItemCfg& row) {
    m_Goods = goods;
    // Only the address is kept, so the row must outlive its use here.
    m_Row = &row;
    const auto item = std::make_shared<ItemInfoBase>(row.ItemID, row.ItemCount, row.TypeID);
    m_Item->Bind(item);
    m_Name->SetText(row.ItemName);
    m_Describe->SetText(item->Desc);
    ShowLimit();
    // Needs the goods and the row set above, from which MaxCount works out the upper end.
    m_InputNum->InitUI(1, MaxCount());
    const std::string lock = LockOfGoods(*goods, row.ShopID);
    m_Lock->SetText(lock);
    // A missing level removes the button altogether, while a used-up limit leaves it visible but
    // locked.
    m_BuyBtn->Show(lock.empty());
    m_BuyBtn->SetLock(IsLimited() && Remaining() == 0);
    Log::Info("{0} {1} {2}", m_Count, goods->item_buyed_limit(), goods->item_buyed_times());
}

void ShopDetailPage::ShowLimit() {
    constexpr int kByDay = 1;
    m_Limit->node->SetActive(IsLimited());
    m_Limit->SetText(m_Row->LimitType == kByDay ? "每日限购" : "永久限购");
    m_LimitValue->node->SetActive(IsLimited());
    m_LimitValue->SetText(Format("{0}/{1}", Remaining(), m_Goods->item_buyed_limit()));

    const std::string first = GetFreshTime(m_Row->RefreshTime1), second = GetFreshTime(m_Row->RefreshTime2);
    m_FreshTime->SetActive(!first.empty() || !second.empty());
    m_FreshTimeText->SetText(first + (second.empty() ? "" : ",") + second);
}

// Takes hour and minute: 21 and 30 give 21:30, 9 and 0 give 9:00. A single number is shown as it
// is, and an empty list gives an empty text, which ShowLimit uses to hide the line.
std::string ShopDetailPage::GetFreshTime(const Velmark::Core::Model::IntList& time) {
    if (time.size() < 2) return time.empty() ? "" : std::to_string(time[0]);
    const auto part = [](int number) { return number == 0 ? "00" : std::to_string(number); };
    return part(time[0]) + ":" + part(time[1]);
}

int ShopDetailPage::Remaining() const {
    // More bought than allowed gives 0 rather than a negative number: a limit of 5 with 7 bought
    // leaves 0.
    const int64_t left = int64_t{m_Goods->item_buyed_limit()} - m_Goods->item_buyed_times();
    return static_cast<int>(std::clamp<int64_t>(left, 0, INT32_MAX - 1));
}

// Never below 1, so the field's range from 1 stays valid even when nothing can be bought. Without
// a limit the balance decides: 250 coins at 100 give 2. A limited offer ignores the balance here
// and leaves it to OnBuyBtn.
int ShopDetailPage::MaxCount() const {
    if (IsLimited()) return std::max(Remaining(), 1);
    // Keeps the division below from a price of 0.
    if (m_Row->Price < 1) return 1;
    return std::max(ItemPropManager::Instance().GetItemCount(m_Row->CurrencyType) / m_Row->Price, 1);
}

int ShopDetailPage::Consume() const {
    // Multiplied in 64 bits and capped, so a huge total can't wrap round to a small one and pass
    // the balance check.
    return static_cast<int>(std::min<int64_t>(int64_t{m_Count} * m_Row->Price, INT32_MAX));
}

void ShopDetailPage::OnNumChange(int count) {
    if (!m_Goods) return;
    // The field can't go below 1, so a sold-out offer is brought down to 0 here, and its total
    // with it.
    m_Count = IsLimited() ? std::min(count, Remaining()) : count;
    m_MoneyConsume->SetUI(m_Row->CurrencyType, Consume());
}

void ShopDetailPage::OnBuyBtn() {
    if (!m_Goods) return Log::Error("当前购买商品无数据");
    // Ends the purchase even if the currency has no row; then there is just no name for a message.
    if (ItemPropManager::Instance().GetItemCount(m_Row->CurrencyType) < Consume()) {
        if (const auto* currency = ConfigService::Instance().ItemsCfgList.GetOne(m_Row->CurrencyType))
            MsgCenter::ShowToast(Format("{0}不足", currency->Name));
        return;
    }
    if (IsLimited() && Remaining() < m_Count) return MsgCenter::ShowToast("该商品限购");
    // A count of 0 from a sold-out offer makes a total of 0 and sends nothing.
    if (Consume() >= 1) DataAccess::shopModel->CS_SHOP_BUY_ITEM(m_Row->ProductID, m_Count, 0);
}

}  // namespace CUI::View
