// One whole contest by the clock as its finalist, and the battles as the audience sees them.
#include <cmath>

#include "core/data_access.h"
#include "engine/ui/scroll_view.h"
#include "game/faction_show/alliance_battle_model.h"
#include "tours/battle/watching.h"
#include "tours/story/reading.h"
#include "tours/tour.h"

// Sends the command and waits until the model has moved on by exactly one part. The target is
// worked out first, since CurPart may change as soon as the command is sent. The remainder makes
// the contest a ring: part 3 leads to 4, while After leaves a remainder of 0 and so leads back to
// 1.
static Tour& ToNextPart(Tour& tour) {
    const int next = DataAccess::allianceBattleModel->CurPart % ContestPart::After + 1;
    return tour.Command("nextpart").Await("the next part", [=] {
        return DataAccess::allianceBattleModel->CurPart == next;
    });
}

// The words are checked before the tap, so a different question in the same pop-up stops the tour
// instead of being confirmed.
static Tour& AcceptInvitation(Tour& tour, const std::string& words) {
    return tour.Expect("ConfirmTop", words).Tap("ConfirmTop/ConfirmBtn");
}

static void ChooseTeam(Tour& tour) {
    AcceptInvitation(ToNextPart(tour), "恭喜晋级").Expect("Team1/JoinBtn", "加入战队").Stop("Part02_Teams");
    AcceptInvitation(tour.Tap("Team1/JoinBtn"), "追光少年")
        .Expect("Team1/MembersCountR", "2/3")
        .ExpectNo("Team2/JoinBtn");
    tour.Tap("Team1/RoleIconL").Expect("PlayerInteractionPop").Back();
    // Once joined, JoinBtn is the way out. The same button is tapped again, and the count falls
    // from 2/3 to 1/3.
    tour.Expect("Team1/JoinBtn", "退出战队").Wait(1).Tap("Team1/JoinBtn").Expect("Team1/MembersCountR", "1/3");
    // The choice of team 3 carries into the later parts: the list must show 组3, and PlayKnockout
    // goes on stage when that group's turn comes.
    AcceptInvitation(tour.Tap("Team3/JoinBtn"), "压轴登场").Tap("Team3/ReName").Type("InputField", "小满和朋友们");
    // 15 * 60 is 900 seconds, a quarter of an hour in which the free places of the team fill up.
    tour.Tap("ConfirmBtn").Expect("Team3/TeamNameR", "小满和朋友们").PassTime(15 * 60);
    tour.Expect("Team3/MembersCountR", "3/3").Stop("Captain");
    tour.Tap("GroupListBtn").Expect(RowWith("List", "林小满"), "组3").Stop("KnockoutRoundListUI").Back();
}

// MatchBtn is used twice: the first tap starts the battle, the second one asks for a cheer, with 4
// of 4 left. Both callers must already be in a part where the finalist's own match is being
// prepared.
static void FightOnStage(Tour& tour) {
    tour.Expect("MatchState", "准备中").Tap("MatchBtn").Expect("MatchState", "Battle中").Wait(1);
    AcceptInvitation(tour.Tap("MatchBtn"), "剩余次数4/4").Expect("LiveContent", "第1次应援");
    tour.PassTime(45).Wait(16).Expect("LiveContent", "【我的】");
}

static void PlayKnockout(Tour& tour) {
    AcceptInvitation(ToNextPart(tour), "分组名单")
        .Tap("LiveTab")
        .Expect("TeamStage", "组1即将开始")
        .Stop("Part03_Waiting");
    tour.Tap("CheerBuffBtn")
        .Expect("ToastTop", "当前暂无舞台激励信息")
        .Tap("ReviewBtn")
        .Expect("ToastTop", "功能开发中");
    ToNextPart(tour)
        .Expect("MatchState", "未开始")
        .PassTime(45)
        .Wait(10)
        .Expect("LiveContent", "【")
        .Stop("Part04_Battle");
    ToNextPart(tour).Expect("MatchState", "休息中").Expect("TeamState1/WinFlagL").Stop("Part05_Pause");
    ToNextPart(tour).PassTime(30).Wait(7).Stop("Part06_Battle").Tap("PlayerListBtn").Tap("Tab3");
    // The tab may still show the former teams, so the row count is awaited: 6 rows are two teams
    // of 3.
    tour.Await("the third teams", [&] { return tour.Rows("KnockoutRoundListUI/List") == 6; }).Back();
    ToNextPart(tour).Expect("TeamStage", "组3即将开始").Stop("Part07_Pause");
    FightOnStage(ToNextPart(tour));
    // The board stays open while the button is held, so the picture is taken before Release. The
    // next step then checks that the board has gone.
    tour.Stop("Part08_OnStage").Hold("CheerBuffBtn").Expect("InfoBoard", "1次鼓舞").StopNow("Effects").Release();
    ToNextPart(tour.ExpectNo("InfoBoard")).Expect("KnockoutResult", "林小满").Stop("MatchResultUI");
    tour.Wait(35).Back();  // longer than the offer of the revival would last
}

