// What the equipment page works out for all slots at once.
#include "config/config_service.h"
#include "game/items/equips_page.h"
#include "game/items/item_equip_manager.h"
#include "proto/game_message.pb.h"

namespace CUI::View {

bool EquipsPage::TryGetBetterEquips(const RolesModel::EquipSlots& infos, int cardLevel, RolesModel::EquipIds& eps) {
    eps = {};
    for (int slot = 0; slot < infos.size() && slot < std::ssize(eps); ++slot) {
        // The best piece is looked for by the record's own equip_pos but stored under its list
        // index. If none is found, the entry stays 0.
        const auto worn = static_cast<int64_t>(infos[slot].equip_uuid());
        if (const auto best = ItemEquipManager::Instance().GetBestEquip(infos[slot].equip_pos(), worn, cardLevel))
            eps[static_cast<size_t>(slot)] = best->Uid();
    }
    return eps != RolesModel::EquipIds{};
}

EquipsPage::StrenLimit EquipsPage::TryGetStrenGrow(Gains& growArr, int& coin, int limitLv,
                                                   const RolesModel::EquipSlots& infos) {
    growArr = {};
    std::vector<std::pair<int, size_t>> worn;  // level and slot, so that the least is the next to rise
    for (int slot = 0; slot < infos.size() && slot < MAX_EQUIP_SLOT; ++slot) {
        if (infos[slot].equip_uuid() != 0) worn.emplace_back(infos[slot].equip_level(), slot);
    }
    // Also protects the loop, since min_element has nothing to point at in an empty list.
    if (worn.empty()) return kNothingWorn;

    while (true) {
        // Pairs compare by level, then by slot. Levels 3, 5, 3 rise as slot 0, slot 2, slot 0,
        // slot 2. The references write straight into worn.
        auto& [level, slot] = *std::ranges::min_element(worn);
        const bool hasGained = growArr != Gains{};
        // Once the lowest level has reached the limit, the others have too.
        if (level >= limitLv) return hasGained ? kCanStrengthen : kAtPlayerLevel;
        const auto* next = ConfigService::Instance().EquipIntensifyConsumeCfgList.GetOne(level + 1);
        // If a level costs 100 and 150 coins are there, one slot rises, 50 remain, and the result
        // is still kCanStrengthen.
        if (!next || next->ConsumeCoin > coin) return hasGained ? kCanStrengthen : kSilverShort;
        coin -= next->ConsumeCoin;
        ++level;
        ++growArr[slot];
    }
}

}  // namespace CUI::View
