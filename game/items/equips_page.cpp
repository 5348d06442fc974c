#include "game/items/equips_page.h"

#include "game/items/item_equip_manager.h"
#include "proto/game_message.pb.h"

ENG_CLASS(EquipsPage, SubBaseForms)

namespace CUI::View {

bool EquipsPage::TryGetBetterEquips(const RolesModel::EquipSlots& infos, RolesModel::EquipIds& eps) {
    eps = {};
    for (int slot = 0; slot < infos.size() && slot < std::ssize(eps); ++slot) {
        const auto worn = static_cast<int64_t>(infos[slot].equip_uuid());
        if (const auto best = ItemEquipManager::Instance().GetBestEquip(infos[slot].equip_pos(), worn))
            eps[static_cast<size_t>(slot)] = best->Uid();
    }
    return eps != RolesModel::EquipIds{};
}

}  // namespace CUI::View
