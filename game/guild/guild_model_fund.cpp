// The two buildings, the fund that raises them, and the log.
#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "engine/text/markup.h"
#include "game/guild/fund/guild_contribute_float_ui.h"
#include "game/guild/guild_model.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

using namespace Velmark;

// A null info stands for the player's own guild. Without one the result is null and nothing is
// logged; only a guild that lacks the type is reported as an error. The pointer reaches into the
// guild's record, so use it at once.
const GuildBuildingInfo* GuildModel::GetBuildingInfo(int type, const GuildInfo* info) {
    if (!info) info = DataAccess::guildModel->Status();
    if (!info) return nullptr;
    for (const GuildBuildingInfo& building : info->building_info()) {
        if (building.build_type() == type) return &building;
    }
    Log::Error("未找到建筑信息{0}", type);
    return nullptr;
}

// The secretariat's level picks the table row that holds the limit. A null info again means the
// player's own guild, and a missing building or row gives 0, so nobody fits in.
int GuildModel::GetMaxMembers(const GuildInfo* info) {
    const auto* building = GetBuildingInfo(kSecretariat, info);
    const auto* row = building ? ConfigService::Instance().GuildSecretariatCfgList.GetOne(building->level()) : nullptr;
    return row ? row->MemberLimit : 0;
}

// The level is the one to be reached, not the present one. A level without a row gives -1, while
// an unknown type is only logged and leaves cost as the caller set it, so give it a value
// beforehand.
void GuildModel::TryGetUpgradeCost(int type, int level, int& cost) {
    const auto costOf = [](const auto* row) { return row ? row->Cost : -1; };
    if (type == kSecretariat)
        cost = costOf(ConfigService::Instance().GuildSecretariatCfgList.GetOne(level));
    else if (type == kDepot)
        cost = costOf(ConfigService::Instance().GuildDepotCfgList.GetOne(level));
    else
        Log::Error("设施类型不存在:{0}", type);
}

// The reasons are tested in a fixed order, the secretariat, then the top level, then the fund, and
// the first that applies is reported. The flag is written only on refusal, so it means nothing
// when the result is true.
bool GuildModel::IsCanUpgrade(int type, int curlevel, int& flag) {
    const auto refuse = [&](UpgradeFlag reason) {
        flag = reason;
        return false;
    };
    if (type == kDepot) {
        const auto* secretariat = GetBuildingInfo(kSecretariat);
        // The depot must stay below the secretariat before it is raised: with both at 3 it is
        // refused, with the secretariat at 4 it goes on to the price of level 4.
        if (!secretariat || curlevel >= secretariat->level()) return refuse(kSecretariatFirst);
    }
    int cost = 0;
    // The cap keeps the addition from overflowing: level 3 asks for the price of 4, and INT32_MAX
    // asks for INT32_MAX itself.
    TryGetUpgradeCost(type, std::min(curlevel, INT32_MAX - 1) + 1, cost);
    if (cost == -1) return refuse(kTopLevel);
    // refuse returns false, so the right side runs only when the fund is short and serves to set
    // the flag.
    return DataAccess::guildModel->IsFundEnough(cost, /*istips=*/false) || refuse(kFundShort);
}

// The texts come in the order of the table, one for each row. An unknown type leaves the list
// empty, since it is cleared first.
void GuildModel::TryGetUpgradeDesc(int type, std::vector<std::string>& descs) {
    descs.clear();
    const auto list = [&](const auto& table) {
        for (const auto& row : table)
            descs.push_back(row.Desc);
    };
    if (type == kSecretariat) list(ConfigService::Instance().GuildSecretariatCfgList);
    if (type == kDepot) list(ConfigService::Instance().GuildDepotCfgList);
}

bool GuildModel::IsFundEnough(int count, bool istips) const {
    // A fund that equals the price is enough. Without a guild's record the answer is no, whatever
    // the count.
    if (m_Status && m_Status->guild_fund() >= count) return true;
    if (istips) MsgCenter::ShowToast("资金不足");
    return false;
}

void GuildModel::SendBdUpgradeReq(int bdtype) {
    CS_GUILD_BUILDING_UPGRADE message;
    message.set_building_type(bdtype);
    SendTos(message);
}

