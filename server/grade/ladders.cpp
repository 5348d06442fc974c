/*
 * Keeps, for each grade, a list of player ids whose order is the ranking. LadderOf finds the list,
 * and RankOf reads a player's place from it, entering the player first if the id is absent, so
 * even ArenaEntryOf can change a ladder. The grade itself lives in PlayerInfo and has to agree
 * with the list that holds the id, which is why MoveToGrade changes both together.
 * CheckPromotionNeeds just tests the conditions and moves nobody.
 */
#include "server/grade/ladders.h"

#include <algorithm>

#include "config/config_service.h"
#include "engine/base/format.h"
#include "engine/text/markup.h"
#include "server/account/people.h"
#include "server/cards/cards.h"
#include "server/game_server.h"
#include "server/grade/grade.pb.h"
#include "server/guild/guilds.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"
#include "server/population.h"

using namespace Velmark;

namespace server {

static void MakeUpLadders(GameServer& server, Ladders& ladders, eng::Random&) {
    std::vector<std::pair<int, Player*>> people;
    for (Player* player : server.MadeUpPlayers())
        people.emplace_back(PowerOf(*player), player);
    // Strongest first, so that appending in this order below leaves each ladder already ranked.
    std::ranges::stable_sort(people, std::greater(), [](const auto& person) { return person.first; });
    for (const auto& row : ConfigService::Instance().GradeCfgList) {
        // A grade without an arena gets an empty ladder too, because LadderOf finds a ladder by
        // grade - 1. The rows must therefore run 1, 2, 3 and so on without gaps.
        GradeArenaCache& ladder = *ladders.add_arenas();
        ladder.set_grade(row.GradeID);
        for (const auto& [power, player] : people) {
            if (row.HaveArena && PersonaOf(*player).grade == row.GradeID) ladder.add_rank_players(player->Id());
        }
    }
}
static const MadeUp s_MadeUpLadders{&MakeUpLadders};

// A player whose grade was never set has 0 there and counts as grade 1.
int GradeOf(Player& player) {
    return std::max(player.Get<PlayerInfo>().open_info().grade(), 1);
}

GradeArenaCache& LadderOf(GameServer& server, int grade) {
    Ladders& ladders = server.Get<Ladders>();
    if (grade < 1 || grade > ladders.arenas_size()) throw Refusal{ErrorCode::EcGradeNullGrade};
    return *ladders.mutable_arenas(grade - 1);
}

int RankOf(Player& player) {
    const auto* row = ConfigService::Instance().GradeCfgList.GetOne(GradeOf(player));
    if (!row || !row->HaveArena) return 0;
    auto& ids = *LadderOf(player.server, row->GradeID).mutable_rank_players();
    int above = static_cast<int>(std::ranges::find(ids, player.Id()) - ids.begin());
    // Not on the ladder yet. With 10 ids, a real player gets above = 5, is appended and rotated to
    // index 5, and so ranks 6th. A made-up one keeps above = 10, the rotation moves nothing, and
    // the rank is 11.
    if (above == ids.size()) {
        ids.Add(player.Id());
        if (!player.IsMadeUp()) above /= 2;
        std::rotate(ids.begin() + above, ids.end() - 1, ids.end());
    }
    return above + 1;
}

GradeArenaInfo ArenaEntryOf(Player& player) {
    const PlayerOpenInfo profile = OpenInfoOf(player);
    GradeArenaInfo entry;
    entry.set_rank(RankOf(player));
    entry.set_player_id(player.Id());
    entry.set_level(LevelOf(player));
    entry.set_grade(GradeOf(player));
    entry.set_sex(SexOf(player));
    entry.set_faction(profile.faction());
    entry.set_fight_power(profile.fight_power());
    entry.set_player_name(profile.name());
    entry.set_guild_name(GuildNameOf(player));
    return entry;
}

static void AnnouncePromotion(Player& player, int grade) {
    constexpr int kSystemChannel = 1, kGradeHelp = 100015;
    NTF_CHAT_MSG_GET line;
    line.set_channel_id(kSystemChannel);
    line.set_system_type(1);
    line.set_send_msg(eng::Format("恭喜{0}晋级为<a href=Module=GameBeginUI|Id={1}><color=#D46C7F>[{2}]</color></a>！",
                                  eng::RichEscape(OpenInfoOf(player).name()), kGradeHelp,
                                  ConfigService::Instance().GradeCfgList.GetOne(grade)->Name));
    for (Player* listener : player.server.RealPlayers())
        listener->Send(line);
}

void MoveToGrade(Player& player, int grade) {
    const bool isPromotion = grade > GradeOf(player);
    // The old ladder must be found and left before set_grade, since GradeOf answers with the new
    // grade from then on and RankOf enters the player there.
    auto& left = *LadderOf(player.server, GradeOf(player)).mutable_rank_players();
    left.erase(std::remove(left.begin(), left.end(), player.Id()), left.end());
    player.Get<PlayerInfo>().mutable_open_info()->set_grade(grade);
    const int rank = RankOf(player);
    auto& joined = *LadderOf(player.server, grade).mutable_rank_players();
    // RankOf has put the player in the middle or at the end. After a demotion, rank 6 makes this
    // rotate index 5 to the front and shift the five above down by one. Rank 0 means that there is
    // no arena and nothing to rotate.
    if (!isPromotion && rank) std::rotate(joined.begin(), joined.begin() + rank - 1, joined.begin() + rank);
    if (isPromotion && !player.IsMadeUp()) {
        CountForTask(player, DailyTaskConditionType::DailyTaskCondUpgradeKawei);
        AnnouncePromotion(player, grade);
    }

    NTF_PLAYER_GRADE news;
    news.set_grade(grade);
    player.Send(news);
}

// The row is keyed by the grade it leads to: a player of grade 3 gets row 4.
const Core::Model::GradeChallengeCfg& NextChallenge(Player& player) {
    const auto* row = ConfigService::Instance().GradeChallengeCfgList.GetOne(GradeOf(player) + 1);
    if (!row) throw Refusal{ErrorCode::EcGradeNotTarget};
    return *row;
}

void CheckPromotionNeeds(Player& player) {
    const auto& row = NextChallenge(player);
    if (LevelOf(player) < row.RequireLevel) throw Refusal{ErrorCode::EcPlayerLevel};
    if (player.Get<PlayerFansInfo>().fans() < row.RequireFans) throw Refusal{ErrorCode::EcPlayerFans};
    if (GuildInfluenceOf(player) < row.RequireGuildImpact) throw Refusal{ErrorCode::EcGuildInfluence};
    if (CountOf(player, row.RequireCyType) < row.RequireCyNum) throw Refusal{ErrorCode::EcFeeNotenough};
}

}  // namespace server
