// The contests for the higher grades, and the demotions that make room in them. Those who have signed up are kept with
// the ladder of the grade that they want.
#include <algorithm>

#include "config/config_service.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/battle/simulator.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/grade/ladders.h"
#include "server/items/items.h"
#include "server/social/mails.h"

using namespace Velmark;

namespace server {
namespace {

using ContestRow = Core::Model::GradeChallengeCfg;

struct ContestTimes {
    uint64_t opens, closes, begins, ends, demotes;
};

// In order, from the day of that time on for more than a week.
std::vector<ContestTimes> ContestsFrom(const ContestRow& row, uint64_t time) {
    std::vector<ContestTimes> contests;
    for (int day = DayOf(time); day <= DayOf(time) + 7; ++day) {
        const auto add = [&](int weekday, const auto& signUp, const auto& review, const auto& down) {
            if (signUp.size() < 4 || review.size() < 4 || (weekday && weekday != WeekdayOf(TimeOn(day)))) return;
            contests.push_back({TimeOn(day, signUp[0], signUp[1]), TimeOn(day, signUp[2], signUp[3]),
                                TimeOn(day, review[0], review[1]), TimeOn(day, review[2], review[3]),
                                down.size() < 2 ? 0 : TimeOn(day, down[0], down[1])});
        };
        add(row.WeekTime1, row.RegisterTime1, row.FightTime1, row.DownGradeTime1);
        add(row.WeekTime2, row.RegisterTime2, row.FightTime2, row.DownGradeTime2);
    }
    return contests;
}

uint64_t NextMoment(const ContestRow& row, uint64_t ContestTimes::*moment, uint64_t after) {
    for (const ContestTimes& contest : ContestsFrom(row, after)) {
        if (contest.*moment > after) return contest.*moment;
    }
    return kNever;
}

// And when it ends.
std::pair<GradeRegisterStatus, uint64_t> ContestStatus(const ContestRow& row, uint64_t now) {
    for (const ContestTimes& contest : ContestsFrom(row, now)) {
        if (now < contest.opens) return {GradeRegisterStatus::GrsNotregister, contest.opens};
        if (now < contest.closes) return {GradeRegisterStatus::GrsRegistering, contest.closes};
        if (now < contest.begins) return {GradeRegisterStatus::GrsReviewing, contest.begins};
        if (now < contest.ends) return {GradeRegisterStatus::GrsFihgting, contest.ends};
    }
    return {GradeRegisterStatus::GrsNotregister, 0};
}

bool IsSignUpOpen(const ContestRow& row, uint64_t now) {
    return ContestStatus(row, now).first == GradeRegisterStatus::GrsRegistering;
}

// Those who have signed up, and made-up rivals from the end of the ladder below, which always keeps enough for a list.
std::vector<Player*> Contestants(GameServer& server, const ContestRow& row) {
    constexpr int kRivals = 6, kStaying = 5;
    std::vector<Player*> players;
    for (const auto& signedUp : LadderOf(server, row.GradeID).register_players())
        players.push_back(server.FindPlayer(signedUp.player_id()));
    const auto& below = LadderOf(server, row.GradeID - 1).rank_players();
    for (int index = below.size() - 1, rivals = 0; index >= kStaying && rivals < kRivals; --index) {
        Player* rival = server.FindPlayer(below[index]);
        if (!rival->IsMadeUp()) continue;
        players.push_back(rival);
        ++rivals;
    }
    return players;
}

bool Withdraw(Player& player, const ContestRow& row) {
    auto& list = *LadderOf(player.server, row.GradeID).mutable_register_players();
    const auto own =
        std::find_if(list.begin(), list.end(), [&](const auto& each) { return each.player_id() == player.Id(); });
    if (own == list.end()) return false;
    list.erase(own);
    Give(player, {Thing(ThingType::Currency, row.RequireCyType, row.RequireCyNum)});
    return true;
}

void MailGradeNews(Player& player, int templateId, int grade) {
    MailInfo mail;
    mail.set_template_id(templateId);
    KeyParam& name = *mail.add_mail_params();
    name.set_key("grade");
    name.set_value(ConfigService::Instance().GradeCfgList.GetOne(grade)->Name);
    DeliverMail(player, mail);
}

// Across the screens of all.
void Acclaim(Player& winner, int grade) {
    constexpr int kPromotionNews = 12;  // in TextCfg
    NTF_SHOW_MESSAGE news;
    news.set_msg_id(kPromotionNews);
    for (const auto& [key, value] : {std::pair("player", winner.Get<PlayerInfo>().open_info().name()),
                                     {"grade", ConfigService::Instance().GradeCfgList.GetOne(grade)->Name}}) {
        KeyParam& param = *news.add_params();
        param.set_key(key);
        param.set_value(value);
    }
    winner.server.Push(news);
}

void TellContest(Player& player, const CS_GRADE_REGISTER_INFO&) {
    const ContestRow& row = NextChallenge(player);
    const auto [status, until] = ContestStatus(row, player.server.now);
    SC_GRADE_REGISTER_INFO reply;
    reply.set_grade(row.GradeID);
    reply.set_register_status(static_cast<int>(status));
    reply.set_status_time(until);
    reply.set_office_count(LadderOf(player.server, row.GradeID).rank_players_size());
    for (Player* each : Contestants(player.server, row)) {
        GradeRegisterInfo& listed = *reply.add_grade_players();
        listed.set_player_id(each->Id());
        listed.set_player_name(each->Get<PlayerInfo>().open_info().name());
        if (each == &player) reply.set_is_register(1);
    }
    reply.set_register_count(reply.grade_players_size());
    player.Send(reply);
}

void SignUp(Player& player, const CS_GRADE_REGISTER&) {
    const ContestRow& row = NextChallenge(player);
    if (!IsSignUpOpen(row, player.server.now)) throw Refusal{ErrorCode::EcGradeNoRegistering};
    const auto others = Contestants(player.server, row);
    if (std::ranges::count(others, &player)) throw Refusal{ErrorCode::EcGradeAlreadyRegsiter};
    if (std::ssize(others) >= row.MaxRegister) throw Refusal{ErrorCode::EcGradeRegsiterLimit};
    CheckPromotionNeeds(player);
    Take(player, row.RequireCyType, row.RequireCyNum);
    LadderOf(player.server, row.GradeID).add_register_players()->set_player_id(player.Id());
    player.Send(SC_GRADE_REGISTER());
}

void CancelSignUp(Player& player, const CS_GRADE_CANCEL_REGISTER&) {
    const ContestRow& row = NextChallenge(player);
    if (!Withdraw(player, row)) throw Refusal{ErrorCode::EcGradeNotRegisterInfo};
    if (!IsSignUpOpen(row, player.server.now)) throw Refusal{ErrorCode::EcGradeRegisterCantCancel};
    player.Send(SC_GRADE_CANCEL_REGISTER());
}

void TellContestResult(Player& player, const CS_GRADE_CHALLENGE_RESULT&) {
    if (!player.Get<SC_GRADE_CHALLENGE_RESULT>().grade()) throw Refusal{ErrorCode::EcGradeNotRegisterInfo};
    player.Send(player.Get<SC_GRADE_CHALLENGE_RESULT>());
}

// Who finds no opponent, or needs none since few enough are left, has a bye.
std::vector<Player*> KnockOutRound(const std::vector<Player*>& players, size_t admitted,
                                   SC_GRADE_CHALLENGE_RESULT& result) {
    std::vector<Player*> winners;
    for (size_t next = 0; next < players.size();) {
        const size_t waiting = players.size() - next;
        Player* winner = players[next++];
        GradeMatchInfo& match = *result.add_match_info();
        match.set_match_index(result.match_info_size());
        match.set_is_bye(waiting == 1 || winners.size() + waiting <= admitted);
        *match.mutable_player1() = ArenaEntryOf(*winner);
        if (!match.is_bye()) {
            Player* second = players[next++];
            *match.mutable_player2() = ArenaEntryOf(*second);
            if (!Fight(SideOf(*winner), {SideOf(*second)}, second->server.NewId()).won) winner = second;
        }
        match.set_winner(winner->Id());
        winners.push_back(winner);
    }
    return winners;
}

void HoldContest(GameServer& server, const ContestRow& row) {
    const auto everybody = Contestants(server, row);
    const auto admitted = static_cast<size_t>(row.AdmissionCount);
    SC_GRADE_CHALLENGE_RESULT result;
    result.set_grade(row.GradeID);
    auto winners = everybody;
    while (admitted > 0 && winners.size() > admitted)
        winners = KnockOutRound(winners, admitted, result);
    LadderOf(server, row.GradeID).clear_register_players();
    for (Player* winner : winners) {
        MoveToGrade(*winner, row.GradeID);
        *result.add_promotion() = ArenaEntryOf(*winner);
    }
    for (Player* player : everybody) {
        if (player->IsMadeUp()) continue;
        result.set_is_promotion(GradeOf(*player) == row.GradeID);
        player->Get<SC_GRADE_CHALLENGE_RESULT>() = result;
        MailGradeNews(*player, result.is_promotion() ? row.SuccessMail : row.FailMail, row.GradeID);
        if (result.is_promotion()) Acclaim(*player, row.GradeID);
    }
}

template <uint64_t ContestTimes::*moment>
uint64_t NextOfAnyContest(GameServer&, uint64_t after) {
    uint64_t next = kNever;
    for (const ContestRow& row : ConfigService::Instance().GradeChallengeCfgList)
        next = std::min(next, NextMoment(row, moment, after));
    return next;
}

// Made-up players don't meet among themselves.
void HoldContests(GameServer& server) {
    for (const ContestRow& row : ConfigService::Instance().GradeChallengeCfgList) {
        if (NextMoment(row, &ContestTimes::ends, server.now - 1) != server.now) continue;
        if (!LadderOf(server, row.GradeID).register_players().empty()) HoldContest(server, row);
    }
}

void Demote(Player& player) {
    constexpr int kDemotedMail = 814003;
    const int grade = GradeOf(player);
    if (const ContestRow* next = ConfigService::Instance().GradeChallengeCfgList.GetOne(grade + 1))
        Withdraw(player, *next);
    MoveToGrade(player, grade - 1);
    if (!player.IsMadeUp()) MailGradeNews(player, kDemotedMail, grade - 1);
}

// From the lowest grade up, so that nobody falls twice. It refills the ladders that contests have drawn on.
void DemoteTheLast(GameServer& server) {
    for (const ContestRow& row : ConfigService::Instance().GradeChallengeCfgList) {
        if (NextMoment(row, &ContestTimes::demotes, server.now - 1) != server.now) continue;
        const auto ids = LadderOf(server, row.GradeID).rank_players();
        for (int rank = ids.size(); rank > std::max(row.MaxOffice - row.AdmissionCount, 0); --rank)
            Demote(*server.FindPlayer(ids[rank - 1]));
    }
}

const Schedule s_Contests(&NextOfAnyContest<&ContestTimes::ends>, &HoldContests);
const Schedule s_Demotions(&NextOfAnyContest<&ContestTimes::demotes>, &DemoteTheLast);
const Answers s_ContestAnswers{&TellContest, &SignUp, &CancelSignUp, &TellContestResult};

}  // namespace
}  // namespace server
