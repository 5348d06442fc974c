/*
 * Lists the gifts in the backpack for one partner and sends a chosen number of one of them.
 * BindData leads to ShowItemsUI, whose last list item turns a toggle on; the selection then runs
 * through ShowItemTip, which sets partnerGiftCfg, favorNum and the bounds of the count. OnSendBtn
 * relies on these three and asks first if points would be lost at the top level. The choice
 * outlives a refresh as long as the bond is unchanged and the gift is still owned.
 */
#include "game/partners/partner_gift_pop.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/items/item_prop_manager.h"
#include "game/partners/partner_tables.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PartnerGiftItem, CustomToggle)
ENG_CLASS(PartnerGiftPop, PartnerPagePop)

namespace CUI::View {
namespace {

// The order of the values is the sort order in ShowItemsUI, so moving one reorders the list.
enum class Liking { Favoured, FavouredByOthers, Plain };

// With Favor1PartnerID of {3, 7}, partner 7 gives Favoured and partner 5 FavouredByOthers. No row,
// or an empty list, gives Plain.
Liking LikingOf(int partnerId, int giftId) {
    const auto* row = ConfigService::Instance().PartnerGiftCfgList.GetOne(giftId);
    if (!row || row->Favor1PartnerID.empty()) return Liking::Plain;
    return std::ranges::count(row->Favor1PartnerID, partnerId) ? Liking::Favoured : Liking::FavouredByOthers;
}

}  // namespace

void PartnerGiftItem::BindData(int curRoleID, const ItemInfoBase& info) {
    ItemID = info.ID;
    SpriteTool::SetSpriteByCfg(info.Icon, imgIcon.Get());
    imgQualityBg->SetSprite(SpriteTool::GetItemQualityBg(info.Quality));
    txtNum->SetText(UiTool::NumberToSimpleStr(info.Count()));
    imgXin->SetActive(LikingOf(curRoleID, ItemID) == Liking::Favoured);
}

void PartnerGiftPop::InitUI() {
    BasePop::InitUI();
    SendBtn->onClickCustom = Bind<&PartnerGiftPop::OnSendBtn>(this);
    ItemSelectGroup->E_OnNotifyToggleOn = Bind<&PartnerGiftPop::OnItemSelected>(this);
    inputNum->OnValueChangeAct = Bind<&PartnerGiftPop::OnNumChange>(this);
}

// After a gift the choice begins anew. A new day and somebody new leave it as it is.
void PartnerGiftPop::BindData(const PartnerModel::Partner& info) {
    // Stores the new bond and compares it with the old one. Going from (7, 3, 40) to (7, 3, 60)
    // drops the kept gift, as does a difference in any other part. info must not be null here.
    const auto before = std::exchange(m_Bond, {info->cid(), info->bondage_level(), info->bondage()});
    if (m_Bond != before) partnerGiftCfg = nullptr;
    partnerInfo = info;
    ShowItemsUI();
}

void PartnerGiftPop::ShowItemsUI() {
    constexpr int kGiftSubType = 3;
    auto gifts = ItemPropManager::Instance().GetItems(
        [](const ItemPropInfo& item) { return item.Type == ThingType::Item && item.SubType == kGiftSubType; });
    goEmpty->SetActive(gifts.empty());
    goContainer->SetActive(!gifts.empty());
    const int curRoleID = partnerInfo->cid();
    // Stable, so gifts of equal liking keep the order in which GetItems returned them.
    std::ranges::stable_sort(gifts, {}, [&](const auto& gift) { return LikingOf(curRoleID, gift->ID); });

    const auto kept = std::ranges::find_if(
        gifts, [this](const auto& gift) { return partnerGiftCfg && gift->ID == partnerGiftCfg->Id; });
    // The kept gift may have been used up. Then the first gift is chosen with a count of 1.
    if (kept == gifts.end()) partnerGiftCfg = nullptr;
    // Both values are copied before the toggles change, because selecting a gift resets the number
    // field and with it curCount. A kept gift at index 2 with a count of 4 comes back as exactly
    // that.
    const int chosen = partnerGiftCfg ? static_cast<int>(kept - gifts.begin()) : 0;
    const int chosenCount = partnerGiftCfg ? curCount : 1;
    ItemSelectGroup->SetAllTogglesOff();
    const int count = static_cast<int>(gifts.size());
    // Captures the list by value, so the callback doesn't depend on this method's locals if the
    // pool calls it later.
    ItemPool->Create(count, [=, this](int index) {
        auto* item = ItemPool->GetItemComponent<PartnerGiftItem>(index);
        item->BindData(curRoleID, *gifts[static_cast<size_t>(index)]);
        item->SetToggleId(index);
        // The choice waits for the last item, when the toggles have their ids; this relies on the
        // pool filling in index order. The count follows the toggle, as ShowItemTip would
        // otherwise reset it.
        if (index != count - 1) return;
        ItemSelectGroup->SetToggleOn(chosen);
        inputNum->SetCurNum(chosenCount);
    });
}

void PartnerGiftPop::OnItemSelected(CustomToggle* toggle) {
    ShowItemTip(toggle->node->Get<PartnerGiftItem>()->ItemID);
}

void PartnerGiftPop::ShowItemTip(int ChooseItemId) {
    const auto owned = ItemPropManager::Instance().GetItem(ChooseItemId);
    // Null if the item is no longer owned or has no gift row, and OnSendBtn then refuses to send.
    // An owned item without a row still shows its name and description.
    partnerGiftCfg = owned ? ConfigService::Instance().PartnerGiftCfgList.GetOne(ChooseItemId) : nullptr;
    if (!owned) return;
    itemToggle->Bind(owned, /*istips*/ false);
    ItemName->SetText(owned->Name);
    ItemDesc->SetText(owned->Desc);
    if (!partnerGiftCfg) return Log::Error("PartnerGiftCfg has no row {0}", ChooseItemId);
    ShowFavDesc();
    ResetInputNum(owned->Count());
}

void PartnerGiftPop::ShowFavDesc() {
    const bool isFavoured = LikingOf(partnerInfo->cid(), partnerGiftCfg->Id) == Liking::Favoured;
    favorNum = isFavoured ? partnerGiftCfg->Favor1Degree : partnerGiftCfg->AddDegree;
    txtXin->SetText(Format("{0}的好感度：+{1}", PartnerTables::NameOf(partnerInfo->cid()), favorNum));
}

// The upper bound is the smaller of the stock and the day's remaining gifts: 10 owned and 3 left
// give 1 to 3. With none left both bounds are 0.
void PartnerGiftPop::ResetInputNum(int owned) {
    const int left = DataAccess::partnerModel->leastGiftCount;
    inputNum->MIN_NUM = std::min(1, left);
    inputNum->InitUI(inputNum->MIN_NUM, std::min(owned, left));
}

void PartnerGiftPop::OnSendBtn() {
    // This check comes first because the code below reads partnerGiftCfg and a favorNum that
    // belongs to it.
    if (!partnerGiftCfg) return MsgCenter::ShowToast("请选择一个礼物赠送！");
    if (PartnerTables::IsTopLevel(partnerInfo->bondage_level())) return MsgCenter::ShowToast("亲密度已满，无需赠送！");
    if (DataAccess::partnerModel->leastGiftCount < 1) return MsgCenter::ShowToast("没有送礼次数啦！");
    if (Overflow() < 1) return Send();
    const std::string question = Format(
        "本次赠送<color=#ff0000>{0}</color>个<color=#ff0000>{1}</color>，"
        "亲密度会达到上限溢出<color=#ff0000>{2}</color>，是否继续",
        curCount, partnerGiftCfg->Name, Overflow());
    MsgCenter::ShowConfirm(question, {}, {}, {this, [this](const Value&) { Send(); }});
}

// It is only looked at one level below the top.
int64_t PartnerGiftPop::Overflow() const {
    const auto* level = ConfigService::Instance().PartnerBondageCfgList.GetOne(partnerInfo->bondage_level());
    if (!level || !PartnerTables::IsTopLevel(level->Id + 1)) return 0;
    // With 90 points, two gifts of 20 and a limit of 100, the overflow is 30. Zero or less means
    // that all the points fit. The product is made in 64 bits so that a large count can't overflow
    // an int.
    return partnerInfo->bondage() + int64_t{favorNum} * curCount - level->UpgradeBondage;
}

// The count is 0 when a new day has begun since the gift was chosen.
void PartnerGiftPop::Send() {
    // Checked again because the confirmation is answered later, and a refresh may have dropped the
    // choice by then.
    if (!partnerGiftCfg) return;
    DataAccess::partnerModel->CS_PARTNER_SEND_GIFT(partnerInfo->cid(), partnerGiftCfg->Id, std::max(curCount, 1));
}

}  // namespace CUI::View
