/*
 * Lets the player pay into the guild's fund with an item or with diamonds, and lists who has paid.
 * InitUI ties each choice to a configuration row, and OnSelectItem shows the price of the chosen
 * one. Pay sends the request; new counts and remaining times come back as events that run
 * RefreshTimes. The ranking is asked for separately and drawn by RefreshRank.
 */
#include "game/guild/fund/guild_contribute_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/guild/guild_model.h"
#include "game/items/backpack_model.h"
#include "game/items/item_prop_manager.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(ContributePropItem, CustomToggle)
ENG_CLASS(GuildContributeItem, UIBaseBehaviour)
ENG_CLASS(GuildContributeUI, BasePop)

namespace CUI::View {

void ContributePropItem::SetUI(int id) {
    // The id is kept even when the row is missing, as Pay sends it to the server.
    Uid = id;
    const auto* row = ConfigService::Instance().GuildContributeCfgList.GetOne(id);
    if (!row) return;
    Cost = row->PriceNum;
    AddFund = row->Money;
    AddContribution = row->Contribute;
    // RefreshCount looks up the player's stock by this id, so SetUI has to come first.
    m_ItemId = row->ItemId;
    SpriteTool::SetContributeProp(row->Icon + "Bg", m_Bg.Get());
    UiExt::SetNumTxt(m_InfluenceVal.Get(), AddFund);
    UiExt::SetNumTxt(m_ContributeVal.Get(), AddContribution);
    const auto* item = ConfigService::Instance().ItemsCfgList.GetOne(m_ItemId);
    if (!item) return;
    m_PropName->SetText(item->Name);
    SpriteTool::SetSpriteByCfg(item->Icon, m_PropIcon.Get());
}

void ContributePropItem::RefreshCount() {
    PropCount = ItemPropManager::Instance().GetItemCount(m_ItemId);
    // A count of 0 is written in red.
    m_PropCount->SetText(Format(PropCount > 0 ? "{0}" : "<color=red>{0}</color>", PropCount));
}

void GuildContributeItem::SetUI(int count, const std::string& name) {
    m_Count->SetText(UiTool::NumberToSimpleStr(count));
    m_PlayerName->SetText(name);
}

void GuildContributeUI::OpenUI() {
    UIManager::Instance().OpenUI<GuildContributeUI>();
}

void GuildContributeUI::AddListeners() {
    Listen(GuildModel::E_OnUpdatePayFundRank, Bind<&GuildContributeUI::RefreshRank>(this));
    Listen(GuildModel::E_OnUpdatePayFundTimes, Bind<&GuildContributeUI::RefreshTimes>(this));
    // The backpack matters too: gaining or using up an item changes its count and may switch the
    // price between item and diamonds.
    Listen(BackpackModel::Event_PropUpdate, Bind<&GuildContributeUI::RefreshTimes>(this));
}

void GuildContributeUI::InitUI() {
    BasePop::InitUI();
    m_PropsList->E_OnNotifyToggleOn = Bind<&GuildContributeUI::OnSelectItem>(this);
    m_ConfirmBtn->onClickCustom = Bind<&GuildContributeUI::Pay>(this);
    int id = 0;
    // Ids start at 1 and follow the order in which PropItems finds the choices, so the order in
    // the layout decides which row each one shows.
    for (ContributePropItem* item : PropItems())
        item->SetUI(++id);
}

void GuildContributeUI::OnDisplay() {
    BasePop::OnDisplay();
    // The counts must be read before a choice is made, because OnSelectItem decides by PropCount
    // whether to show the diamonds.
    RefreshTimes();
    // The first choice is made just once; a later display keeps what the player had selected.
    if (!m_SelectPropItem) m_PropsList->SetToggleOn(0);
}

void GuildContributeUI::AskServer() {
    DataAccess::guildModel->SendPayFundRankReq();
}

std::vector<ContributePropItem*> GuildContributeUI::PropItems() const {
    // Inactive choices are included, so they too get their row and count.
    return m_PropsList->node->Below<ContributePropItem>(/*withInactive=*/true);
}

void GuildContributeUI::OnSelectItem(CustomToggle* toggle) {
    // The cast is unchecked: the toggles in m_PropsList have to be ContributePropItem objects.
    m_SelectPropItem = static_cast<ContributePropItem*>(toggle);
    m_CostDiamond->SetActive(m_SelectPropItem->PropCount <= 0);
    m_CostNum->SetText(std::to_string(m_SelectPropItem->Cost));
}

void GuildContributeUI::RefreshTimes() {
    const GuildModel& model = *DataAccess::guildModel;
    m_Times->SetText(Format("每日次数<color=#D46C7F>{0}/{1}</color>", model.CurPayFundTimes, model.MaxPayFundTimes));
    for (ContributePropItem* item : PropItems())
        item->RefreshCount();
    // Applied again because the chosen item's count may have reached 0 or risen above it, which
    // shows or hides the diamond price.
    if (m_SelectPropItem) OnSelectItem(m_SelectPropItem.Get());
}

void GuildContributeUI::RefreshRank() {
    const std::vector<Velmark::GuildPayFundRank>& ranks = DataAccess::guildModel->GuildPayFundRanks;
    m_EmptyTips->SetActive(ranks.empty());
    // The callback keeps a copy of the ranks, since the model's own list is cleared or replaced
    // while lines may still be filled.
    m_RankList->Create(static_cast<int>(ranks.size()), [this, kept = ranks](int index) {
        const Velmark::GuildPayFundRank& line = kept[static_cast<size_t>(index)];
        m_RankList->GetItemComponent<GuildContributeItem>(index)->SetUI(line.pay_fund(), line.player_name());
    });
}

void GuildContributeUI::Pay() {
    if (!m_SelectPropItem) return;
    const ContributePropItem& item = *m_SelectPropItem;
    if (!DataAccess::guildModel->IsContributeTimesEnough()) return MsgCenter::ShowToast("捐献次数不足");
    // An item in stock is spent without a question; only a payment in diamonds has to be
    // confirmed.
    if (item.PropCount > 0) return DataAccess::guildModel->SendPayFundReq(item.Uid);
    MsgCenter::ShowConfirm(Format("是否花费{0}钻石进行赞助\n(将为协会增加{1}资金、自己获得{2}贡献)", item.Cost,
                                  item.AddFund, item.AddContribution),
                           {}, {}, [id = item.Uid](const Value&) { DataAccess::guildModel->SendPayFundReq(id); });
}

}  // namespace CUI::View
