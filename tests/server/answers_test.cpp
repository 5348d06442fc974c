// The answers of the first features.
#include "config/config_service.h"
#include "server/cards/cards.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"
#include "tests/server/wire_client.h"
#include "tests/test_client.h"

using namespace Velmark;

namespace {

// Speaks to the server as a client does: Ask sends one request and returns the names of what came
// back, in order, and Last gives the newest message of a type. Some tests also reach into server
// directly, to change a player's data or the clock behind the client's back.
struct Answers : testing::Test, WireClient {
    void PlayAsNew(const std::string& account) {
        Login(account);
        CS_CREATE_PLAYER create;
        create.set_job_index(3);
        create.set_name("Star");
        Ask(create);
        Select(Last<SC_CREATE_PLAYER>().player_id());
    }

    TestClient tables;
};

}  // namespace

TEST_F(Answers, LeadANewPlayerIntoTheGame) {
    EXPECT_EQ(Ask(CS_PLAYER_LIST()), (Names{"NTF_ERROR_CODE", "SC_PLAYER_LIST"}));  // not before the login
    EXPECT_EQ(Login("7"), Names{"SC_LOGIN"});
    Ask(CS_PLAYER_LIST());
    EXPECT_EQ(Last<SC_PLAYER_LIST>().players_size(), 0);

    CS_CREATE_PLAYER create;
    create.set_job_index(2);
    create.set_name("Star");
    Ask(create);
    const Names pushes = Select(Last<SC_CREATE_PLAYER>().player_id());
    // The state that the main screen needs has to come before SC_SELECT_PLAYER; from the first
    // chat message to the end there may be nothing but chat.
    const auto chat = std::find(pushes.begin(), pushes.end(), "NTF_CHAT_MSG_GET");
    EXPECT_EQ(*std::prev(chat), "SC_SELECT_PLAYER");  // the client shows its main screen then
    EXPECT_EQ(std::count(chat, pushes.end(), "NTF_CHAT_MSG_GET"), pushes.end() - chat);
    for (const char* name : {"NTF_SYNC_TIME", "NTF_PLAYER_ATTR", "NTF_ROLE_LIST", "NTF_ROLE_POS_LIST", "NTF_EMBATTLE",
                             "NTF_PROP_LIST", "NTF_MAIN_STAGE_LIST", "NTF_PLOT_REVIEW_LIST", "NTF_NEW_GUIDE_INFO"})
        EXPECT_EQ(std::count(pushes.begin(), pushes.end(), name), 1) << name;
    const RoleInfo& card = Last<NTF_ROLE_LIST>().role_list(0);
    EXPECT_EQ(card.cid(), 1001);
    EXPECT_EQ(card.is_player(), 1);

    Login("7", true);
    EXPECT_EQ(Last<SC_LOGIN>().is_reconnect(), 1);
    Login("7");
    EXPECT_EQ(Last<SC_LOGIN>().is_reconnect(), 0);
}

TEST_F(Answers, LetNoClientGoOnThatHasMissedSomething) {
    // Returns 1 when the server lets the client go on with what it has, 0 when it must select its
    // player again.
    const auto connectAgain = [this] {
        server.Disconnect();
        Connect();
        Login("32", true);
        return Last<SC_LOGIN>().is_reconnect();
    };
    const auto change = [this] { server::Give(server.PlayerOf("32"), {server::Thing(ThingType::Currency, 2, 1)}); };
    PlayAs32();
    server.silent = true;
    change();
    EXPECT_EQ(Ask(CS_HEARTBEAT()), Names());
    server.silent = false;
    // Silence only delays: the push and the reply held back come out first, then the reply to this
    // request, hence two heartbeats. Nothing is lost, so going on is allowed.
    EXPECT_EQ(Ask(CS_HEARTBEAT()), (Names{"NTF_PROP_STATUS", "SC_HEARTBEAT", "SC_HEARTBEAT"}));
    EXPECT_EQ(connectAgain(), 1);

    change();  // and the connection ends before this goes out
    EXPECT_EQ(connectAgain(), 0);
    EXPECT_EQ(Ask(CS_TASK_LIST()), Names());  // about what the client has forgotten since
    Select(32);

    server.Disconnect();
    change();
    EXPECT_EQ(connectAgain(), 0);
}

