/*
 * Shows what each level of a guild building brings and lets the player ask for the next one.
 * OpenUI passes the type to SetUI, which fills the list of levels and calls ShowLevel for the
 * current level and price. Upgrade sends the request without changing the display; the model's
 * events then bring ShowLevel back with the new values.
 */
#include "game/guild/fund/facility_upgrade_ui.h"

#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/guild/guild_model.h"
#include "proto/common_types.pb.h"
#include "proto/enums.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FacilityUpgradeItem, UIBaseBehaviour)
ENG_CLASS(FacilityUpgradeUI, BasePop)

namespace CUI::View {

void FacilityUpgradeItem::SetUI(int level, const std::string& desc) {
    m_LvLabel->SetText(Format("{0}级", level));
    m_Desc->SetText(desc);
}

void FacilityUpgradeUI::OpenUI(int type) {
    if (auto* pop = UIManager::Instance().OpenUI<FacilityUpgradeUI>()) pop->SetUI(type);
}

void FacilityUpgradeUI::AddListeners() {
    // An upgrade's answer and a fresh guild record can both change the level, so either one
    // redraws it.
    Listen(GuildModel::E_OnUpgradeBdRes, Bind<&FacilityUpgradeUI::ShowLevel>(this));
    Listen(GuildModel::E_OnUpdateGuildInfo, Bind<&FacilityUpgradeUI::ShowLevel>(this));
}

void FacilityUpgradeUI::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&FacilityUpgradeUI::Upgrade>(this);
}

void FacilityUpgradeUI::SetUI(int type) {
    m_Type = type;
    m_SecretaryPhoto->SetActive(type == GuildModel::kSecretariat);
    m_DepotPhoto->SetActive(type == GuildModel::kDepot);
    // The descriptions must be filled before the list is created, since both its length and its
    // lines come from them.
    GuildModel::TryGetUpgradeDesc(type, m_Descs);
    m_ContentList->Create(static_cast<int>(m_Descs.size()), [this](int index) {
        // List positions start at 0 and levels at 1, so the first description belongs to level 1.
        m_ContentList->GetItemComponent<FacilityUpgradeItem>(index)->SetUI(index + 1,
                                                                           m_Descs[static_cast<size_t>(index)]);
    });
    ShowLevel();
}

void FacilityUpgradeUI::ShowLevel() {
    // The type is 0 until SetUI has run, and an event may come before that; then there is nothing
    // to show.
    const auto* building = m_Type == 0 ? nullptr : GuildModel::GetBuildingInfo(m_Type);
    if (!building) return;
    int cost = 0;
    // The price is that of the next level: at level 4, level 5 is looked up. The cap keeps the
    // addition from overflowing an int.
    GuildModel::TryGetUpgradeCost(m_Type, std::min(building->level(), INT32_MAX - 1) + 1, cost);
    m_CurLv->SetText(std::to_string(building->level()));
    // A cost of -1 turns the button off, and the price is then shown as 0 instead of a negative
    // number.
    m_ConfirmBtn->SetInteractable(cost != -1);
    m_MoneyConsume->SetUI(static_cast<int>(CurrencyID::CyAfund), std::max(cost, 0));
}

void FacilityUpgradeUI::Upgrade() {
    GuildModel& model = *DataAccess::guildModel;
    const auto* building = m_Type == 0 ? nullptr : GuildModel::GetBuildingInfo(m_Type);
    if (!building || !model.ValidateAuthority(AuthorityType::FacilityUpgrade, /*istips=*/true)) return;
    int flag = GuildModel::kCanUpgrade;
    // On refusal IsCanUpgrade leaves the reason in flag, which picks the toast below.
    if (GuildModel::IsCanUpgrade(m_Type, building->level(), flag)) return model.SendBdUpgradeReq(m_Type);
    if (flag == GuildModel::kFundShort) MsgCenter::ShowToast("资金不足");
    if (flag == GuildModel::kSecretariatFirst)
        MsgCenter::ShowToast(Format("请先将秘书处升到{0}级", int64_t{building->level()} + 1));
}

}  // namespace CUI::View
