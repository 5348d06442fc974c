/*
 * Draws the price and the counts of refreshes, counts down to the next offers and lets the player
 * have them early. UpdateInfo fills the texts from shopModel and the tables, then starts the
 * countdown to RefreshTs, whose end leads to a request for a new list. A click runs through
 * OnRefreshBtn, which may warn of debris still wanted, to OnRefreshBtn_Next, which picks the means
 * of payment. Both the texts and the payment prefer a free refresh, then a ticket, then diamonds,
 * and must keep the same order.
 */
#include "game/shop/goods/debris_shop_detail_page.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "core/timer_heap.h"
#include "core/tool_kit.h"
#include "game/account/player_info_model.h"
#include "game/items/item_prop_manager.h"
#include "game/shop/goods/shop_chip_item.h"
#include "game/shop/goods/shop_chip_sell_pop.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_pop_event_model.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(DebrisShopDetailPage, eng::Component)

namespace CUI::View {

constexpr int kFreeRefreshesRow = 2, kRefreshesRow = 3, kRefreshTicketRow = 5;  // ShopConfCfg
constexpr int kRefreshDiamonds = 2;                                             // ItemsCfg

static void AskForDebrisOffers() {
    DataAccess::shopModel->CS_SHOP_ITEM_LIST(ShopModel::kDebrisType);
}

void DebrisShopDetailPage::OnCreate() {
    m_RefreshBtn->onClickCustom = Bind<&DebrisShopDetailPage::OnRefreshBtn>(this);
    m_SellBtn->onClickCustom = [] { UIManager::Instance().OpenUI<ShopChipSellPop>(); };
}

// The ticket is named by the table rather than by a constant. Without the row the ID is 0.
int DebrisShopDetailPage::GetFreshTicketId() {
    const auto* row = ConfigService::Instance().ShopConfCfgList.GetOne(kRefreshTicketRow);
    return row ? row->Value : 0;
}

// The countdown is touched only when the tables had all their rows. Otherwise a running timer goes
// on as before.
void DebrisShopDetailPage::UpdateInfo() {
    if (ShowRefreshes()) SetRecoverInfo();
}

// Can return false halfway: without a price band nothing is drawn, without the two limit rows the
// cost is already new but the counts are old.
bool DebrisShopDetailPage::ShowRefreshes() {
    const ShopModel& shop = *DataAccess::shopModel;
    const auto& tables = ConfigService::Instance();
    const auto* band = shop.GetShopRefleshCfg();
    if (!band) return false;
    const int ticket = GetFreshTicketId();
    const int tickets = ItemPropManager::Instance().GetItemCount(ticket);
    const bool isFree = shop.FreeRefreshTimes >= 1;
    m_CostIcon->node->SetActive(!isFree);
    // Without a free refresh, 3 tickets show the ticket's icon and a cost of 1. No tickets and a
    // band price of 20 show diamonds and 20.
    m_CostIcon->SetSprite(SpriteTool::GetItemMiniIcon(tickets >= 1 ? ticket : kRefreshDiamonds));
    m_Cost->SetText(isFree ? "免费" : std::to_string(tickets >= 1 ? 1 : band->Price));

    const auto* freeRefreshes = tables.ShopConfCfgList.GetOne(kFreeRefreshesRow);
    const auto* refreshes = tables.ShopConfCfgList.GetOne(kRefreshesRow);
    if (!freeRefreshes || !refreshes) return false;
    m_RefreshTimes->SetText(Format("{0}/{1}", shop.RefreshTimes, refreshes->Value));
    m_FreeTimes->SetText(Format("{0}/{1}", shop.FreeRefreshTimes, freeRefreshes->Value));
    m_TicketCount->SetText(Format("x{0}", tickets));
    if (const auto* row = tables.ItemsCfgList.GetOne(ticket)) {
        m_TicketLabel->SetText(Format("拥有 {0}:", row->Name));
        m_TicketIcon->SetSprite(SpriteTool::GetItemMiniIcon(ticket));
    }
    return true;
}

void DebrisShopDetailPage::SetRecoverInfo() {
    constexpr uint32_t kMillisecondsBetweenRequests = 30'000;
    // The same timer may hold the countdown or the delayed request, and either is out of date once
    // a new end time is read.
    m_Timer.Stop();
    m_EndsAt = DataAccess::shopModel->RefreshTs;
    if (DataAccess::playerInfoModel->GetTimestamp() < m_EndsAt) {
        m_Timer.Start(0, 1000, Bind<&DebrisShopDetailPage::RecoverTimeUpdate>(this));
        return;
    }
    // The exchange sets the flag and returns its old value, so only the first call with a time
    // already over goes on to ask. For the next 30 seconds others end here, which keeps lists with
    // a past time from causing request after request.
    if (std::exchange(m_HasJustAsked, true)) return;
    Log::HarmlessError("刷新时间过期");  // a list may have been long on its way
    // Runs apart from m_Timer, so neither Clear nor a new countdown keeps the flag from being
    // reset.
    TimerHeap::AddTimer(kMillisecondsBetweenRequests, 0, {this, [this] { m_HasJustAsked = false; }});
    AskForDebrisOffers();
}

void DebrisShopDetailPage::RecoverTimeUpdate() {
    constexpr uint32_t kMillisecondsForServer = 2000;
    const uint64_t now = DataAccess::playerInfoModel->GetTimestamp();
    // The times are unsigned, so a plain difference would wrap to a huge number once the end is
    // past. With an end of 100, a now of 97 leaves 3 and a now of 103 leaves 0.
    const uint64_t left = now < m_EndsAt ? m_EndsAt - now : 0;
    m_RefreshTime->SetText(ToolKit::GetTimeString(static_cast<int32_t>(std::min<uint64_t>(left, INT32_MAX))));
    if (left > 0) return;
    // Takes the place of the ticking countdown, so the request goes out once, two seconds after
    // zero.
    m_Timer.Start(kMillisecondsForServer, 0, {this, [] { AskForDebrisOffers(); }});
}

void DebrisShopDetailPage::OnRefreshBtn() {
    const auto& tables = ConfigService::Instance();
    std::vector<int> wanted;
    std::string names;
    const ShopModel::Goods* offers = DataAccess::shopModel->GetShopItemList(ShopModel::kDebrisShop);
    // A missing list is read as an empty one. The conditional yields a temporary copy of the
    // pointers, which lives until the loop ends.
    for (const GoodsPtr& goods : offers ? *offers : ShopModel::Goods()) {
        if (!IsWantedDebris(*goods)) continue;
        // IsWantedDebris has already found this row, so the pointer needs no check.
        const int item = tables.ShopItemCfgList.GetOne(goods->product_id())->ItemID;
        // Several offers may hold the same debris, and its name should appear once.
        if (std::ranges::count(wanted, item) > 0) continue;
        names += (wanted.empty() ? "" : ",") + ItemInfoBase(item, 0, ThingType::Debris).Name;
        wanted.push_back(item);
    }
    // With nothing to lose, or with the tip switched off, the click goes straight to the payment.
    if (wanted.empty() || !DataAccess::shopModel->IsRefreshTip) return OnRefreshBtn_Next();
    MsgCenter::ShowAlertWithNeverTipToggle(
        UIPopEventModel::NTTID_RefreshDebris,
        Format("当前有<color=#CD6D6D>{0}</color>还没购买，确定要把商品刷走吗？", names),
        [](const Value&) { OnRefreshBtn_Next(); });
}

void DebrisShopDetailPage::OnRefreshBtn_Next() {
    const ItemPropManager& owned = ItemPropManager::Instance();
    const auto* band = DataAccess::shopModel->GetShopRefleshCfg();
    if (!band) return;
    // A free refresh and a ticket send the same 0, so the request doesn't tell them apart.
    // Diamonds send 1, and only after the player has agreed.
    if (DataAccess::shopModel->FreeRefreshTimes > 0 || owned.GetItemCount(GetFreshTicketId()) >= 1)
        return DataAccess::shopModel->CS_SHOP_REFRESH(0);
    if (owned.GetItemCount(kRefreshDiamonds) < band->Price) return MsgCenter::ShowToast("钻石不足,刷新失败");
    MsgCenter::ShowConfirm(Format("确定消耗{0}钻石用于本次刷新？", band->Price), {}, {},
                           [](const Value&) { DataAccess::shopModel->CS_SHOP_REFRESH(1); });
}

}  // namespace CUI::View
