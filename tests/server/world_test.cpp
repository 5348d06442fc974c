// What the server gives to all features: state that lasts, whole requests, other players, the clock and commands.
#include <unistd.h>

#include <fstream>

#include "engine/base/error.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/clock.h"
#include "server/items/items.h"
#include "server/population.h"
#include "server/save_file.h"
#include "server/world.pb.h"
#include "tests/server/wire_client.h"
#include "tests/test_client.h"

using namespace Velmark;
using testing::HasSubstr;
namespace fs = std::filesystem;

namespace {

constexpr int kDiamonds = 2;
constexpr int kScores = 160002;  // of which account 32 has 86

// A feature of these tests: it writes down when it has run, in a state that the game keeps nowhere.
std::string& Diary(server::GameServer& server) {
    // SC_GM serves as a place to store the text. State of the server is taken back with a refused
    // request, and the diary with it.
    return *server.Get<SC_GM>().mutable_result_msg();
}
void Note(server::GameServer& server, const std::string& what) {
    Diary(server) += what + "@" + std::to_string(server::HourOf(server.now)) + " ";
}
void NoteWorld(server::GameServer& server) {
    Note(server, "world");
}
void NotePlayer(server::Player& player) {
    Note(player.server, player.account);
}
void NoteAlarm(server::Player& player, const server::Alarm& alarm) {
    Note(player.server, alarm.type());
    // Thrown after the note is written, so the note must vanish with all else the alarm did.
    if (alarm.type() == "refused") throw server::Refusal{ErrorCode::EcFail};
}
// Nothing names these three objects again: constructing them before main is what makes the servers
// of this program take the notes. The player's schedule stands first here, yet the world's note is
// expected first.
const server::Schedule s_PlayerNotes = server::Schedule::EachDay(&NotePlayer);
const server::Schedule s_WorldNotes = server::Schedule::EachDay(&NoteWorld);
const server::Answers s_AlarmNotes{&NoteAlarm};

void SetAlarms(server::GameServer& server) {
    // The clock starts at 8, so early falls on 9, refused on 10 and late on 4 the next day. The
    // one called never lies 99 hours ahead, beyond the two days that are run. They are set out of
    // order and must still run by time.
    for (const auto& [name, hours] : {std::pair{"late", 20}, {"refused", 2}, {"early", 1}, {"never", 99}}) {
        server::Alarm alarm;
        alarm.set_type(name);
        server.FindPlayer(2100)->At(server.now + hours * server::kHour, alarm);
    }
}

std::string BytesIn(const fs::path& file) {
    std::ifstream stream(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(stream), {}};
}

// The process id keeps test programs that run side by side apart. The server's file has a folder
// to itself, so that AfterAKill can copy that folder whole.
struct World : testing::Test {
    World() { fs::create_directories(folder / "running"); }
    ~World() override { fs::remove_all(folder); }

    // The files as a server would leave them that is killed at this moment.
    fs::path AfterAKill() {
        // Copies the folder and not just the file, as the database may keep changes in files
        // beside it. Works once per test, since fs::copy throws on files that exist.
        fs::copy(folder / "running", folder / "killed");
        return folder / "killed" / file.filename();
    }

    TestClient tables;
    const fs::path folder = fs::temp_directory_path() / ("world_test_" + std::to_string(getpid()));
    const fs::path file = folder / "running/server.sqlite";
};

}  // namespace

TEST_F(World, GoesOnAfterTheServerWasKilled) {
    WireClient before({.file = file});
    before.PlayAs32();
    for (const char* line : {"setlevel 40", "addprop 160002 14", "addrole 7002", "addtime 2d"})
        before.Command(line);
    // Player 2100 is changed and 2101 only looked at. The first must be in the file, the second
    // must come out the same without being in it.
    before.server.FindPlayer(2100)->Get<PlayerInfo>().mutable_open_info()->set_grade(9);
    const std::string stranger = server::FriendInfoOf(*before.server.FindPlayer(2101)).DebugString();
    const uint64_t lastId = before.server.NewId();
    CS_FANS_EDIT_INFO edit;
    edit.set_signature("明天见。");
    before.Ask(edit);

    // The first server is still running, so nothing that it would write at its end is in the copy.
    const fs::path left = AfterAKill();
    std::vector<std::string> others;
    for (const auto& row : server::SaveFile(left).Read()) {
        if (row.owner.starts_with("made-up")) others.push_back(row.owner);
    }
    EXPECT_EQ(others, Names{"made-up 2100"});

    WireClient after({.file = left});
    EXPECT_EQ(after.server.now, before.server.now);
    server::Player* player = after.server.FindPlayer(32);
    ASSERT_TRUE(player);
    EXPECT_EQ(server::LevelOf(*player), 40);
    // These are the 20 that the account has from the start and the 14 added.
    EXPECT_EQ(server::CountOf(*player, kScores), 34);
    EXPECT_TRUE(server::HasCard(*player, 7002));
    EXPECT_EQ(player->Get<PlayerFansInfo>().signature(), "明天见。");
    EXPECT_EQ(after.server.FindPlayer(2100)->Get<PlayerInfo>().open_info().grade(), 9);
    EXPECT_EQ(server::FriendInfoOf(*after.server.FindPlayer(2101)).DebugString(), stranger);
    EXPECT_GT(after.server.NewId(), lastId);
    after.server.FollowWall(server::ServerOptions().start + 60);
    EXPECT_EQ(after.server.now, before.server.now + 60);  // still two days ahead
}

