#pragma once

#include "game/cards/roles_model.h"
#include "ui/framework/sub_base_forms.h"

namespace CUI::View {

// The equipment of a position, on the cards screen.
class EquipsPage final : public SubBaseForms {
public:
    void RefreshUI(int, const RolesModel::EquipSlots&) {}

    // For each slot the free piece that beats the worn one, or 0. Whether there is any.
    static bool TryGetBetterEquips(const RolesModel::EquipSlots& infos, RolesModel::EquipIds& eps);
};

}  // namespace CUI::View
