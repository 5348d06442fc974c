// The count of fans, what changes it by itself, and the contract.
#include "server/fans/fans.h"

#include <algorithm>

#include "config/config_service.h"
#include "config/fans_rules.h"
#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/clock.h"
#include "server/commands.h"
#include "server/fans/club.h"
#include "server/fans/fans.pb.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/items/items.h"
#include "server/population.h"

using namespace Velmark;

namespace server {
namespace {

constexpr int kMostFans = 1'999'999'999;

// The first lines are for those whom the sample data names, and for nobody else.
std::string SignatureOf(Player& madeUp) {
    constexpr size_t kNamed = 16;
    const std::vector<std::string> lines = madeUp.server.samples.Lines("social/signatures.txt");
    // Also keeps the remainder below from dividing by zero, which exactly 16 lines would cause.
    if (lines.size() <= kNamed) return "";
    const size_t number = madeUp.Id() - kFirstMadeUp;
    return lines[number < kNamed ? number : kNamed + number % (lines.size() - kNamed)];
}

void MakeUpFans(Player& player, PlayerFansInfo& profile, eng::Random& random) {
    const int level = PersonaOf(player).level;
    const int loyalty = random.Range(30, 71);
    // Grows with the square of the level: at level 10 it is 3000 to 7000, plus up to 96 so that
    // the counts don't look round.
    profile.set_fans(level * level * loyalty + random.Range(0, 97));
    profile.set_signature(SignatureOf(player));
}
const MadeUp s_MadeUpFans{&MakeUpFans};

void PushFans(Player& player) {
    // Called for its effect alone: it founds the club and recounts the applicants before the whole
    // PlayerFansInfo, club included, is copied into the push.
    ClubOf(player);
    SC_FANS_INFO push;
    *push.mutable_fans_info() = player.Get<PlayerFansInfo>();
    player.Send(push);
}

void GreetFans(Player& player) {
    constexpr uint64_t kUntilMainScreen = 3;  // seconds
    PushFans(player);
    PushClub(player);
    FansDays& days = player.Get<FansDays>();
    const int today = DayOf(player.server.now);
    const auto* rules = ConfigService::Instance().FansParamsCfgList.GetOne(1);
    // Counts whole calendar days as 24 hours each: with an OfflineTime of 48, two days away cost
    // nothing and three do, as 72 > 48. A last_seen of 0 marks a first visit, which never costs
    // fans.
    if (rules && days.last_seen() && (today - days.last_seen()) * 24 > rules->OfflineTime)
        player.At(player.server.now + kUntilMainScreen, FansHaveLeft());
    // Only after the comparison above, which needs the day of the previous visit.
    days.set_last_seen(today);
    // Treats a newcomer's first day as if its rumour had been told, so SpreadRumour starts on a
    // later day at the earliest.
    if (!days.last_event()) days.set_last_event(today);
}
const Greeting s_FansGreeting(45, &GreetFans);

void LoseFans(Player& player, const FansHaveLeft&) {
    if (const auto* rules = ConfigService::Instance().FansParamsCfgList.GetOne(1))
        ChangeFans(player, FansNotificationType::FntOffline, 0, {.fans = -rules->OfflineReduceFans});
}

void BeginFansDay(Player& player) {
    // Whoever is connected over midnight gets no new greeting, so the day is noted here. Otherwise
    // somebody who stayed for several days would seem to have been away at the next login.
    if (player.playing && player.IsConnected()) player.Get<FansDays>().set_last_seen(DayOf(player.server.now));
    BeginClubDay(player);
}
const Schedule s_FansDay = Schedule::EachDay(&BeginFansDay);

void TellFans(Player& player, const CS_FANS_INFO&) {
    PushFans(player);
}

// What signing and editing have in common.
template <class Request>
void FillInContract(PlayerFansInfo& profile, const Request& request) {
    constexpr int kMostTags = 3;
    const auto& tables = ConfigService::Instance();
    // A tag must be in the table and be listed exactly once, so a repeated tag fails the whole
    // request.
    const auto isTag = [&](int id) {
        return tables.FansContractCfgList.GetOne(id) && std::ranges::count(request.flags(), id) == 1;
    };
    // All checks come before the first write, so a refused request leaves the profile as it was.
    if (!tables.FansProvinceCityCfgList.GetAt(request.province_code()) || request.flags_size() > kMostTags ||
        !std::ranges::all_of(request.flags(), isTag))
        throw Refusal{ErrorCode::EcParamError};
    profile.set_signature(request.signature());
    profile.set_height(request.height());
    profile.set_weight(request.weight());
    profile.set_province_code(request.province_code());
    profile.set_city_code(request.city_code());
    *profile.mutable_flags() = request.flags();
}

void SignContract(Player& player, const CS_FANS_SIGN_CONTRACT& request) {
    constexpr int kColours = 10;
    PlayerFansInfo& profile = player.Get<PlayerFansInfo>();
    // A sign_time other than 0 marks a signed contract. Birthday, fan colour and the fans' name
    // are set only here; EditContract leaves them alone.
    if (profile.sign_time()) throw Refusal{ErrorCode::EcFansRepeatSignContract};
    if (request.fans_color() < 1 || request.fans_color() > kColours || request.fans_call().empty())
        throw Refusal{ErrorCode::EcParamError};
    FillInContract(profile, request);
    profile.set_birthday(request.birthday());
    profile.set_fans_color(request.fans_color());
    profile.set_fans_call(request.fans_call());
    profile.set_sign_time(player.server.now);
    // Sent before the reply, so the client already has the signed profile when it hears of the
    // success.
    PushFans(player);
    player.Send(SC_FANS_SIGN_CONTRACT());
}

void EditContract(Player& player, const CS_FANS_EDIT_INFO& request) {
    FillInContract(player.Get<PlayerFansInfo>(), request);
    SC_FANS_EDIT_INFO reply;
    reply.set_signature(request.signature());
    reply.set_height(request.height());
    reply.set_weight(request.weight());
    reply.set_province_code(request.province_code());
    reply.set_city_code(request.city_code());
    *reply.mutable_flags() = request.flags();
    player.Send(reply);
}

void TakeMascotGift(Player& player, const CS_FANS_CLUB_ZEROBLACK_REWARD&) {
    PlayerFansInfo& profile = player.Get<PlayerFansInfo>();
    const auto* rules = ConfigService::Instance().FansParamsCfgList.GetOne(1);
    // ChangeFans sets this mark when the share of anti-fans drops to 0, and taking the gift clears
    // it.
    if (!profile.have_zeroblack_reward() || !rules) throw Refusal{ErrorCode::EcAlreadyReward};
    profile.set_have_zeroblack_reward(0);
    Reward(player, FuncType::Fans, Drop(player, rules->ZeroBlackReward));
    player.Send(SC_FANS_CLUB_ZEROBLACK_REWARD());
}

// LoseFans stands among the requests because GreetFans posts FansHaveLeft to the player as a
// delayed message.
const Answers s_FansAnswers{&TellFans, &SignContract, &EditContract, &TakeMascotGift, &LoseFans};

std::string SetFans(Player& player, Words& words) {
    // ChangeFans takes a difference, not a target: 500 wished for with 800 there gives -300.
    ChangeFans(player, FansNotificationType::FntFansEvent, 0, {.fans = words.Number(0, kMostFans) - FansOf(player)});
    return "粉丝数已修改";
}
const Command s_SetFans("setfans [数量]", &SetFans);

std::string SetAntiFans(Player& player, Words& words) {
    const int change = words.Number(0, 100) - player.Get<PlayerFansInfo>().black_ratio();
    ChangeFans(player, FansNotificationType::FntFansEvent, 0, {.blackRatio = change});
    return "黑粉比例已修改";
}
const Command s_SetAntiFans("setblack [百分比]", &SetAntiFans);

}  // namespace

int FansOf(Player& player) {
    return player.Get<PlayerFansInfo>().fans();
}

const Core::Model::FansAttrCfg* FansLevelOf(Player& player) {
    return Core::XProto::FansLevelRow(FansOf(player));
}

// The only place here where the count and the share move together with their note, push, level
// check and gift, so new sources of fans should go through it.
void ChangeFans(Player& player, FansNotificationType reason, int source, FansChange change) {
    constexpr int kNotesKept = 50;
    PlayerFansInfo& profile = player.Get<PlayerFansInfo>();
    // Cuts the change, not the result, so that the note tells what really happened: of 100 fans a
    // loss of 150 takes 100. As the count stays between 0 and kMostFans, neither bound can
    // overflow.
    const int fans = std::clamp(change.fans, -profile.fans(), kMostFans - profile.fans());
    const int share = std::clamp(change.blackRatio, -profile.black_ratio(), 100 - profile.black_ratio());
    if (!fans && !share) return;
    // Must be read before the count changes. The rows are compared by address, so it is a
    // different row that counts, not different values.
    const auto* levelBefore = FansLevelOf(player);
    profile.set_fans(profile.fans() + fans);
    profile.set_black_ratio(profile.black_ratio() + share);
    if (FansLevelOf(player) != levelBefore) ShowAllAttributes(player);

    NTF_FANS_CHANGE push;
    push.set_cur_fans(profile.fans());
    push.set_cur_black_ratio(profile.black_ratio());
    FansNote& note = *push.mutable_note();
    note.set_notification_type(static_cast<int>(reason));
    note.set_notification_param(source);
    note.set_notification_time(player.server.now);
    note.set_add_fans(std::max(fans, 0));
    // A change goes into one of two fields: -30 gives add 0 and sub 30.
    note.set_sub_fans(std::max(-fans, 0));
    note.set_add_black_ratio(std::max(share, 0));
    note.set_sub_black_ratio(std::max(-share, 0));
    *profile.add_fans_notes() = note;
    // Notes are added at the end, so the first is the oldest; the 51st pushes it out.
    if (profile.fans_notes_size() > kNotesKept) profile.mutable_fans_notes()->DeleteSubrange(0, 1);
    player.Send(push);

    // The gift is for reaching 0, not for being there: going from 5 to 0 earns it, while a further
    // reduction at 0 is cut to no change above.
    if (share >= 0 || profile.black_ratio() > 0) return;
    // Only a mark, so reaching 0 again before the gift has been taken doesn't add a second one.
    profile.set_have_zeroblack_reward(1);
    NTF_FANS_ZEROBLACK_REWARD gift;
    gift.set_is_zeroblack_reward(1);
    player.Send(gift);
}

}  // namespace server