TEST_F(World, NamesAFileThatItCannotReadAndLeavesIt) {
    const fs::path text = folder / "text", damaged = folder / "damaged", cut = folder / "cut";
    std::ofstream(text) << "These are somebody's notes, and long enough to be looked at.";
    // A file that opens, but with a row whose bytes are no valid message: the varint that they
    // begin never ends.
    server::SaveFile(damaged).Write({{"account 32", "Velmark.PlayerInfo", "\xff\xff"}});
    // The temporary client is gone at the end of the statement, so its server has let go of the
    // file before it is cut.
    WireClient({.file = cut}).PlayAs32();
    fs::resize_file(cut, fs::file_size(cut) / 2);
    for (const fs::path& bad : {text, damaged, cut}) {
        const std::string bytes = BytesIn(bad);
        EXPECT_THAT([&] { server::GameServer({.file = bad}); },
                    testing::ThrowsMessage<eng::Error>(HasSubstr(bad.string())));
        EXPECT_TRUE(BytesIn(bad) == bytes) << bad;
    }
}

TEST_F(World, TakesBackAllOfARefusedRequest) {
    WireClient client;
    client.PlayAs32();
    server::Player& player = client.server.PlayerOf("32");

    CS_ROLE_UP_LEVEL request;
    request.set_role_uuid(117);
    *request.add_items() = server::Thing(ThingType::Item, kScores, 20);  // is taken and pushed
    *request.add_items() = server::Thing(ThingType::Item, 160001, 999);
    // The account has 20 scores but not 999 of 160001, so the refusal comes after the first item
    // was taken. The push for that item must be dropped too: only the error and the answer come
    // back.
    EXPECT_EQ(client.Ask(request), (Names{"NTF_ERROR_CODE", "SC_ROLE_UP_LEVEL"}));
    EXPECT_EQ(server::CountOf(player, kScores), 20);

    server::Player& other = *client.server.FindPlayer(2001);
    // Touches one thing of each kind: another player's card, state of the server, a message to be
    // pushed and the clock. Whole must undo them all and return the code that was thrown.
    const auto refusal = client.server.Whole([&] {
        server::OwnCard(other).set_level(1);
        Note(client.server, "refused");
        client.server.Push(NTF_DROP_INFO());
        client.server.Advance(server::kDay);
        throw server::Refusal{ErrorCode::EcFail};
    });
    EXPECT_EQ(refusal, ErrorCode::EcFail);
    // A push or a time sync left over from the refused work would show up beside this answer.
    EXPECT_EQ(client.Ask(CS_HEARTBEAT()), Names{"SC_HEARTBEAT"});
    EXPECT_EQ(server::LevelOf(other), 35);
    EXPECT_EQ(Diary(client.server), "");
    EXPECT_EQ(client.server.now, server::ServerOptions().start);
}

TEST_F(World, RunsTheSameInAJumpInARestartAndWhileWaiting) {
    constexpr uint64_t kSpan = 2 * server::kDay;
    // Starting at 8, two days pass midnight twice; refused has left no note and never isn't due.
    const std::string expected = "early@9 world@0 32@0 late@4 world@0 32@0 ";
    WireClient jumping, waiting({.file = file});
    for (WireClient* client : {&jumping, &waiting}) {
        client->PlayAs32();
        SetAlarms(client->server);
        client->server.Step();
    }
    server::GameServer restarted({.file = AfterAKill()});

    jumping.server.Advance(kSpan);
    EXPECT_EQ(Diary(jumping.server), expected);
    EXPECT_EQ(jumping.Ask(CS_HEARTBEAT()).front(), "NTF_SYNC_TIME");
    EXPECT_EQ(jumping.Last<NTF_SYNC_TIME>().timestamp(), jumping.server.now);

    restarted.FollowWall(restarted.now + kSpan);
    restarted.Step();
    EXPECT_EQ(Diary(restarted), expected);

    // Steps of 20 minutes meet each full hour, so an alarm finds the clock at the hour it was set
    // for.
    for (; waiting.server.now < jumping.server.now; waiting.server.Step())
        waiting.server.now += 20 * server::kMinute;
    EXPECT_EQ(Diary(waiting.server), expected);
}

