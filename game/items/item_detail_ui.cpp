/*
 * Fills the detail popup in one of two layouts, chosen by whether the thing is equipment. SetUI
 * keeps the thing, switches the panels, and then either writes description and count or hands over
 * to ShowEquip, which adds power, base attributes and the suit. The sources page is filled only
 * when its tab is selected, from the thing that SetUI kept.
 */
#include "game/items/item_detail_ui.h"

#include "config/config_service.h"
#include "game/cards/attrs_detail_preview_ui.h"
#include "game/items/equip_attrs.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(ItemDetailUI, BasePop)

namespace CUI::View {

constexpr int kAboutTab = 0, kSourcesTab = 1;

void ItemDetailUI::OpenUI(const ItemInfoPtr& info) {
    if (auto* pop = UIManager::Instance().OpenUI<ItemDetailUI>()) pop->SetUI(info);
}

void ItemDetailUI::InitUI() {
    BasePop::InitUI();
    m_TabsGroup->E_OnNotifyToggleOn = Bind<&ItemDetailUI::OnTabSelected>(this);
    m_EpMaxLv->onClickCustom = Bind<&ItemDetailUI::OnClickMaxLv>(this);
}

void ItemDetailUI::SetUI(const ItemInfoPtr& info) {
    if (!info) return;
    // Kept before the tab is switched, because OnTabSelected reads it.
    m_ItemInfo = info;
    const bool isEquip = info->Type == ThingType::Equip;
    m_PowInfo->SetActive(isEquip);
    m_Content->SetActive(isEquip);
    m_NumBg->SetActive(!isEquip);
    m_Content2->SetActive(!isEquip);
    m_TabsGroup->SetToggleOn(kAboutTab);
    m_DetailItemInfo->Bind(info, false);
    // The piece is built from the plain ItemInfoBase, so equipment that the player doesn't own can
    // be shown as well.
    if (isEquip) return ShowEquip(EquipInfoBase(*info));
    m_Desc2->SetText(info->Desc);
    UiExt::SetNumTxt(m_ItemNum.Get(), info->Count());
}

void ItemDetailUI::ShowEquip(const EquipInfoBase& piece) {
    m_Pow->SetText(std::to_string(piece.Pow));
    m_Desc->SetText(piece.Desc);
    m_BaseAttr1->BindData(piece.BaseAttr[0]);
    m_BaseAttr2->BindData(piece.BaseAttr[1]);
    ShowSuitBonuses(piece.SubSuitID);
    ShowSuitPieces(piece.SubSuitID);
}

void ItemDetailUI::ShowSuitBonuses(int subSuitId) {
    const EquipAttrs::Bonuses rows = EquipAttrs::SuitRows(subSuitId);
    m_SuitAttrInfo->SetActive(!rows.empty());
    // No slots are added here: with 2 rows and 4 slots, slots 2 and 3 are hidden, while rows
    // beyond the last slot aren't shown.
    for (int i = 0; i < m_SuitAttrList->ChildCount(); ++i) {
        Node* item = m_SuitAttrList->Child(i);
        item->SetActive(i < std::ssize(rows));
        if (i >= std::ssize(rows)) continue;
        const auto& row = *rows[static_cast<size_t>(i)];
        // AttrType is one higher than the index GetAttrName takes: type 3 with value 50 asks for
        // name 2 and puts "+50" behind it.
        const std::string bonus = Format("{0}+{1}", RoleAttr::GetAttrName(row.AttrType - 1), row.AttrValue);
        if (auto* label = UiExt::GetChildComp<TextBase>(item, "AttrLabel")) label->SetText(bonus);
        if (auto* need = UiExt::GetChildComp<TextBase>(item, "Need")) need->SetText(row.Desc);
    }
}

void ItemDetailUI::ShowSuitPieces(int subSuitId) {
    int shown = 0;
    for (const auto& row : ConfigService::Instance().EquipsCfgList) {
        // 0 means no suit, so nothing matches and every slot is hidden below. Matches beyond the
        // last slot are passed over, which keeps the child index in range.
        if (subSuitId == 0 || row.SubSuitID != subSuitId || shown == m_EpList->ChildCount()) continue;
        const Node* item = m_EpList->Child(shown++);
        SpriteTool::SetSpriteByCfg(row.Icon, UiExt::GetChildComp<Image>(item, "itemIcon"));
        SpriteTool::SetItemQualityFrame(row.Quality, UiExt::GetChildComp<Image>(item, "itemGradeBg"));
        if (auto* name = UiExt::GetChildComp<TextBase>(item, "itemName")) name->SetText(row.Name);
    }
    for (int i = 0; i < m_EpList->ChildCount(); ++i)
        m_EpList->Child(i)->SetActive(i < shown);
}

void ItemDetailUI::OnTabSelected(CustomToggle* tab) {
    // ReleaseSelf goes along as a callback, so that the page can close this popup.
    if (m_ItemInfo && tab->ToggleId() == kSourcesTab)
        m_SourcePage->RefreshUI(m_ItemInfo->Source, Bind<&ItemDetailUI::ReleaseSelf>(this));
}

void ItemDetailUI::OnClickMaxLv() {
    if (m_ItemInfo) AttrsDetailPreviewUI2::OpenUI(m_ItemInfo->ID);
}

}  // namespace CUI::View