TEST_F(Answers, RewardWhatPlayersHaveDone) {
    PlayAsNew("7");

    CS_TASK_LIST list;
    list.set_task_type(1);
    Ask(list);
    const TaskInfo first = Last<NTF_TASK_LIST>().tasks(0);
    // A task is at 1 while open, at 2 when done and at 3 once its reward is claimed.
    EXPECT_EQ(first.task_status(), 1);

    CS_FINISH_PLOT_REVIEW watched;
    watched.set_plot_review_id(10101);
    EXPECT_EQ(Ask(watched), (Names{"NTF_PLOT_REVIEW_FINISH", "SC_FINISH_PLOT_REVIEW", "NTF_TASK_STATUS"}));
    EXPECT_EQ(Last<NTF_TASK_STATUS>().modify_tasks(0).task_status(), 2);

    CS_TASK_REWARD reward;
    reward.set_task_id(first.task_id());
    reward.set_task_type(1);
    const Names answer = Ask(reward);
    EXPECT_EQ(std::count(answer.begin(), answer.end(), "NTF_DROP_INFO"), 1);
    EXPECT_EQ(Last<NTF_TASK_STATUS>().modify_tasks(0).task_status(), 3);
    // The claim opens the next task, which travels in the same push behind the claimed one.
    EXPECT_EQ(Last<NTF_TASK_STATUS>().modify_tasks(1).task_status(), 1);
}

TEST_F(Answers, CountWhatTheMainLineAsksFor) {
    PlayAsNew("7");
    server::Player& player = server.PlayerOf("7");
    // The task in hand is the last of the list; it is looked up anew at each call, since claims
    // change the list.
    const auto current = [&]() -> TaskInfo& { return *player.Get<NTF_TASK_LIST>().mutable_tasks()->rbegin(); };

    const auto watch = [&](int part, int) {
        CS_FINISH_PLOT_REVIEW request;
        request.set_plot_review_id(part);
        Ask(request);
    };
    const auto winUpTo = [&](int last, int) {
        CS_CHALLENGE_MAIN_STAGE request;
        for (int stage = 10001; stage <= last; ++stage) {
            request.set_main_stage_id(stage);
            Ask(request);
        }
    };
    const auto activate = [&](int, int) {
        CS_AVWORKS_ACTIVATE request;  // of the work that the task before has brought
        request.set_works_uuid(player.Get<NTF_AVWORKS_WORKS_LIST>().works_info(0).uuid());
        Ask(request);
    };
    const auto click = [&](int, int task) {
        CS_TASK_CLICK request;
        request.set_task_id(task);
        Ask(request);
    };
    const auto train = [&](int level, int) {
        // Writes levels straight into the player's data, never lowering one; the request after it
        // gives the server occasion to report the task as done.
        for (RoleInfo& card : *player.Get<NTF_ROLE_LIST>().mutable_role_list())
            card.set_level(std::max(card.level(), level));
        Ask(CS_IDLE_PLAY_INFO());
    };
    const auto hire = [&](int last, int) {
        CS_ROLE_POS_SELECT request;
        request.set_pos(last);
        // Places 2, 3 and 4 get the cards 5001, 5002 and 5101; any other place makes at() throw.
        request.set_role_uuid(server::AddCard(player, std::array{5001, 5002, 5101}.at(last - 2)).uuid());
        Ask(request);
    };
    const auto strengthen = [&](int levels, int) {
        CS_EQUIP_POS_DRESS dress;
        dress.set_role_pos(1);
        // Needs a piece with Part 1 from stages won before; if there are several, the last one is
        // worn.
        for (const EquipInfo& piece : player.Get<NTF_EQUIP_LIST>().equip_list()) {  // what the stages have dropped
            if (Core::XProto::ConfigService::Instance().EquipsCfgList.GetOne(piece.base().cid())->Part == 1)
                dress.set_to_hat(piece.base().uuid());
        }
        Ask(dress);
        CS_EQUIP_POS_INTENSIFY request;
        request.set_role_pos(1);
        request.set_intensity_level(levels);
        Ask(request);
    };
    const auto breakThrough = [&](int, int) {
        CS_ROLE_BREAKTHROUGH request;
        request.set_role_uuid(server::OwnCard(player).uuid());
        Ask(request);
    };
    const auto doIt = [&](int deed, int) {
        server::CountForTask(player, DailyTaskConditionType{deed});
        Ask(CS_IDLE_PLAY_INFO());
    };
    // Leads from Cond1Type to the deed that fulfils it. Each deed gets the row's Cond1Param1 and
    // Id and ignores what it doesn't need.
    const std::map<int, std::function<void(int, int)>> deeds{{1, watch},    {2, winUpTo},      {4, train},
                                                             {5, hire},     {7, breakThrough}, {8, strengthen},
                                                             {9, activate}, {13, click},       {15, doIt}};
    // Level and goods in plenty, so that no deed fails for want of them.
    Command("setlevel 60");
    for (const auto& item : Core::XProto::ConfigService::Instance().ItemsCfgList) {
        if (item.Id != 100) Command("addprop " + std::to_string(item.Id) + " 100000");
    }
    // Follows the table row by row: claiming a task must bring the one in the next row, which the
    // first check of the next round confirms.
    for (const auto& row : Core::XProto::ConfigService::Instance().TaskCfgList) {
        if (row.Id == 1018) break;  // the boss alone wins no further
        ASSERT_EQ(current().task_id(), row.Id);
        // A condition without a deed here, other than PhoneTopic, must already be met by what came
        // before, as the check for status 2 demands.
        if (const auto deed = deeds.find(row.Cond1Type); deed != deeds.end()) {
            EXPECT_EQ(current().task_status(), 1) << row.Desc1;
            deed->second(row.Cond1Param1, row.Id);
        } else if (row.Cond1Type == static_cast<int>(server::TaskCondition::PhoneTopic)) {
            CS_PHONE_FINISH_TOPIC chat;  // the one that task 1003 has brought
            chat.set_topic_id(812001);
            for (const int answer : {1, 1})
                chat.add_chat_option_id(answer);
            Ask(chat);
        }
        ASSERT_EQ(current().task_status(), 2) << row.Desc1;
        CS_TASK_REWARD claim;
        claim.set_task_id(row.Id);
        claim.set_task_type(1);
        Ask(claim);
    }
}