TEST_F(World, HasOtherPlayersWhoAreTheSameEverywhere) {
    WireClient client;
    std::set<std::string> names;
    std::map<int, std::vector<int>> powersByGrade;
    for (server::Player* other : client.server.MadeUpPlayers()) {
        const PlayerOpenInfo profile = server::OpenInfoOf(*other);
        names.insert(profile.name());
        powersByGrade[profile.grade()].push_back(profile.fight_power());
        EXPECT_NE(profile.system_head_id(), 0);
        EXPECT_EQ(server::SexOf(*other), server::PersonaOf(*other).sex);
    }
    EXPECT_EQ(names.size(), 250u);
    EXPECT_EQ(powersByGrade.size(), 9u);
    int weaker = 0;
    for (auto& [grade, powers] : powersByGrade) {
        EXPECT_GE(powers.size(), 9u) << grade;
        std::sort(powers.begin(), powers.end());
        // The call of exchange gives the middle power of the grade before and stores this one. The
        // map goes through the grades in rising order, so the middles must rise too: 100, 200, 150
        // would fail at the third.
        EXPECT_GT(powers[powers.size() / 2], std::exchange(weaker, powers[powers.size() / 2])) << grade;
    }

    client.PlayAs32();
    client.Ask(CS_FRIEND_INFO());
    CS_QUERY_PLAYER query;
    query.set_player_id(2001);
    query.set_query_type(static_cast<int>(QueryType::QueryPlayerRole));
    client.Ask(query);
    // The power that the list of friends shows must be the sum over the cards that the query
    // shows.
    int power = 0;
    for (const RoleAttrInfo& card : client.Last<SC_QUERY_PLAYER>().role_cache().role_attrs())
        power += card.fight_power();
    EXPECT_EQ(client.Last<SC_FRIEND_INFO>().friends(0).fight_power(), power);
    EXPECT_EQ(client.Last<SC_FRIEND_INFO>().friends(0).player_name(), "夜班唐小路");
    EXPECT_EQ(client.Last<NTF_CHAT_MSG_GET>().sender_info().name(), "雨天贝斯");

    for (const auto& [name, result] :
         {std::pair{"夜班唐小路", ErrorCode::EcNameBeenUsed}, {" \u3000 ", ErrorCode::EcParamError}}) {
        // The first name belongs to a made-up player; the second consists of blanks only, one of
        // them the wide U+3000.
        CS_RENAME rename;
        rename.set_name(name);
        client.Ask(rename);
        EXPECT_EQ(client.Last<SC_RENAME>().result(), static_cast<int>(result));
    }
}

TEST_F(World, AnswersEachCommandWithAText) {
    WireClient client;
    // Without a chosen player the command is still answered, with a request to enter the game.
    EXPECT_EQ(client.Command("setlevel 2"), "请先进入游戏");
    client.PlayAs32();
    const std::pair<const char*, const char*> cases[] = {{"", "setlevel [等级]"},
                                                         {"fly", "没有这条指令"},
                                                         {"setlevel", "用法: setlevel"},
                                                         {"setlevel 4x", "用法"},
                                                         {" setlevel  999 ", "等级已设为 60"},
                                                         {"addprop 2 -5", "用法"},
                                                         {"addprop 2 5 more", "用法"},
                                                         {"addprop 2 60", "钻石 ×60"},
                                                         {"addprop 200301 2", "×2"},
                                                         {"addprop 77777 1", "没有这件物品"},
                                                         {"addrole 5001", "已拥有"},
                                                         {"addrole 1001", "没有这位艺人"},
                                                         {"addtime 999d", "用法"},
                                                         {"addtime h", "用法"},
                                                         {"addtime 90m", "2026-01-01 09:30:00"},
                                                         {"settime 24:00", "用法"},
                                                         {"settime 9:15", "2026-01-02 09:15:00"}};
    // The lines run on one server, so their order matters: 8:00 and 90 minutes make 9:30, and 9:15
    // has then passed, which puts settime on the next day.
    for (const auto& [line, answer] : cases)
        EXPECT_THAT(client.Command(line), HasSubstr(answer)) << line;
    // Only the valid line with 60 may count; the refused -5 and "5 more" must add nothing.
    EXPECT_EQ(server::CountOf(client.server.PlayerOf("32"), kDiamonds), 8700);
    EXPECT_EQ(client.Last<NTF_SYNC_TIME>().timestamp(), client.server.now);
    // The start is a Thursday, so one day later is day 5.
    EXPECT_EQ(server::WeekdayOf(client.server.now), 5);
}
