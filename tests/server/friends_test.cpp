// Two accounts, which take turns on one connection.
#include <gtest/gtest.h>

#include "tests/server/wire_client.h"
#include "tests/test_client.h"

using namespace Velmark;

TEST(TwoAccounts, BecomeFriendsTalkAndPart) {
    TestClient tables;
    WireClient wire;
    wire.Login("other");
    CS_CREATE_PLAYER role;
    role.set_job_index(2);
    role.set_name("星光");
    wire.Ask(role);
    const uint64_t other = wire.Last<SC_CREATE_PLAYER>().player_id();
    const auto playTheOther = [&] {
        wire.Login("other");
        wire.Select(other);
    };
    // Returns a copy, so a later answer of the same type can't change what was read.
    const auto lists = [&] {
        wire.Ask(CS_FRIEND_INFO());
        return wire.Last<SC_FRIEND_INFO>();
    };

    wire.PlayAs32();
    CS_FRIEND_APPLY application;
    application.set_player_id(other);
    wire.Ask(application);
    // The second application must be refused and leave no second entry, so the other finds just
    // one.
    wire.Ask(application);
    EXPECT_EQ(wire.Last<SC_FRIEND_APPLY>().result(), static_cast<int>(ErrorCode::EcFriendRepeatedApply));

    playTheOther();
    ASSERT_EQ(lists().other_apply_list_size(), 1);
    CS_FRIEND_EXAMINE agreement;
    // The agreement names no player; one application is waiting, and it must become one friend.
    agreement.set_agree(static_cast<int>(DecisionType::DecisionAgree));
    wire.Ask(agreement);
    ASSERT_EQ(lists().friends_size(), 1);
    CS_FRIEND_TALK talk;
    talk.set_player_id(32);
    talk.set_msg("你好");
    wire.Ask(talk);

    wire.PlayAs32();
    CS_FRIEND_UNREAD unread;
    unread.set_player_id(other);
    // The talk was sent while 32 wasn't being played, so it must have been kept and counted.
    wire.Ask(unread);
    EXPECT_EQ(wire.Last<SC_FRIEND_UNREAD>().unread_count(), 1u);
    CS_FRIEND_DEL parting;
    parting.set_player_id(other);
    wire.Ask(parting);

    playTheOther();
    // Parting by one side must empty the list of the other too.
    EXPECT_EQ(lists().friends_size(), 0);
}