static void PrepareFinal(Tour& tour) {
    AcceptInvitation(tour, "决赛席位").Expect("Team/TeamNameR", "林小满").Stop("Part09_Revival");
    // Rows 0, 1 and 3 are picked, so the choice needn't be a run of neighbours.
    tour.Tap("RebornBtn").Tap(RowOf("RebList", 0)).Tap(RowOf("RebList", 1)).Tap(RowOf("RebList", 3));
    AcceptInvitation(tour.Stop("RebornTeammateUI").Tap("ConfirmBtn"), "复活").ExpectNo("RebornTeammateUI");
    tour.ExpectNo("RebornBtn").Tap("FinalListBtn").Expect("List", "林小满").Stop("FinalRoundListUI").Back();
    ToNextPart(tour).Expect("TutorChooseItem2/InviteBtn").Stop("Part10_Advisor").Tap("TutorChooseItem2/InviteBtn");
    tour.Stop("TutorsChooseUI").Tap(RowOf("TutorsList", 0) / "InviteBtn");
    // This name must turn up again in PlayFinal as TutorName2.
    AcceptInvitation(tour, "钟晚吟").Expect("TutorChooseItem2/TutorName", "钟晚吟").ExpectNo("TutorsChooseUI");
    ToNextPart(tour).Expect("TutorChooseItem1/BuffEffect", "全队").Stop("Part11_Advisor");
}

static void PlayFinal(Tour& tour) {
    // Leaves for the main screen and comes back, so that the page is built anew in the middle of
    // the contest.
    ToNextPart(tour).BackTo("MainUI").Tap("Btn_Activity").Tap("GotoBtn").Tap("LiveTab");
    tour.Expect("TeamStage", "比赛即将开始").Expect("TutorName2", "钟晚吟").Stop("Part12_Waiting");
    FightOnStage(AcceptInvitation(ToNextPart(tour), "决赛开始"));
    tour.Stop("Part13_Final").Hold("CheerBuffBtn").Expect("InfoBoard", "导师激励效果").Release();
    tour.Tap("PlayerListBtn").Expect("FinalRoundListUI").Back();
    ToNextPart(tour).Expect("FinalResult", "林小满").Stop("BandResult").Back().Expect("MatchState", "Battle结束");
    tour.BackTo("MainUI")
        .Tap("Btn_Activity")
        .Tap("GotoBtn")
        .Expect("AllianceBattleBandInfoUI", "林小满")
        .Stop("Part14_Band");
}

// Goes once round the ring of parts. Each helper takes over in the part where the one before it
// stopped, so their order can't be changed.
TOUR(WholeContest) {
    tours::ReadStory(tour.Begin().Tap("Btn_Activity").Tap("GotoBtn")).Tap("JoinOrInfoBtn").Tap("CustomBtn1");
    tours::SkipBattle(tour).Tap("CloseBtn").Expect("MyInfoItem").Stop("Part01_Audition");
    tour.PassTime(90).Tap("MyInfoItem/VoteBtn").Tap("VoteRankBtn");
    tour.Await("five supporters", [&] { return tour.Rows("FansList") >= 5; }).Stop("OwnSupporters");
    tour.BackTo("AllianceBattleUI");
    ChooseTeam(tour);
    PlayKnockout(tour);
    PrepareFinal(tour);
    PlayFinal(tour);
    // From the last part the ring closes, and the audition is announced again.
    ToNextPart(tour).Expect("ConfirmTop", "海选开始");
}

// The clock is set before Begin, so this player arrives when the teams are already closed: team 3
// has free places, yet there is no JoinBtn. Without a team the buttons of the finalist must be
// missing later as well.
TOUR(WatchingTheFinal) {
    tours::ReadStory(tour.PassTimeTo(19, 1).Begin().Tap("Btn_Activity").Tap("GotoBtn"));
    tour.Expect("Team3/MembersCountR", "1/3").ExpectNo("JoinBtn").BackTo("MainUI").PassTimeTo(20, 16);
    tour.Tap("Btn_Activity").Tap("GotoBtn").Expect("AllianceBattleChooseTutorUI", "全队").ExpectNo("RebornBtn");
    AcceptInvitation(tour.PassTimeTo(20, 33), "决赛开始").Tap("LiveTab").ExpectNo("MyTab").ExpectNo("CheerBuffBtn");
    tour.Expect("MatchState", "Battle中").ExpectNo("MatchBtn");
    tour.PassTime(30).Wait(8).Expect("LiveContent", "【").Stop("AudienceOfTheFinal");

    // New reports don't pull away who has scrolled back.
    const auto* reports = tour.DragBy("LiveScroll", {0, -250}).Wait(2).Find("LiveScroll")->Get<eng::ScrollView>();
    // Both values are read after the drag has had two seconds to settle. They are the state that
    // the later reports are compared with.
    const float offset = reports->Offset().y, range = reports->Range().y;
    // The range has to grow too, or an unmoved offset would prove nothing. A shift from 250 to
    // 250.4 still counts as the same place, one of a whole unit doesn't.
    tour.PassTime(15).Await("more reports above the same place",
                            [&] { return reports->Range().y > range && std::abs(reports->Offset().y - offset) < 1; });
}
