/*
 * Shows suits with the bonuses reached by their piece counts, then runs a callback when the window
 * is released. OpenUI drops the suits that don't count, fills the list and only then stores the
 * callback.
 */
#include "game/items/equips_suits_ui.h"

#include "engine/base/format.h"
#include "game/cards/roles_model.h"
#include "game/items/equip_attrs.h"
#include "game/items/items_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(EquipsSuitItem, UIBaseBehaviour)
ENG_CLASS(EquipsSuitsUI, BasePop)

namespace CUI::View {

void EquipsSuitItem::BindData(const EpSuitData& data) {
    if (const auto rows = EquipAttrs::SuitRows(data.SubSuitId); !rows.empty()) {
        const char* color = ItemsTool::GetQualityColor(rows.front()->Quality);
        m_SuitName->SetText(Format("<color={0}>{1}</color>", color, rows.front()->SuitName));
    }
    m_SuitCountLabel->SetText(Format("装备<color=#BEBE89>{0}</color>件", data.Count));
    std::vector<RoleAttr> attrs;
    // The count decides which bonuses go into attrs, and the list shows just those.
    RolesModel::CalcuEpSuitAttr(data.SubSuitId, data.Count, attrs);
    m_GrowList->Create(attrs);
}

void EquipsSuitsUI::OpenUI(const std::vector<EpSuitData>& suitDatas, const Callback<>& callback) {
    std::vector<EpSuitData> suits = suitDatas;
    std::erase_if(suits, [](const EpSuitData& suit) { return suit.Count <= 1; });
    // With no suit left, or no window opened, the callback is not stored and does not run.
    auto* pop = suits.empty() ? nullptr : UIManager::Instance().OpenUI<EquipsSuitsUI>();
    if (!pop) return;
    pop->SetUI(suits);
    pop->OnCloseCallback = callback;
}

void EquipsSuitsUI::ReleaseSelf() {
    // A second release stops here, so the callback is not run again.
    if (Destroyed()) return;
    BasePop::ReleaseSelf();
    // Taken out of the field before it runs, and after the base release, so what it opens comes
    // after this window.
    std::exchange(OnCloseCallback, {})();
}

}  // namespace CUI::View
