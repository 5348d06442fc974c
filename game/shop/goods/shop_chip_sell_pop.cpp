/*
 * Lists the player's debris from low to high quality and sells the chosen part of each stack.
 * Choosing a stack opens its slider, whose share becomes ChooseCount, and an event makes the pop
 * add up all chosen stacks again. The toggles for a whole quality work by switching the toggles of
 * the stacks, and a stack that is deselected switches its quality's toggle off in return. The sale
 * reads the same toggles and counts as the sums do.
 */
#include "game/shop/goods/shop_chip_sell_pop.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/items/backpack_model.h"
#include "game/items/item_prop_manager.h"
#include "game/shop/shop_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_pop_event_model.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(ShopChipSellItem, eng::Component)
ENG_CLASS(ShopChipSellPop, BasePop)

namespace CUI::View {

// Counts up from 2, so SR is 4 and SSR+ is 6. The numbers are compared with ItemPropInfo::Quality
// and must match it.
enum DebrisQuality { kDebrisN = 2, kDebrisR, kDebrisSR, kDebrisSSR, kDebrisSSRPlus };

void ShopChipSellItem::OnCreate() {
    ChooseToggle->onValueChanged.Add(Bind<&ShopChipSellItem::OnChoose>(this));
    m_Slider->onChange.Add(Bind<&ShopChipSellItem::OnSlide>(this));
}

void ShopChipSellItem::InitData(const std::shared_ptr<ItemPropInfo>& stack) {
    // Has to come before the toggle is cleared, since OnChoose reads the quality from it.
    itemPropInfo = stack;
    ChooseToggle->Set(false);
    ShowSlider(false);
    m_Item->Bind(std::make_shared<ItemInfoBase>(stack->ID, stack->Count(), stack->Type));
    m_Name->SetText(stack->Name);
    m_Price->SetText(std::to_string(stack->Price));
    if (stack->IsInitSuccess) m_Coin->SetSprite(SpriteTool::GetItemMiniIcon(stack->SoldCoin));
    m_Owned->SetText(Format("当前数量:{0}", stack->Count()));
}

void ShopChipSellItem::ShowSlider(bool isShow) {
    m_Slider->node->SetActive(isShow);
    m_Chosen->node->SetActive(isShow);
    m_Owned->node->SetActive(!isShow);
}

void ShopChipSellItem::OnChoose(bool isOn) {
    ShowSlider(isOn);
    // ChooseCount keeps its last value here, which is why readers must look at the toggle first.
    if (!isOn) return EventManager::Send(EventConstants::ShopChipToggleNotSelectAll, itemPropInfo->Quality);
    m_Slider->SetValue(1);
    // Called directly as well, so that count and sums are right even if the slider already stood
    // at 1 and reports no change.
    OnSlide(1);
}

void ShopChipSellItem::OnSlide(float part) {
    // The slider may report before a stack is bound.
    if (!itemPropInfo) return;
    // The share runs up to 1 for the whole stack and fractions are dropped: half of 7 gives 3, and
    // a small share of a small stack gives 0. The product is in double because float can't hold
    // large counts exactly.
    ChooseCount = static_cast<int>(itemPropInfo->Count() * double{part});
    m_Chosen->SetText(Format("已选：{0}", ChooseCount));
    EventManager::Send(EventConstants::ShopChipToggleSelect);
}

void ShopChipSellPop::AddListeners() {
    Listen(EventConstants::ShopChipToggleSelect, Bind<&ShopChipSellPop::UpdateChooseInfo>(this));
    Listen(EventConstants::ShopChipToggleNotSelectAll, Bind<&ShopChipSellPop::OnItemDeselected>(this));
    Listen(EventConstants::ShopChipSellUpdate, Bind<&ShopChipSellPop::UpdateSellDataInfo>(this));
    Listen(BackpackModel::Event_PropUpdate, Bind<&ShopChipSellPop::OnStockChanged>(this));
}

void ShopChipSellPop::InitUI() {
    constexpr int kBond = 12;  // what debris sells for
    BasePop::InitUI();
    for (const int quality : {kDebrisN, kDebrisR, kDebrisSR})
        ToggleOf(quality)->onValueChanged.Add({this, [=, this](bool isOn) { SelectItemByType(quality, isOn); }});
    m_SellBtn->onClickCustom = Bind<&ShopChipSellPop::OnClickSellBtn>(this);
    m_ObtainCoin->SetSprite(SpriteTool::GetItemMiniIcon(kBond));
}

void ShopChipSellPop::OnDisplay() {
    BasePop::OnDisplay();
    UpdateSellDataInfo();
}

// Null for SSR and above, which can only be chosen one by one. The loops over N, R and SR may use
// the result unchecked; others must test it.
CustomToggle* ShopChipSellPop::ToggleOf(int quality) const {
    if (quality == kDebrisN) return m_ChooseToggleN.Get();
    if (quality == kDebrisR) return m_ChooseToggleR.Get();
    return quality == kDebrisSR ? m_ChooseToggleSR.Get() : nullptr;
}

// Read from the nodes on each call, so there is no list of its own to keep in step with the pool.
std::vector<ShopChipSellItem*> ShopChipSellPop::Stacks() const {
    return m_ItemGridsPool->node->Below<ShopChipSellItem>(false);
}

// Some servers tell only behind their reply what has been sold.
void ShopChipSellPop::OnStockChanged() {
    // A rebuild clears all choices, so it is done only while there are none to lose.
    if (m_NoneChosen->ActiveSelf()) UpdateSellDataInfo();
}

void ShopChipSellPop::UpdateSellDataInfo() {
    // Clears the choices while the items still hold their old stacks, since Create may bind them
    // to others.
    for (ShopChipSellItem* stack : Stacks())
        stack->ChooseToggle->Set(false);
    for (const int quality : {kDebrisN, kDebrisR, kDebrisSR})
        ToggleOf(quality)->Set(false);
    auto debris = ItemPropManager::Instance().GetItems(
        [](const ItemPropInfo& item) { return item.Type == ThingType::Debris && item.SubType == 0; });
    // Stable, so stacks of equal quality keep the order in which the manager gave them.
    std::ranges::stable_sort(debris, {}, &ItemPropInfo::Quality);
    m_ItemGridsPool->Create(debris);
    m_Empty->SetActive(debris.empty());
    UpdateChooseInfo();
}

// Recounts from zero each time instead of adding differences. 3 pieces at 20 and 2 at 50 give a
// count of 5 and a price of 160.
void ShopChipSellPop::UpdateChooseInfo() {
    int64_t count = 0, price = 0;
    std::string names;
    for (const ShopChipSellItem* stack : Stacks()) {
        if (!stack->ChooseToggle->IsOn()) continue;
        count += stack->ChooseCount;
        price += int64_t{stack->itemPropInfo->Price} * stack->ChooseCount;
        names += Format("{0}   x{1}\n", stack->itemPropInfo->Name, stack->ChooseCount);
    }
    m_ChipNames->SetText(names);
    // A chosen stack with a count of 0 still writes a line, so it counts as a choice here and for
    // OnStockChanged.
    m_NoneChosen->SetActive(names.empty());
    m_SelectNum->SetText(std::to_string(count));
    m_ObtainPrice->SetText(std::to_string(price));
}

void ShopChipSellPop::SelectItemByType(int quality, bool isOn) {
    for (ShopChipSellItem* stack : Stacks()) {
        // Switching a toggle on leads to OnChoose, which takes the whole stack and has the sums
        // redone.
        if (stack->itemPropInfo->Quality == quality) stack->ChooseToggle->Set(isOn);
    }
}

// The others of its quality stay chosen.
void ShopChipSellPop::OnItemDeselected(const GEvent& event) {
    constexpr bool kSendCallback = false;
    // With its callback the toggle would run SelectItemByType and deselect the rest of the
    // quality.
    if (CustomToggle* all = ToggleOf(event.GetData<int>(0))) all->Set(false, kSendCallback);
    UpdateChooseInfo();
}

void ShopChipSellPop::OnClickSellBtn() {
    std::vector<Velmark::ShopSelItemsInfo> sold;
    std::string rare, rarest;
    for (const ShopChipSellItem* stack : Stacks()) {
        // Stacks whose slider stands below one piece are left out of the request.
        if (!stack->ChooseToggle->IsOn() || stack->ChooseCount < 1) continue;
        const ItemPropInfo& item = *stack->itemPropInfo;
        Velmark::ShopSelItemsInfo& info = sold.emplace_back();
        info.set_item_type(static_cast<int>(item.Type));
        info.set_item_id(item.ID);
        info.set_item_num(stack->ChooseCount);
        info.set_guid(item.Uid());
        // These texts serve twice: one that isn't empty calls for the question, and both are put
        // into its wording.
        if (item.Quality == kDebrisSSR) rare = " SSR ";
        if (item.Quality == kDebrisSSRPlus) rarest = " SSR+ ";
    }
    if (sold.empty()) return MsgCenter::ShowToast("未选择名片碎片");
    if (rare.empty() && rarest.empty()) return DataAccess::shopModel->CS_SHOP_SEL_ITEMS(sold);
    // The list is copied into the callback, so what is sent is what was chosen at the click, even
    // if the choice changes meanwhile.
    MsgCenter::ShowAlertWithNeverTipToggle(UIPopEventModel::NTTID_SellDebris,
                                           Format("确定要出售{0}{1}名片碎片吗？", rare, rarest),
                                           [sold](const Value&) { DataAccess::shopModel->CS_SHOP_SEL_ITEMS(sold); });
}

}  // namespace CUI::View
