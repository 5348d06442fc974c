/*
 * Shows one thing and offers to sell, use or compose it. RefreshUI stores the thing, and the
 * button handlers read that stored thing when tapped. The configuration row decides which buttons
 * appear and what using means: asking for an amount, asking for a choice, or following a link.
 * Requests leave through BackpackModel only after the dialogs and checks have passed, and nothing
 * here changes the amount itself.
 */
#include "game/items/detail_page.h"

#include "config/config_service.h"
#include "config/links.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "game/items/backpack_model.h"
#include "game/items/gift_box_select_ui.h"
#include "game/items/item_prop_manager.h"
#include "game/items/item_sell_ui.h"
#include "game/items/props_batch_ui.h"
#include "ui/framework/link_navigation.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(DetailPage, UIBaseBehaviour)

namespace CUI::View {
namespace {

// Matched against the row's UseType as 1, 2, 3 and 4, so the order of the names matters.
enum ItemUse { kUseAmount = 1, kUseChoice, kUseLink, kUseOnOwnCard };

constexpr int kInspirationItem = 160021;

// Shows the toast itself, so callers just stop on false. Without a card of the player's own there
// is nothing to hold back, and it gives true.
bool CanOwnCardLearn() {
    const RoleBase* own = DataAccess::rolesModel->Player();
    if (!own || !own->IsMaxLv()) return true;
    MsgCenter::ShowToast("已达最大等级");
    return false;
}

// The callback keeps only the id, not the thing. The last argument is 0 because there is no
// content to choose.
void AskHowManyToUse(const ItemInfoPtr& item) {
    PropsBatchUI::OpenUI(item,
                         [id = item->ID](int count) { DataAccess::backpackModel->SendUsePropItemReq(id, count, 0); });
}

void AskWhichGift(const ItemInfoBase& box, const std::vector<int>& gifts) {
    GiftBoxSelectUI::OpenBoxSelectUI(gifts, box.Count(), [id = box.ID](int count, int index) {
        Log::Info("ID: {0} Count:{1} SelectId:{2}", id, count, index + 1);
        // The window counts choices from 0 and the request from 1: the first gift, index 0, is
        // sent as 1.
        DataAccess::backpackModel->SendUsePropItemReq(id, count, index + 1);
    });
}

void ComposeItem(int id) {
    const auto* row = ConfigService::Instance().ItemComposeCfgList.GetOne(id);
    if (!row) return;
    // Ownership is checked only for things that can be had once, and before the amount, so an
    // owner hears that reason first. Besides cards and works, HaveIt is true only for debris,
    // which gets the general message below.
    if (row->IsSole == 1 && DataAccess::backpackModel->HaveIt(row->CompositionType, row->CompositionID)) {
        if (ThingType::Rolecard == row->CompositionType) return MsgCenter::ShowToast("当前已拥有该角色，无法合成");
        if (ThingType::Avworks == row->CompositionType) return MsgCenter::ShowToast("当前已拥有该作品，无法合成");
        return MsgCenter::ShowToast("当前已拥有该物品，无法合成");
    }
    // The amount is read now, not when the dialog opened, as it may have changed meanwhile. With 8
    // pieces and a StuffCount of 10 it stops here.
    if (ItemPropManager::Instance().GetItemCount(id) < row->StuffCount)
        return MsgCenter::ShowToast("当前数量不足以合成");
    DataAccess::backpackModel->SendCompositeItemReq(id);
}

}  // namespace

void DetailPage::OnCreate() {
    UIBaseBehaviour::OnCreate();
    m_SaleBtn->onClickCustom = Bind<&DetailPage::OnClickSaleBtn>(this);
    m_UseBtn->onClickCustom = Bind<&DetailPage::OnClickUseBtn>(this);
    m_ComposeBtn->onClickCustom = Bind<&DetailPage::OnClickComposeBtn>(this);
}

void DetailPage::RefreshUI(const ItemInfoPtr& info) {
    // The caller has to activate the node first; otherwise the page keeps the previous thing.
    if (!info || !node->ActiveSelf()) return;
    m_CurItemInfo = info;
    SetDetail();
    ShowFunctionBtn();
}

void DetailPage::SetDetail() {
    m_Content->SetText(m_CurItemInfo->Desc);
    m_ItemUI->Bind(m_CurItemInfo);
}

void DetailPage::ShowFunctionBtn() {
    const bool isEquip = m_CurItemInfo->Type == ThingType::Equip;
    // Equipment isn't looked up in this table, so its row stays null. That is why each condition
    // below tests isEquip before it reads the row.
    const auto* row = isEquip ? nullptr : ConfigService::Instance().ItemsCfgList.GetOne(m_CurItemInfo->ID);
    if (!isEquip && !row) return;
    SetSale(isEquip || row->SellType == 1);
    SetUse(isEquip || row->UseType != 0);
    SetCompose(!isEquip && row->Composite != 0);
}

void DetailPage::SetUse(bool isShow) {
    m_UseBtn->Show(isShow);
    if (isShow) m_UseBtn->SetLabel("使用");
}

void DetailPage::SetCompose(bool isShow) {
    m_ComposeBtn->Show(isShow);
    if (isShow) m_ComposeBtn->SetLabel(m_CurItemInfo->Type == ThingType::Item ? "一键合成" : "合成");
}

bool DetailPage::IsCanUse(int cid) {
    return cid != kInspirationItem || CanOwnCardLearn();
}

void DetailPage::OnClickSaleBtn() {
    ItemSellUI::OpenUI(m_CurItemInfo);
}

void DetailPage::OnClickUseBtn() {
    if (!m_CurItemInfo) return;
    // Equipment has to leave before the lookup, since it is put on from the cards screen and not
    // used up here.
    if (m_CurItemInfo->Type == ThingType::Equip) return LinkNavigation::UILink(Link::Cards);
    const auto* row = ConfigService::Instance().ItemsCfgList.GetOne(m_CurItemInfo->ID);
    if (!row || !IsCanUse(row->Id)) return;
    // The level check belongs to the fourth kind alone. IsCanUse has already covered the one item
    // that needs it whatever its kind.
    if (row->UseType == kUseAmount || (row->UseType == kUseOnOwnCard && CanOwnCardLearn()))
        AskHowManyToUse(m_CurItemInfo);
    if (row->UseType == kUseChoice) AskWhichGift(*m_CurItemInfo, row->UseParams1);
    if (row->UseType == kUseLink && row->UseConsumeTrans != 0) LinkNavigation::UILink(Link{row->UseConsumeTrans});
}

// The id is captured when the question is asked, so a later change of the chosen thing doesn't
// alter what gets composed.
void DetailPage::OnClickComposeBtn() {
    if (!m_CurItemInfo) return;
    MsgCenter::ShowConfirm("是否一键合成所有" + m_CurItemInfo->QualityName(), {}, {},
                           [id = m_CurItemInfo->ID](const Value&) { ComposeItem(id); });
}

}  // namespace CUI::View
