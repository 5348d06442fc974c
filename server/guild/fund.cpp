// Payments into a guild's fund, and the buildings that it raises.
#include "config/config_service.h"
#include "engine/base/format.h"
#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "server/game_server.h"
#include "server/guild/guilds.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"

using namespace Velmark;

namespace server {

// Credits a payment to the fund, to the payer's own sum and to the payer's contribution. It takes
// nothing from the player: AnswerPayment charges the price first, while made-up members pay
// without a charge.
void PayFund(Player& player, Guild& guild, const Core::Model::GuildContributeCfg& row) {
    guild.mutable_info()->set_guild_fund(guild.info().guild_fund() + row.Money);
    (*guild.mutable_paid())[player.Id()] += row.Money;
    Contribute(player, guild, row.Contribute);
    Record(player, guild, GuildEvent::Paid, std::to_string(row.Money));
}

namespace {

void ListPayers(Player& player, const CS_GUILD_PAY_FUND_RANK&) {
    std::vector<std::pair<int, uint64_t>> payers;
    for (const auto& [id, paid] : GuildOf(player).paid())
        payers.emplace_back(paid, id);
    // The map has no order of its own. Sorting the pairs puts the largest payment first and, among
    // equal ones, the higher id.
    std::ranges::sort(payers, std::greater());
    NTF_GUILD_PAY_FUND_RANK push;
    for (const auto& [paid, id] : payers) {
        GuildPayFundRank& line = *push.add_pay_fund_rank();
        // The line is already added, so the size is its rank, starting from 1.
        line.set_rank(push.pay_fund_rank_size());
        line.set_player_id(id);
        line.set_player_name(PlayerNameOf(*player.server.FindPlayer(id)));
        line.set_pay_fund(paid);
    }
    player.Send(push);
}

void AnswerPayment(Player& player, const CS_GUILD_PAY_FUND& request) {
    Guild& guild = GuildOf(player);
    MyGuildInfo& own = player.Get<MyGuildInfo>();
    const auto* row = ConfigService::Instance().GuildContributeCfgList.GetOne(request.pay_fund_id());
    if (!row) throw Refusal{ErrorCode::EcParamError};
    if (own.daily_pay_fund_times() >= GuildParams().GuildPayFundTimes) throw Refusal{ErrorCode::EcGuildFundTimesLimt};
    own.set_daily_pay_fund_times(own.daily_pay_fund_times() + 1);
    // One item of the row's kind stands in for the whole price and is used first. The currency is
    // needed only when the player has none, and the fund grows by the same Money either way.
    const bool hasItem = CountOf(player, row->ItemId) > 0;
    if (!hasItem && CountOf(player, row->PriceType) < row->PriceNum) throw Refusal{ErrorCode::EcFeeNotenough};
    hasItem ? Take(player, row->ItemId, 1) : Take(player, row->PriceType, row->PriceNum);
    PayFund(player, guild, *row);
    CountForTask(player, DailyTaskConditionType::DailyTaskCondGuildDonate);
    SC_GUILD_PAY_FUND reply;
    reply.set_add_fund(row->Money);
    reply.set_add_contribution(row->Contribute);
    reply.set_pay_fund_times(own.daily_pay_fund_times());
    reply.set_cur_fund(guild.info().guild_fund());
    player.Send(reply);
    // The payment may have changed the order of payers, so the list follows the reply.
    ListPayers(player, {});
}

void RaiseBuilding(Player& player, const CS_GUILD_BUILDING_UPGRADE& request) {
    // Refuses a player without a guild or whose office lacks this right.
    Guild& guild = GuildOf(player, &Core::Model::GuildAuthorityCfg::FacilityUpgrade);
    GuildInfo& info = *guild.mutable_info();
    const int type = request.building_type();
    // Must precede the uses of type as an index, here and in BuildingLevelOf.
    if (type != kDepot && type != kSecretariat) throw Refusal{ErrorCode::EcParamError};
    const int level = BuildingLevelOf(guild, type) + 1;
    // A level without a row is beyond the highest one and is refused. The lambda is generic
    // because the two buildings have rows of different types.
    const auto costOf = [](const auto* row) { return row ? row->Cost : throw Refusal{ErrorCode::EcParamError}; };
    const int cost = type == kDepot ? costOf(ConfigService::Instance().GuildDepotCfgList.GetOne(level))
                                    : costOf(ConfigService::Instance().GuildSecretariatCfgList.GetOne(level));
    // The depot may reach the guild's level but not pass it. At guild level 3, a depot of level 3
    // has to wait until the secretariat is raised to 4.
    if (type == kDepot && level > info.guild_level()) throw Refusal{ErrorCode::EcGuildLevelLimit};
    if (info.guild_fund() < cost) throw Refusal{ErrorCode::EcFeeNotenough};
    // Changes begin here, after the checks, so a refusal above leaves the fund and the building as
    // they were.
    info.set_guild_fund(info.guild_fund() - cost);
    info.mutable_building_info(type - 1)->set_level(level);
    // The guild's level is that of its secretariat. Raising the depot leaves it unchanged.
    info.set_guild_level(BuildingLevelOf(guild, kSecretariat));
    Record(player, guild, GuildEvent::Upgraded,
           eng::Format("{0}扩建到{1}级", type == kDepot ? "商铺" : "秘书处", level));
    TellGuild(player);  // the reply doesn't tell the guild's level and its room for members
    SC_GUILD_BUILDING_UPGRADE reply;
    reply.set_building_type(type);
    reply.set_level(level);
    reply.set_cur_fund(info.guild_fund());
    player.Send(reply);
}

const Answers s_FundAnswers{&ListPayers, &AnswerPayment, &RaiseBuilding};

}  // namespace
}  // namespace server
