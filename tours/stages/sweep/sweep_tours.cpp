/*
 * Plays the studios' chapters: the story, the audition battles and then the repeated shooting of a
 * section already passed. GoToTheStudios begins the visit, and a chapter entered for the first
 * time tells its story before its sections can be reached. Shooting uses up attempts and tickets,
 * so its numbers follow from one line to the next.
 */
#include "proto/game_message.pb.h"
#include "tours/battle/watching.h"
#include "tours/story/reading.h"
#include "tours/tour.h"

static Tour& GoToTheStudios(Tour& tour) {
    return tour.Begin().Tap("BtnCity").Tap("BtnSweep2").Expect("PlaySweepUI");
}

TOUR(Audition) {
    GoToTheStudios(tour).Expect("House2/SpecialImg").Expect("LabaTxt", "签名照").Stop("PlaySweepUI");
    tour.Tap("EnterBtn4").Expect(Saying("34级开启"));
    tours::ReadUntilLine(tour.Tap("EnterBtn3"), "落日一天").Stop("ChapterStory");
    tours::ReadStory(tour).Expect("ChallengeBtn").Stop("PlaySweepSection");
    tour.Tap("DropBtn").Expect("TittleTxt", "试镜奇遇").Stop("PlaySweepRewardPop").Back();

    tour.Tap("ChallengeBtn").Wait(0.6).Stop("BeforeSweepAudition");
    tours::SkipBattle(tour.Tap("CustomBtn1")).Tap("FightResultUI/CloseBtn");
    // The win moves the progress on to row 3, and row 2, just passed, now offers shooting.
    tour.Expect(RowOf("SectionListPool", 3), "进行中").Tap(RowOf("SectionListPool", 2)).Expect("SweepBtn");
    tour.Stop("AfterSweepAudition").Tap("PlaySweepSectionUI/BackBtn").Expect("House3", "夏日海岸(3/5)");

    // After a battle the next visit begins in the chapter, whose story has been told.
    tour.Back().Expect("PVEInstanceUI").Tap("BtnSweep2").Expect("ChallengeBtn").ExpectNo("PlotUI");
}

TOUR(AuditionAfterAVisitToTheCards) {
    // The detour to the cards starts from the screen before the battle, and Back must return there
    // with the battle still ready to begin.
    tours::ReadStory(GoToTheStudios(tour).Tap("EnterBtn3")).Tap("ChallengeBtn").Tap("PromoteBtn").Expect("RolesUI");
    tours::SkipBattle(tour.Back().Tap("CustomBtn1")).Tap("FightResultUI/CloseBtn").Expect("House3", "夏日海岸(3/5)");
}

TOUR(Shooting) {
    tour.Me().Get<Velmark::PlayerSweepInfo>().set_free_challenge_times(2);
    tours::ReadStory(GoToTheStudios(tour).Tap("EnterBtn2")).Tap(RowOf("SectionListPool", 1)).Tap("SweepBtn");
    tour.Expect("SpecialDropLeftTxt", "3").Stop("BeforeShooting");
    tour.Tap("SweepOneBtn").Expect("ResultListPool", "第1场").Expect("SpecialDropLeftTxt", "2");
    // The sequence stops by itself when the attempts run out. One single shot and six in sequence
    // make the seventh on the next line.
    tour.Wait(0.5).Tap("SweepSequenceBtn").Expect("SweepSequenceBtn", "停止").Expect(Saying("可拍摄次数不足"));
    tour.Expect("SweepTicketTxt", "剩余0").Expect("ResultListPool", "第7场");

    // With the toggle on and confirmed, an eighth shot succeeds although no ticket is left.
    tour.Tap("ChangerToggle").Tap(Saying("确定")).Wait(1).Tap("SweepOneBtn").Expect("ResultListPool", "第8场");
    tour.Stop("PlaySweepResultPop")
        .Back()
        .Expect("ChallengeTimeTxt", "0")
        .PassTime(1800)
        .Expect("ChallengeTimeTxt", "1");
    // Plus raises the amount from one to two. As the tickets stood at 0, the purchase must show
    // 剩余2.
    tour.Tap("ChallengeAddTimeBtn").Tap("Plus").Expect("NumText", "2").Stop("PlaySweepBuyPop");
    tour.Tap("confirmBtn")
        .Expect(Saying("购买成功"))
        .BackTo("PlaySweepUI")
        .Tap("SweepBtn")
        .Expect("SweepTicketTxt", "剩余2");
}
