/*
 * Shows what strengthening one slot would bring and sends the request for it. OpenUI opens the
 * window, keeps it in Instance, then fills in level, price and attributes. Both buttons end in
 * DoStrenEp, which works from the values that the last RefreshUI stored, so RefreshUI has to run
 * again whenever the slot's level changes.
 */
#include "game/items/equip_stren_preview_ui.h"

#include <climits>

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/cards/roles_model.h"
#include "game/items/item_equip_manager.h"
#include "game/items/item_prop_manager.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(EquipStrenPreviewUI, BasePop)

namespace CUI::View {

constexpr int kStrengthenCoin = static_cast<int>(CurrencyID::CySilver);

void EquipStrenPreviewUI::OpenUI(const Velmark::EquipPosInfo& info, int rolePos, const EpStrenData& strenData) {
    Instance = UIManager::Instance().OpenUI<EquipStrenPreviewUI>();
    if (!Instance) return;
    Instance->RefreshUI(info, rolePos);
    Instance->SetAttrs(strenData);
}

void EquipStrenPreviewUI::InitUI() {
    BasePop::InitUI();
    m_NormalStrenBtn->onClickCustom = Bind<&EquipStrenPreviewUI::OnClickNormalStren>(this);
    m_FastStrenBtn->onClickCustom = Bind<&EquipStrenPreviewUI::OnClickFastStren>(this);
}

void EquipStrenPreviewUI::RefreshUI(const Velmark::EquipPosInfo& info, int rolePos) {
    m_RolePos = rolePos;
    m_EpPos = info.equip_pos();
    m_Level = info.equip_level();
    // The cap keeps the addition from overflowing at INT_MAX. The label is limited to MaxLv, so
    // both levels read the same there, but SetConsume gets the unlimited value.
    const int next = std::min(m_Level, INT_MAX - 1) + 1;
    m_LvCur->SetText(std::to_string(m_Level));
    m_LvAf->SetText(std::to_string(std::min(next, PlayerRoleInfo::MaxLv)));
    SetConsume(next);
    m_EquipItem->Bind(ItemEquipManager::Instance().GetItem(info.equip_uuid()), false);
}

void EquipStrenPreviewUI::SetConsume(int lv) {
    const auto* row = ConfigService::Instance().EquipIntensifyConsumeCfgList.GetOne(lv);
    // A level without a row in the price table is stored as kNoNextLevel, which DoStrenEp tests
    // before it compares any money.
    m_ConsumeVal = row ? row->ConsumeCoin : kNoNextLevel;
    row ? m_ConsumeNum->SetUI(kStrengthenCoin, row->ConsumeCoin) : m_ConsumeNum->RefreshCount(0);
}

void EquipStrenPreviewUI::SetAttrs(const EpStrenData& data) {
    int grow1 = 0, grow2 = 0;
    // Without a slot record both growths stay 0.
    if (data.EpPosInfo)
        RolesModel::TryGetEpStrenUpgradeAttrValue(grow1, grow2, data.EpPosInfo->equip_pos(), data.Cfg1, data.Cfg2);
    m_Attr1->Init(data.Type1, data.Val1, grow1);
    m_Attr2->Init(data.Type2, data.Val2, grow2);
}

void EquipStrenPreviewUI::DoStrenEp(int levels) {
    if (m_RolePos == 0 || m_EpPos == 0) return;
    // The player's own level is the ceiling. The price checked below is that of the next level
    // alone, also when levels is 0.
    if (m_Level >= PlayerRoleInfo::Level || m_ConsumeVal == kNoNextLevel)
        return MsgCenter::ShowToast("已达当前最大强化等级");
    if (ItemPropManager::Instance().IsMoneyEnough(kStrengthenCoin, m_ConsumeVal, true))
        DataAccess::rolesModel->SendEquipStrenReq(m_RolePos, m_EpPos, levels);
}

}  // namespace CUI::View
