/*
 * Draws one equipment slot of the player's own position and keys its two red tips. SetUI takes the
 * server's record of the slot, then shows either the piece's picture and level or the empty icon.
 * The position it stores is what the tips and the tap use later, so it must run before either has
 * meaning.
 */
#include "game/items/equip_slot_ui.h"

#include "config/config_service.h"
#include "game/items/equips_list_ui.h"
#include "game/items/item_equip_manager.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/effects/ui_effect_manager.h"

ENG_CLASS(EquipSlotUI, CustomToggle)

namespace CUI::View {

void EquipSlotUI::OnCreate() {
    CustomToggle::OnCreate();
    m_EffectUpgradeRedtip->BindEffect("ui_zhuangbeitisheng", {}, 1, kEffectOrder);
    m_EffectUpgradeRedtip->tipType = TipType::EquipStrenSlot;
    RedTip()->tipType = TipType::EquipDressSlot;
    OnClickAct = Bind<&EquipSlotUI::OnClickEpSlot>(this);
}

void EquipSlotUI::SetUI(int rolePos, const Velmark::EquipPosInfo& info) {
    m_RolePos = rolePos;
    // Uid here is the slot's number, not the uuid of the piece.
    Uid = m_EpPos = info.equip_pos();
    m_IsEmpty = info.equip_uuid() == 0;
    // Done before the return for an empty slot, since that slot needs its tips keyed too.
    RefreshRedTips();
    SetLevel(info.equip_level(), m_IsEmpty);
    if (m_IsEmpty) return SpriteTool::SetEquipSlotIcon(m_EpPos, 0, node->Get<Image>());
    if (const auto piece = ItemEquipManager::Instance().GetItem(info.equip_uuid())) SetEquip(piece->ID);
}

void EquipSlotUI::RefreshRedTips() {
    for (UI_RedTip* tip : std::initializer_list<UI_RedTip*>{RedTip(), m_EffectUpgradeRedtip.Get()}) {
        // Position 2, slot 3 gives key 23. Keys stay distinct as long as slot numbers are below
        // 10. Both tips share the key and differ by tipType.
        tip->key = static_cast<int>(int64_t{m_EpPos} + m_RolePos * 10);
        tip->Init();
    }
}

void EquipSlotUI::SetLevel(int level, bool isEmpty) {
    m_Lv->SetText(isEmpty ? "" : std::to_string(level));
}

void EquipSlotUI::SetEquip(int cid) {
    if (const auto* row = ConfigService::Instance().EquipsCfgList.GetOne(cid))
        SpriteTool::SetSpriteByCfg(row->LargeIcons, node->Get<Image>());
}

void EquipSlotUI::OnClickEpSlot() {
    if (m_IsEmpty) EquipsListUI::OpenUI(m_RolePos, m_EpPos);
}

// Anything but kDressed plays the strengthening effect, on a node apart from the one that carries
// the upgrade tip.
void EquipSlotUI::PlayEffect(Effect type) {
    const char* name = type == kDressed ? "ui_zhuangbeichuandai_6" : kStrengthenEffect;
    UIEffectManager::Instance().PlayEffect(name, m_EffectNode2.Get(), {}, 1, kEffectOrder);
}

}  // namespace CUI::View
