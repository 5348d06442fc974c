/*
 * Lists the pieces that a card could wear in one slot and sends the player's choice. CreateEquips
 * filters and sorts the pieces and lets the pool fill one EquipItem for each. A click passes the
 * piece's id back through the callback to OnClickEquipItem, which hides the window and asks the
 * server.
 */
#include "game/items/equips_list_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "game/items/item_equip_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(EquipItem, UIBaseBehaviour)
ENG_CLASS(EquipsListUI, BasePop)

namespace CUI::View {

void EquipItem::SetUI(const std::shared_ptr<ItemEquipInfo>& info, int rolepos, Callback<uint64_t> onclick) {
    m_OnClickEquip = std::move(onclick);
    m_Id = info->Uid();
    m_ItemUI->Bind(info, false);
    m_Pow->SetText(std::to_string(info->Pow));

    const bool isWornHere = info->HostPos == rolepos;
    // Set on both branches, because a pooled item may have shown another piece before.
    m_EquipBtn->SetInteractable(!isWornHere);
    m_EquipBtn->SetLabel(isWornHere ? "穿戴中" : "装备");
    m_EquipBtn->onClickCustom = Bind<&EquipItem::OnClickEquipBtn>(this);

    // HostPos counts from 1 and the role index from 0, so a piece worn at position 3 belongs to
    // role 2. With 0 nobody wears it.
    const RoleBase* wearer =
        info->HostPos > 0 ? DataAccess::rolesModel->GetRoleInfoByIndex(info->HostPos - 1) : nullptr;
    m_Wearer->SetActive(wearer != nullptr);
    if (wearer) SpriteTool::SetRoleHeadIcon(wearer->Icon(), m_RoleIcon.Get());
}

void EquipsListUI::OpenUI(int rolePos, int equipPos) {
    if (auto* pop = UIManager::Instance().OpenUI<EquipsListUI>()) pop->SetUI(rolePos, equipPos);
}

void EquipsListUI::SetUI(int rolePos, int equipPos) {
    m_RolePos = rolePos;
    m_EquipPos = equipPos;
    CreateEquips();
}

void EquipsListUI::CreateEquips() {
    const RoleBase* card = DataAccess::rolesModel->GetRoleInfoByIndex(m_RolePos - 1);
    auto pieces = ItemEquipManager::Instance().GetItems([&](const ItemEquipInfo& piece) {
        // Without a card nothing passes, and the empty notice appears instead of a list.
        return card && piece.EquipPos() == m_EquipPos && piece.Row()->EquipLv <= card->Level();
    });
    // Stable, so pieces that compare as equal keep the order in which the manager gave them.
    std::ranges::stable_sort(pieces,
                             [](const auto& a, const auto& b) { return ItemEquipManager::Compare(*a, *b) < 0; });
    m_Empty->SetActive(pieces.empty());
    // The lambda holds its own copy of the sorted list, so it does not depend on the local one.
    m_EquipListPool->Create(static_cast<int>(pieces.size()), [this, pieces](int index) {
        m_EquipListPool->GetItemComponent<EquipItem>(index)->SetUI(pieces[static_cast<size_t>(index)], m_RolePos,
                                                                   Bind<&EquipsListUI::OnClickEquipItem>(this));
    });
}

void EquipsListUI::OnClickEquipItem(uint64_t equipId) {
    RolesModel::EquipIds ids{};
    // Guards the array access below. Position 3 fills ids[2] and leaves the other entries 0.
    if (m_EquipPos < 1 || m_EquipPos > std::ssize(ids)) return;
    ids[static_cast<size_t>(m_EquipPos - 1)] = equipId;
    Show(false);
    constexpr bool kAllSlots = false;
    DataAccess::rolesModel->SendEquipSelectReq(m_RolePos, kAllSlots, ids);
}

}  // namespace CUI::View