void GuildModel::SC_BdUpgradeRes(const SC_GUILD_BUILDING_UPGRADE& message) {
    if (message.result() != 0 || !m_Status) return;
    auto& buildings = *m_Status->mutable_building_info();
    const auto raised = std::ranges::find(buildings, message.building_type(), &GuildBuildingInfo::build_type);
    // The level is the server's own figure, not the old one plus one, so a repeated answer does no
    // harm. The same holds for the fund below.
    if (raised != buildings.end()) raised->set_level(message.level());
    m_Status->set_guild_fund(message.cur_fund());
    MsgCenter::ShowToast("升级成功");
    // Sent after the record has changed, so that listeners who call GetBuildingInfo or
    // IsCanUpgrade see the new level and fund.
    EventManager::Send(E_OnUpgradeBdRes, message.building_type(), message.level());
}

void GuildModel::SendPayFundReq(int fundid) {
    CS_GUILD_PAY_FUND message;
    message.set_pay_fund_id(fundid);
    SendTos(message);
}

void GuildModel::SC_PayFundRes(const SC_GUILD_PAY_FUND& message) {
    if (message.result() != 0) return;
    if (auto* gain = UIManager::Instance().OpenUI<GuildContributeFloatUI>())
        gain->SetUI(message.add_fund(), message.add_contribution());
    // The server's count replaces ours, and IsContributeTimesEnough compares it with the limit.
    // Both events follow the new values, since listeners may read them.
    CurPayFundTimes = message.pay_fund_times();
    if (m_Status) m_Status->set_guild_fund(message.cur_fund());
    EventManager::Send(E_OnUpdatePayFundTimes);
    EventManager::Send(E_OnUpdateFund);
}

void GuildModel::SendPayFundRankReq() {
    SendTos(CS_GUILD_PAY_FUND_RANK());
}

void GuildModel::SC_PayFundRankRes(const NTF_GUILD_PAY_FUND_RANK& message) {
    GuildPayFundRanks.assign(message.pay_fund_rank().begin(), message.pay_fund_rank().end());
    EventManager::Send(E_OnUpdatePayFundRank);
}

void GuildModel::SendGuildEventsReq() {
    SendTos(CS_GUILD_EVENTS());
}

void GuildModel::SC_GuildEventsRes(const SC_GUILD_EVENTS& message) {
    EventInfos.assign(message.guild_events().begin(), message.guild_events().end());
    EventManager::Send(E_OnUpdateGuildEvents);
}

// An id without a row has type 0. GetGuildEventInfos takes 0 as the wish for everything, so such
// an entry shows up in the full log but under no single type.
int GuildModel::GetEventType(int eid) {
    const auto* row = ConfigService::Instance().GuildEventsCfgList.GetOne(eid);
    return row ? row->EventType : 0;
}

std::vector<GuildEventInfo> GuildModel::GetGuildEventInfos(int eventType) const {
    std::vector<GuildEventInfo> events;
    for (const GuildEventInfo& event : EventInfos) {
        if (eventType == 0 || GetEventType(event.event_id()) == eventType) events.push_back(event);
    }
    return events;
}

// Each parameter fills its key's placeholder wherever it occurs: "${name} joined" with the key
// name and the value Ann becomes "Ann joined". An unknown event gives an empty text, and
// placeholders without a parameter stay as they are.
void GuildModel::TryGetEventStr(int eid, std::string& content,
                                const google::protobuf::RepeatedPtrField<GuildEventParam>& eventpm) {
    const auto* row = ConfigService::Instance().GuildEventsCfgList.GetOne(eid);
    content = row ? row->Content : "";
    for (const GuildEventParam& param : eventpm) {
        const std::string place = "${" + param.key() + "}";
        const std::string value = eng::RichEscape(param.value());  // players have typed them
        // The search goes on behind the inserted value. If it started again at the same place, a
        // value that held its own placeholder could be replaced for ever.
        for (size_t at = 0; (at = content.find(place, at)) != std::string::npos; at += value.size())
            content.replace(at, place.size(), value);
    }
}
