/*
 * Asks the player to confirm strengthening all slots. The caller passes in the records, gains and
 * price already worked out, along with the action to run. Nothing is computed or sent here except
 * the player's choice to skip this question, which goes into rolesModel.
 */
#include "game/items/equips_upgrade_preview_ui.h"

#include "core/data_access.h"
#include "game/items/item_equip_manager.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(EquipsUpgradePreviewUI, BasePop)

namespace CUI::View {

void EquipsUpgradePreviewUI::OpenUI(const RolesModel::EquipSlots& infos, const Gains& grow, int coin,
                                    Callback<> onclick) {
    if (auto* pop = UIManager::Instance().OpenUI<EquipsUpgradePreviewUI>())
        pop->SetUI(infos, grow, coin, std::move(onclick));
}

void EquipsUpgradePreviewUI::InitUI() {
    BasePop::InitUI();
    m_Tips->SetText("*强化后永久生效,更换装备不会影响强化等级");
    m_ConfirmBtn->onClickCustom = Bind<&EquipsUpgradePreviewUI::OnClick>(this);
    m_Switch->onValueChanged.Add(Bind<&EquipsUpgradePreviewUI::OnSwitchValChange>(this));
}

void EquipsUpgradePreviewUI::SetUI(const RolesModel::EquipSlots& infos, const Gains& grow, int coin,
                                   Callback<> onclick) {
    m_Switch->Set(false);
    UiExt::SetNumTxt(m_ConsumeNum.Get(), coin);
    m_OnClick = std::move(onclick);

    std::vector<GrowData> rows;
    for (const Velmark::EquipPosInfo& slot : infos) {
        // A position of 0 wraps round to a huge index and is skipped by the range check. Position
        // 2 reads grow[1], so the gains must be ordered by position.
        const size_t index = static_cast<size_t>(slot.equip_pos()) - 1;
        if (slot.equip_uuid() == 0 || index >= grow.size()) continue;
        if (const auto piece = ItemEquipManager::Instance().GetItem(slot.equip_uuid()))
            rows.push_back({piece->QualityName(), slot.equip_level(), grow[index]});
    }
    m_ItemPool->Create(rows);
}

void EquipsUpgradePreviewUI::OnClick() {
    // The callback leaves the field before it runs, so it cannot run a second time from here.
    std::exchange(m_OnClick, {})();
    ReleaseSelf();
}

void EquipsUpgradePreviewUI::OnSwitchValChange(bool isOn) {
    // Kept in the model and not in the window, so it outlasts closing. It applies as soon as the
    // switch moves, even without confirming.
    DataAccess::rolesModel->IsStrenAllPreviewClose = isOn;
}

}  // namespace CUI::View
