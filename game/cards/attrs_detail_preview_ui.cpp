/*
 * Fills two popups that compare attributes at the start and at the peak, one for cards and one for
 * equipment. Each computes the first state, builds the first list from it, then computes the
 * second state in the same variables and builds the second list. The order therefore matters: a
 * list must be created before its values are overwritten.
 */
#include "game/cards/attrs_detail_preview_ui.h"

#include "config/config_service.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/cards/roles_model.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(AttrsDetailPreviewUI, BasePop)
ENG_CLASS(AttrsDetailPreviewUI2, BasePop)

namespace CUI::View {

constexpr int kFullStrengthLevel = 60;

void AttrsDetailPreviewUI::OpenUI(int cardId) {
    // OpenUI may give no form, and then nothing is filled.
    if (auto* form = UIManager::Instance().OpenUI<AttrsDetailPreviewUI>()) form->SetUI(cardId);
}

void AttrsDetailPreviewUI::SetUI(int cardId) {
    m_HighestTitle->SetText(Format("满级({0}级)属性", PlayerRoleInfo::MaxLv));
    RoleAttrList attrs;
    RolesModel::TryCalculRoleBaseAttrs(cardId, 1, attrs);
    m_AttrList1->Create(attrs.GetAttrs());
    RolesModel::TryCalculRoleBaseAttrs(cardId, PlayerRoleInfo::MaxLv, attrs);
    m_AttrList2->Create(attrs.GetAttrs());
}

void AttrsDetailPreviewUI2::OpenUI(int epId) {
    if (auto* form = UIManager::Instance().OpenUI<AttrsDetailPreviewUI2>()) form->SetUI(epId);
}

void AttrsDetailPreviewUI2::SetUI(int epId) {
    const auto* piece = ConfigService::Instance().EquipsCfgList.GetOne(epId);
    if (!piece) return;
    // Copies, because the config row is shared and must stay as it is while the strengthening
    // changes these values.
    int value1 = piece->InitAttrValue1;
    int value2 = piece->InitAttrValue2;
    // Captures the values by reference, so the same lambda shows the initial ones first and the
    // strengthened ones on its second call.
    const auto showIn = [&](ListPool& list) {
        RoleAttrList attrs;
        // The config counts attribute types from 1 and the list from 0: type 4 goes to index 3.
        attrs.SetVal(piece->InitAttrType1 - 1, value1);
        attrs.SetVal(piece->InitAttrType2 - 1, value2);
        list.Create(attrs.GetNonNegativeList());
    };
    showIn(*m_AttrList1);
    // The row must match both the piece's IntensifyID and level 60, as the table holds levels for
    // various ids.
    const auto* strength = ConfigService::Instance().EquipIntensifyCfgList.Find([=](const auto& row) {
        return row.IntensifyID == piece->IntensifyID && row.IntensifyLevel == kFullStrengthLevel;
    });
    RolesModel::TryGetEpStrenAttrValue(value1, value2, piece->Part, strength);
    showIn(*m_AttrList2);
}

}  // namespace CUI::View
