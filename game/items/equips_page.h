#pragma once

#include "game/cards/roles_model.h"
#include "game/items/equip_attrs.h"
#include "game/items/equip_slot_ui.h"
#include "game/items/equip_stren_preview_ui.h"
#include "game/items/equips_upgrade_preview_ui.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/sub_base_forms.h"

namespace CUI::View {

// The equipment of a position, on the cards screen. A strengthening level belongs to the slot, not to the piece in it.
class EquipsPage final : public SubBaseForms {
public:
    static constexpr int MAX_EQUIP_SLOT = 5;

    using Gains = EquipsUpgradePreviewUI::Gains;
    enum StrenLimit { kCanStrengthen, kNothingWorn, kAtPlayerLevel, kSilverShort };

    void RefreshUI(int roleIndex, const RolesModel::EquipSlots& infos);

    // For each slot the free piece that the card can wear and that beats the worn one, or 0. Whether there is any.
    static bool TryGetBetterEquips(const RolesModel::EquipSlots& infos, int cardLevel, RolesModel::EquipIds& eps);

    // What strengthening all slots gives: a level at a time to the lowest one, as long as the coins last.
    static StrenLimit TryGetStrenGrow(Gains& growArr, int& coin, int limitLv, const RolesModel::EquipSlots& infos);

private:
    Widget<CustomToggleGroup> m_EquipTabs{this, "EquipNav"};
    Widget<ItemToggle> m_EpBaseInfo{this, "EquipBaseInfo"};
    Widget<EquipAttrs> m_EquipAttrs{this, "EquipAttrInfo"};
    Widget<TextBase> m_PowNum{this, "powVal"};
    Widget<TextBase> m_StrenLv{this, "StrenLv"};
    Widget<CustomButton> m_EquipChangeBtn{this, "EquipChangeBtn"};
    Widget<CustomButton> m_StrenBtn{this, "StrenBtn"};
    Widget<CustomButton> m_StrenAllBtn{this, "StrenAllBtn"};
    Widget<Image> m_OneKeyIcon{this, "StrenAllBtn"};
    Widget<UI_EffectRedTip> m_StrenEffectNode{this, "StrenEffectNode"};
    Widget<Node> m_EffectNode{this, "EffectNode"};
    Widget<Node> m_EpDetail{this, "EpDetail"};
    Widget<Node> m_EpEmpty{this, "EpEmpty"};
    WidgetList<EquipSlotUI> m_Slots{this, "Slot"};

    void AddListeners() override;
    void InitUI() override;
    void OnHide() override;

    void PreviewStrenAll();
    void SetState(bool betterEp);
    void RefreshEquipSlots();
    void RefreshDetailUI();
    void SetAttrInfo(const ItemEquipInfo& equipInfo, const Velmark::EquipPosInfo& posInfo);
    void PlayOnSlots(EquipSlotUI::Effect effect);

    void OnEquipTabSelect(CustomToggle* toggle);
    void OnRoleDress(const GEvent& event);
    void OnEquipStren(const GEvent& event);

    void OnClickStrenBtn();
    void OnClickEquipChangeBtn();
    void OnClickDressAllBtn();
    void OnClickStrenAllBtn();
    void StrenAllReq();
    static bool IsStren(StrenLimit limit);  // says why not

    std::shared_ptr<const RolesModel::EquipSlots> m_Infos;
    int m_RolePos = 0;      // from 1
    int m_CurEquipPos = 0;  // from 1; 0 before the first choice
    EpStrenData m_StrenData;

    // What the button for all slots would do.
    RolesModel::EquipIds m_EquipArr{};
    Gains m_GrowPrewArr{};
    StrenLimit m_LimitFlag = kNothingWorn;
    int m_ComsumeVal = 0;
};

}  // namespace CUI::View