TEST_F(Answers, LeadThroughTasksThatTheMainLineHasGotSince) {
    PlayAs32();
    auto& tasks = *server.PlayerOf("32").Get<NTF_TASK_LIST>().mutable_tasks();
    // Both ids are copied before the deletion, which moves the elements of the list.
    const int added = tasks[0].task_id(), current = tasks.rbegin()->task_id();
    // Makes it look as if the first task had been put into the table after the player had passed
    // it. The server then offers it as the current one, and its reward leads back to the task the
    // player was at.
    tasks.DeleteSubrange(0, 1);
    CS_TASK_LIST list;
    list.set_task_type(1);
    Ask(list);
    EXPECT_EQ(Last<NTF_TASK_LIST>().tasks().rbegin()->task_id(), added);

    CS_TASK_REWARD claim;
    claim.set_task_type(1);
    claim.set_task_id(added);
    Ask(claim);
    EXPECT_EQ(Last<NTF_TASK_STATUS>().modify_tasks(1).task_id(), current);
}

TEST_F(Answers, LetIdleTimeGather) {
    PlayAs32();
    Ask(CS_IDLE_PLAY_GET());
    server.now += 3600;
    Ask(CS_IDLE_PLAY_INFO());
    EXPECT_EQ(Last<SC_IDLE_PLAY_INFO>().info().played_time(), 3600);
    Ask(CS_IDLE_PLAY_GET());
    EXPECT_EQ(Last<SC_IDLE_PLAY_GET>().info().played_time(), 0);
    EXPECT_EQ(Last<SC_IDLE_PLAY_GET>().info().waste_time(), 3600);
    // 3600 seconds are 60 minutes, at 48 + 7 = 55 a minute: 3300.
    EXPECT_EQ(Last<SC_IDLE_PLAY_GET>().drop_items(0).num(), (48 + 7) * 60);  // by stage and grade

    CS_IDLE_PLAY_GET speedUp;
    speedUp.set_is_speed(1);
    // Two speed-ups are free: 1 is left after the first, 0 after the second, and a third is
    // refused.
    for (const int left : {1, 0}) {
        Ask(speedUp);
        EXPECT_EQ(Last<SC_IDLE_PLAY_GET>().info().free_time(), left);
    }
    Ask(speedUp);
    EXPECT_NE(Last<SC_IDLE_PLAY_GET>().result(), 0);
    // Brings the free ones back, so the next use leaves 1 again.
    server.AdvanceTo(0);
    Ask(speedUp);
    EXPECT_EQ(Last<SC_IDLE_PLAY_GET>().info().free_time(), 1);
}

TEST_F(Answers, PushWhatHasChangedBeforeTheyReply) {
    PlayAs32();
    CS_EQUIP_POS_INTENSIFY strengthen;
    strengthen.set_role_pos(1);
    strengthen.set_equip_pos(5);
    strengthen.set_intensity_level(1);
    // What has changed comes ahead of the reply, so the client is up to date when that arrives;
    // the task status follows it.
    EXPECT_EQ(Ask(strengthen), (Names{"NTF_PROP_STATUS", "NTF_ROLE_POS_STATUS", "NTF_ROLE_STATUS", "SC_ROLE_ATTR",
                                      "NTF_PLAYER_SYN", "SC_EQUIP_POS_INTENSIFY", "NTF_TASK_STATUS"}));
    // equip_pos counts from 1, so position 5 is at index 4.
    EXPECT_EQ(Last<NTF_ROLE_POS_STATUS>().modify_role_pos(0).equip_list(4).equip_level(), 11);
}
