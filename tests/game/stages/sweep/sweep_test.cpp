/*
 * Checks sweeping from both ends: taps go through the screens, and the outcome is read from the
 * requests, the model or the player's record on the server. The fixture keeps a reference to that
 * record, so a test can set free attempts, tickets and diamonds before it acts. Other tests skip
 * the request and hand the client a push or reply made by hand. Stages are numbered through all
 * chapters, five to each, so chapter 2 holds stages 6 to 10.
 */
#include <gtest/gtest.h>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/local_data_save.h"
#include "game/stages/sweep/play_sweep_model.h"
#include "game/stages/sweep/play_sweep_result_pop.h"
#include "proto/game_message.pb.h"
#include "server/items/items.h"
#include "tests/online_client.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

namespace {

struct Sweeps : testing::Test {
    static constexpr int kDiamond = 2, kTicket = 160017;

    OnlineClient client;
    PlaySweepModel& sweeps = *DataAccess::playSweepModel;
    // Members are set up in the order of their declaration, so client has to stay above the
    // references that are taken from it.
    server::Player& me = client.server.PlayerOf("32");

    void OpenShooting() {
        client.Open("PlaySweepResultPop");
        client.Form<PlaySweepResultPop>("PlaySweepResultPop")->SetInfo(1, 0, *sweeps.GetSweepStageList(1).front());
    }
    // Takes away the surplus, so the player must own at least count of the item. The wait lets the
    // client hear of the change before the next tap.
    void KeepOnly(int item, int count) {
        server::Take(me, item, server::CountOf(me, item) - count);
        client.Wait(0.1);
    }
    int FreeTimes() { return me.Get<PlayerSweepInfo>().free_challenge_times(); }
};

}  // namespace

TEST_F(Sweeps, AChapterKnowsHowFarThePlayerHasCome) {
    // Stage 8 is the third of chapter 2, so chapter 1 is finished with 5 passed, chapter 2 is open
    // with 8 - 5 = 3, and chapter 3 is still shut. A stage outside the current chapter, such as 5
    // or 999, counts as 0 passed. The dot goes out once all five are passed.
    const struct {
        int current, finished, chapter, status, passed;
        bool hasDot;
    } cases[] = {{2, 8, 1, 2, 5, true},   {2, 8, 2, 1, 3, true},   {2, 8, 3, 0, 0, true},  {2, 5, 2, 1, 0, true},
                 {2, 999, 2, 1, 0, true}, {2, 10, 2, 1, 5, false}, {9, 30, 6, 2, 5, false}};
    for (const auto& [current, finished, chapter, status, passed, hasDot] : cases) {
        NTF_SWEEP_INFO push;
        push.mutable_sweep_info()->set_cur_sweep_main_stage_id(current);
        push.mutable_sweep_info()->set_finish_sweep_stage_id(finished);
        client.Receive(push);
        SCOPED_TRACE(push.ShortDebugString());
        EXPECT_EQ(sweeps.SweepStatusDic.at(chapter).OpenStatus, status);
        EXPECT_EQ(sweeps.SweepStatusDic.at(chapter).PassStageCnt, passed);
        EXPECT_EQ(RedTipManager::Instance().IsActiveTip(TipType::PlaySweep), hasDot);
    }
}

TEST_F(Sweeps, SpecialHoursIncludeBothEndsOnBothSides) {
    const struct {
        int hour, minute, second, isOpen;
    } cases[] = {{17, 59, 59, 0}, {18, 0, 0, 1}, {23, 0, 0, 1}, {23, 0, 1, 0}};
    int signal = -1;
    const EventManager::callback hear = [&](const GEvent& event) { signal = event.GetData<int>(0); };
    EventManager::AddListener(EventConstants::PlaySweepRedpointUpdate, hear);
    const uint64_t midnight = client.server.now - 8 * 3600;
    for (const auto& [hour, minute, second, isOpen] : cases) {
        // The difference is unsigned, so the cases must stand in ascending order. Midnight is
        // reckoned as eight hours back, so the first step is 9:59:59 long.
        client.server.Advance(midnight + static_cast<uint64_t>(hour * 3600 + minute * 60 + second) - client.server.now);
        sweeps.CS_GET_SWEEP_STAGE_INFO(sweeps.GetSpecialSweepStageList());
        client.Settle();
        EXPECT_EQ(signal, isOpen) << hour << ':' << minute << ':' << second;
        EXPECT_EQ(std::ranges::any_of(sweeps.GetSweepStageInfo->stage_info(), &SweepStageInfo::is_special_open),
                  isOpen);
    }
    // The callback holds references to local variables and must not outlive this test.
    EventManager::RemoveListener(EventConstants::PlaySweepRedpointUpdate, hear);
}

TEST_F(Sweeps, TheMarksOfSpecialDropsGoAndComeWithTheirHours) {
    client.Open("PlaySweepUI").Wait(0.1);
    for (const auto& [hour, isMarked] : {std::pair{11, true}, {17, false}, {18, true}, {22, false}}) {
        client.server.AdvanceTo(hour, 1);
        EXPECT_EQ(client.Wait(4).Shows("SpecialImg"), isMarked) << hour;
    }
}

TEST_F(Sweeps, ASequenceEndsAtOnceWhenItIsStoppedOrClosed) {
    OpenShooting();
    client.Tap("SweepSequenceBtn").Wait(1.2);
    const int stoppedAt = FreeTimes();
    EXPECT_LE(stoppedAt, 5);
    client.Tap("SweepSequenceBtn").Wait(3);
    EXPECT_EQ(FreeTimes(), stoppedAt);

    // One attempt is used as soon as the sequence starts; closing the window within 0.1 seconds
    // keeps the second from following.
    client.Tap("SweepSequenceBtn").Wait(0.1).Tap("CloseBtn").Wait(3);
    EXPECT_EQ(FreeTimes(), stoppedAt - 1);
}

TEST_F(Sweeps, MoneyPaysOnlyAfterTheQuestionWasConfirmed) {
    me.Get<PlayerSweepInfo>().set_free_challenge_times(1);
    KeepOnly(kTicket, 0);
    KeepOnly(kDiamond, 39);
    OpenShooting();
    // The free attempt pays for the first tap. The question is then left unanswered for 31
    // seconds, and the next tap must not touch the diamonds.
    client.Tap("SweepOneBtn").Wait(0.3).Tap("ChangerToggle").Wait(31).Tap("SweepOneBtn").Wait(0.3);
    EXPECT_EQ(server::CountOf(me, kDiamond), 39);

    client.Tap("ChangerToggle").Tap("ConfirmBtn").Tap("SweepOneBtn").Wait(0.3);
    EXPECT_EQ(client.Sent<CS_SWEEP_STAGE>().is_auto_fill(), 1);
    client.server.received.clear();
    // A sweep costs 20 diamonds here: 39 became 19, which is too little for another, so no request
    // may go out.
    client.Tap("SweepOneBtn").Wait(0.3);
    EXPECT_FALSE(client.server.Take(CS_SWEEP_STAGE::descriptor()));
    EXPECT_EQ(server::CountOf(me, kDiamond), 19);
}

TEST_F(Sweeps, TheLastResultsOfAMultipleSweepComeOneByOne) {
    OpenShooting();
    SC_SWEEP_STAGE reply;
    reply.set_is_multi_sweep(1);
    for (int i = 0; i < 7; ++i)
        *reply.add_drop_items()->add_items() = server::Thing(ThingType::Item, 160001, 1);
    client.Receive(reply).Wait(0.3);
    EXPECT_TRUE(client.Shows("PlaySweepResultItem2"));
    EXPECT_FALSE(client.Shows("PlaySweepResultItem5"));
    client.Wait(2.2);
    EXPECT_EQ(client.Text("PlaySweepResultItem6"), "第7场拍摄片酬");
    EXPECT_TRUE(client.Shows("PlaySweepResultItem6"));
}

TEST_F(Sweeps, NoticesTakeTurnsAndStagesWithoutAHouseArePassedOver) {
    client.Open("PlaySweepUI").Wait(0.1);
    const std::string first = client.Text("LabaTxt");
    EXPECT_FALSE(client.Wait(9).Shows("LabaImg"));
    EXPECT_NE(client.Wait(3).Text("LabaTxt"), first);
    EXPECT_EQ(client.Wait(11).Text("LabaTxt"), first);

    SC_GET_SWEEP_STAGE_INFO reply;
    // Six chapters of five stages end at 30, so 31 is the first id past them. The two extremes
    // would overflow in careless arithmetic on the id. Each entry claims to be open, so the mark
    // stays hidden only if all are skipped.
    for (const int id : {0, -7, 31, INT32_MIN, INT32_MAX}) {
        reply.add_stage_info()->set_sweep_id(id);
        reply.mutable_stage_info()->rbegin()->set_is_special_open(1);
    }
    EXPECT_FALSE(client.Receive(reply).Shows("SpecialImg"));
}

TEST_F(Sweeps, ARefusedAuditionLeavesTheChapterUsable) {
    LocalDataSave::Instance().SaveData("PlaySweep_OpenSection3", 1);
    sweeps.IsChatPlaySweeep = true;
    client.server.Refuse<CS_SWEEP_CHALLENGE_STAGE>(ErrorCode::EcLevelLimit);
    client.Open("PlaySweepUI").Wait(0.2).Tap("ChallengeBtn").Tap("CustomBtn1").Wait(0.2);
    EXPECT_EQ(client.Sent<CS_SWEEP_CHALLENGE_STAGE>().sweep_id(), 13);
    EXPECT_TRUE(client.Tap("PlaySweepSectionItem0").Wait(0.1).Shows("SweepBtn"));
}

TEST_F(Sweeps, TicketsAreBoughtAsFarAsTheDiamondsGo) {
    client.Open("PlaySweepUI");
    KeepOnly(kDiamond, 50);
    // At 20 diamonds each, 50 buy two tickets. The refusal leaves the 50 in place, so that
    // KeepOnly() has 31 to take away next.
    client.server.Refuse<CS_SHOP_BUY_ITEM>(ErrorCode::EcFeeNotenough);
    client.Tap("ChallengeAddTimeBtn").Tap("Max").Tap("confirmBtn").Wait(0.1);
    EXPECT_EQ(client.Sent<CS_SHOP_BUY_ITEM>().buy_num(), 2);

    KeepOnly(kDiamond, 19);
    client.Tap("ChallengeAddTimeBtn").Tap("confirmBtn").Wait(0.1);
    EXPECT_FALSE(client.server.Take(CS_SHOP_BUY_ITEM::descriptor()));
}
