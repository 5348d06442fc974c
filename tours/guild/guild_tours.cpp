/*
 * Plays the life of a guild from both sides: choosing a platform, applying and founding without
 * one, then leading, paying, building and fighting in an existing one. Tours that begin in a guild
 * come in through EnterHall, and the two about joining first take guild and platform away. Time is
 * moved by hand, because admission, the wait after leaving and the talk in the chat depend on it.
 * The setguild command supplies funds and influence, so that limits can be met from both sides.
 */
#include "proto/game_message.pb.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/guild/guilds.h"
#include "server/items/items.h"
#include "tours/battle/watching.h"
#include "tours/guild/without_guild.h"
#include "tours/story/reading.h"
#include "tours/tour.h"

using namespace Velmark;

// The pennant must carry the name the guild has at the start, so this can't be used after a
// renaming or in another guild.
static Tour& EnterHall(Tour& tour) {
    return tour.Tap("BtnAlliance").Expect("GuildUI/Pennant", "不打烊俱乐部");
}

static Tour& ConfirmQuestion(Tour& tour, const std::string& words) {
    return tour.Expect("ConfirmTop", words).Tap("ConfirmTop/ConfirmBtn");
}

TOUR(PlatformAndAdmission) {
    constexpr int kPlatformTask = 1021;
    // The platform is cleared as well as the guild, since the choice between the two is offered to
    // players who have none.
    tours::WithoutGuild(tour).Me().Get<PlayerInfo>().mutable_open_info()->clear_faction();
    tours::ComeTo(tour.Begin(), kPlatformTask, 10020);
    tours::ReadUntilLine(tour.Tap("BtnAlliance"), "两大平台").Stop("PlatformStory");
    // Leaves without choosing. The next tap on BtnAlliance must lead straight back to the choice,
    // with no story to read again.
    tours::ReadUntil(tour, "AllianceChooseUI").Stop("AllianceChooseUI").BackTo("MainUI");
    tour.Tap("BtnAlliance").Tap("Choose1Btn").Stop("PlatformQuestion");
    ConfirmQuestion(tour, "derar").Expect("RankTitle", "derar协会列表").Expect("LeftPanel", "每一颗");
    tour.Await("the task", [&] {
        // The id isn't compared here: the wait relies on ComeTo having made kPlatformTask the last
        // task in the list.
        return tour.Me().Get<NTF_TASK_LIST>().tasks().rbegin()->task_status() ==
               static_cast<int>(TaskStatusType::TsRecieve);
    });
    tour.Tap(RowWith("ScrollView", "满天星") / "ApplyBtn").Expect(Saying("还没达到"));
    tour.Tap(RowWith("ScrollView", "不打烊")).Expect("LeftPanel", "有夜宵");
    tour.Tap(RowWith("ScrollView", "不打烊") / "ApplyBtn").Expect("Mark").Stop("GuildApplyUI");
    // An application is granted within 20 seconds further down. Here 30 pass after it was
    // withdrawn, and the player must still be without a guild.
    tour.Tap(Saying("取消申请")).ExpectNo("Mark").PassTime(30).Expect("GuildApplyUI");
    tour.Type("SearchInput", "没有这家")
        .Tap("SearchSwitch")
        .Expect("EmptyNode")
        .ExpectNo("LeftPanel")
        .Stop("NoGuildFound")
        .Tap("SearchSwitch");
    // The second tap on SearchSwitch ended the former search, so a new one can be typed.
    tour.Type("SearchInput", "两个人").Tap("SearchSwitch").Expect("LeftPanel", "轮流当");
    tour.Tap(RowWith("ScrollView", "两个人") / "ApplyBtn");
    tour.PassTime(20).Expect("GuildUI/Pennant", "两个人的剧团").ExpectNo("NameEditBtn").Stop("HallOfAMember");
    // An ordinary member can open the pages for building and settings, but is refused there.
    tour.Tap("SecretaryUp").Tap("FacilityUpgradeUI/ConfirmBtn").Expect(Saying("还不能升级")).Back();
    tour.Tap("MembersBtn").Tap("SettingBtn").Expect(Saying("还不能修改")).Tap("ExitBtn");
    ConfirmQuestion(tour, "600秒").Expect("GuildApplyUI");
    tour.Type("SearchInput", "第一排").Tap("SearchSwitch").Tap("ApplyBtn").Expect(Saying("休息一下"));
    // The application refused just before goes through once the 600 seconds named in the question
    // have passed. Another 20 bring the admission.
    tour.PassTime(600).Tap("ApplyBtn").PassTime(20).Expect("GuildUI/Pennant", "第一排");
}

TOUR(ChanceAndFounding) {
    tours::WithoutGuild(tour).Me().Get<PlayerInfo>().mutable_open_info()->clear_faction();
    tours::ReadUntil(tour.Begin().Tap("BtnAlliance"), "AllianceChooseUI").Tap("RandomBtn");
    ConfirmQuestion(tour, "随机").Expect("RewardsUI").BackTo("GuildApplyUI");
    tour.Tap("BuildBtn").Tap("GuildBuildUI/ConfirmBtn").Expect(Saying("协会名不能为空"));
    // An empty name is refused with the form still open. This name is refused after sending, and
    // the form has to be opened again with BuildBtn.
    tour.Type("NameInput", "追光者").Tap("GuildBuildUI/ConfirmBtn").Expect(Saying("创建协会失败"));
    tour.Tap("BuildBtn")
        .Type("NameInput", "小夜灯")
        .Type("SloganInput", "再晚也给你留一盏灯，留一碗面，留一个上台的机会。");
    tour.Tap("BadgeEdit").Tap(RowOf("ItemsGrids", 2)).Stop("BadgeSelectUI").Tap("BadgeSelectUI/ConfirmBtn");
    tour.Stop("GuildBuildUI").Tap("GuildBuildUI/ConfirmBtn").Expect("GuildUI/Members", "1/15").Stop("NewHall");
    tour.Tap("ContributeBtn").Expect("EmptyTips").Stop("NobodyHasPaid").Back();
    tour.Tap("MembersBtn").Tap("ExitBtn");
    // The founder is alone in the guild, 1 of 15, so leaving means dissolving it, and the question
    // says so.
    ConfirmQuestion(tour, "解散").Expect("GuildApplyUI").Back().Expect("MainUI");
}

TOUR(Hall) {
    EnterHall(tour.Begin().PassTime(4 * server::kHour)).Stop("GuildUI");
    tour.Tap("NameEditBtn").Type("InputField", "通宵俱乐部").Stop("NameModifyUI").Tap("ConfirmBtn");
    tour.Expect("GuildUI/Pennant", "通宵俱乐部");
    // The line break has to survive: the hall shows it as a space to keep the motto on one line,
    // but the form must give it back unchanged.
    tour.Tap("TenetEditBtn")
        .Type("InputField", "天亮再说\n不见不散")
        .Stop("TenetModifyUI")
        .Tap("ConfirmBtn")
        .Expect("Tenet", "天亮再说 不见不散")
        .Tap("TenetEditBtn")
        .Expect("InputField", "天亮再说\n不见不散")
        .Back();
    tour.Tap("BadgeEditBtn").Tap(RowOf("ItemsGrids", 1)).Tap("ConfirmBtn");
    // The events can show the new badge and the new name because both were changed just before.
    tour.Tap("EventsBtn").Expect("ScrollContent", "会徽").Stop("GuildEventsUI");
    tour.Tap("PeopleTab").ExpectNo("EventTxt").Tap("WorkTab").Expect("ScrollContent", "通宵俱乐部").Back();
    tour.Tap("AllianceHelpBtn").ExpectNo("ChooseNode").Stop("PlatformIntroduction").Back();
    tour.Tap("Depot").Expect("AssociateLevel", "2").Stop("DepotShop");
}

TOUR(Members) {
    EnterHall(tour.Begin().PassTime(10 * server::kMinute))
        .Tap("MembersBtn")
        .Expect("SelfRankInfo", "会长")
        .Stop("GuildMembersUI");
    // AwaitAnswers lets the refused applicant leave the list. Without it, row 0 might still hold
    // that name when the next line reads it.
    tour.Tap("ApplicantsTab").Stop("Applicants").Tap(RowOf("ContentList2", 0) / "RefuseBtn").AwaitAnswers();
    const std::string admitted = tour.TextOf(RowOf("ContentList2", 0) / "Name");
    tour.Tap(RowOf("ContentList2", 0) / "AdmitBtn").Tap("AdmitAllBtn").Expect("NoApplicants");
    tour.Tap("RefuseAllBtn").Expect(Saying("没有申请"));
    // The switch is tapped a second time to bring back those who are offline, as the later rows
    // are looked for in the full list.
    tour.Tap("MembersTab").Tap("OnlineSwitch").ExpectNo(Saying("不在线")).Tap("OnlineSwitch");
    tour.Tap(RowWith("ContentList1", admitted)).Stop("MemberActions").Tap(Saying("任命"));
    // Goes through the ways to fail first: no position chosen, then one with no place left. The
    // form stays open until pos2 is accepted.
    tour.Tap("GuildAppointUI/ConfirmBtn").Expect(Saying("请选择职位"));
    tour.Tap("pos3").Tap("GuildAppointUI/ConfirmBtn").Expect(Saying("满员"));
    tour.Tap("pos2").Stop("GuildAppointUI").Tap("GuildAppointUI/ConfirmBtn");
    tour.Expect(RowWith("ContentList1", admitted), "副会长");
    // The name noted earlier finds the same person again, wherever the promotion has moved the
    // row.
    tour.Tap(RowWith("ContentList1", admitted)).Tap(Saying("请离公会")).ExpectNo(RowWith("ContentList1", admitted));

    tour.Tap("SettingBtn").Tap("LvLimitDropdown").Stop("LevelChoices").Tap(Saying("25")).Tap("AutoProcess");
    tour.Stop("GuildSettingUI").Tap("ConfirmBtn").Expect(Saying("保存设置成功"));
    tour.Tap("MailBtn").Type("titleInput", "今晚八点彩排").Type("contentInput", "请带好话筒。").Tap("BtnSend");
    tour.Expect(Saying("发送邮件成功"));
    // Giving away the chair comes last, since the appointments, settings and mail above need it.
    // Afterwards the player is a plain member, and ExitBtn offers to leave.
    tour.Tap(RowOf("ContentList1", 1)).Tap(Saying("转让会长"));
    ConfirmQuestion(tour, "转让").Expect("ExitBtn", "退出协会").Expect("SelfRankInfo", "会员");
    tour.BackTo("MainUI").Tap("EntranceBtn1").Expect("Letter", "今晚八点彩排").Stop("GuildMail").Back();
    tour.Tap("ChatBG").Tap("Station2").Type("inputField", "新会长请客").Tap("SendButton");
    tour.Expect("ChatMyItem", "新会长请客").Stop("GuildChat");
}

TOUR(FundAndBuildings) {
    constexpr int kBulb = 160011;
    EnterHall(tour.Begin()).Tap("ContributeBtn").Expect("RankList", "000").Stop("GuildContributeUI");
    // The first payment is shown by a float. The tour waits a second before the next, after which
    // no float may be left.
    tour.Tap("GuildContributeUI/ConfirmBtn").Expect("GrowVal1", "+1000").StopNow("GuildContributeFloatUI");
    tour.Wait(1).Tap("GuildContributeUI/ConfirmBtn").Expect("Times", "2/3").ExpectNo("GuildContributeFloatUI");
    // With all bulbs taken away, the third kind of payment has to fall back on diamonds. The page
    // is closed and opened again so that it counts anew.
    server::Take(tour.Me(), kBulb, server::CountOf(tour.Me(), kBulb));
    tour.Back().Tap("ContributeBtn").Tap("ContributePropItem3").Expect("CostDiamond", "180").Stop("PayingInDiamonds");
    ConfirmQuestion(tour.Tap("GuildContributeUI/ConfirmBtn"), "180钻石");
    // Three payments are made by now, so the fourth is refused.
    tour.Expect("Times", "3/3").Wait(1).Tap("GuildContributeUI/ConfirmBtn").Expect(Saying("捐献次数不足")).Back();

    // The first number is the guild's funds, the second its influence. The depot rises from 2 to 4
    // and then stops, because the secretary's office must reach level 5 first.
    tour.Command("setguild 90000 8420").Tap("DepotUp").Stop("Depot").Tap("ConfirmBtn").Expect("CurLv", "3");
    tour.Wait(1)
        .Tap("ConfirmBtn")
        .Expect("CurLv", "4")
        .Wait(1)
        .Tap("ConfirmBtn")
        .Expect(Saying("请先将秘书处升到5级"))
        .Back();
    tour.Tap("SecretaryUp").Tap("ConfirmBtn").Expect(Saying("资金不足")).Stop("FacilityUpgradeUI");
    // What the depot left of the 90000 was too little for the office, but 80000 is enough. Level 5
    // also raises the number of members allowed to 35.
    tour.Command("setguild 80000 8420")
        .Wait(1)
        .Tap("ConfirmBtn")
        .Expect("CurLv", "5")
        .Back()
        .Expect("GuildUI/Members", "/35");
}

// Starts and ends on the page of the bosses, so calls can follow one another.
static Tour& FightTheBoss(Tour& tour) {
    tours::SkipBattle(tour.Wait(1).Tap("ChanBtn").Tap("CustomBtn1"));
    return tour.Tap("FightResultUI/CloseBtn").Expect("GuildActivityUI");
}

TOUR(Boss) {
    EnterHall(tour.Begin().PassTime(8 * server::kHour))
        .Tap("ActivityBtn")
        .Expect("ActTitle", "抢话筒的人")
        .Stop("GuildActivityUI");
    tour.Tap(RowOf("Tabs", 1)).Expect(Saying("关卡尚未开启"));
    tour.Tap("RankBtn").Expect("MyInfoItem", "未参与").Back();
    // The server turns down one challenge, as if someone else had just beaten the boss. This must
    // not cost an attempt: after the next, real fight two of three are left.
    tour.Server().Refuse<CS_GUILD_CHALLENGE_STAGE>(ErrorCode::EcGuildStageFinish);
    tour.Tap("ChanBtn").Stop("BeforeTheBoss").Tap("CustomBtn1").Expect(Saying("已经被击败"));
    FightTheBoss(tour).Expect("ChanTimes", "2");

    auto& stage = *server::GuildOf(tour.Me()).mutable_info()->mutable_guild_stages(0);
    // Caps each monster at 100 points, so that the next fight surely finishes the boss. The
    // smaller value is taken so that a monster with less isn't healed.
    for (GuildStageMonster& monster : *stage.mutable_stage_monsters())
        monster.set_monster_hp(std::min(monster.monster_hp(), 100));
    FightTheBoss(tour)
        .Expect("ActTitle", "毒舌评审")
        .Stop("NextBoss")
        .Tap(RowOf("Tabs", 0))
        .Expect(Saying("关卡已通关"));
    // Has to come before the last fight: the second boss is still untouched, so its ranking is
    // empty.
    tour.Tap("RankBtn").Expect("Intro", "林小满").Stop("GuildActivityRankUI").Tap("NextBtn").Expect("NoDamage").Back();
    tour.Tap("RewardBtn").Expect("ItemList3").Stop("GuildActivityRewardsUI").Tap("ConfirmBtn");
    tour.Expect("RewardsUI").BackTo("GuildActivityUI").ExpectNo("RewardBtn");
    // The third fight uses up the last attempt, and a further try is refused.
    FightTheBoss(tour).Tap("ChanBtn").Expect(Saying("挑战次数不足"));
}

TOUR(BossFromLevel18) {
    // Level 17 is the last one below the limit of 18.
    EnterHall(tour.Begin().Command("setlevel 17")).Tap("ActivityBtn").Expect(Saying("18级开放"));
    tour.ExpectNo("GuildActivityUI").Stop("BossesLocked");
}

TOUR(MembersTalk) {
    // Nine minutes after 21:48 it is 21:57. They pass after Begin, while the player is in the
    // game.
    tour.PassTimeTo(21, 48).Begin().PassTime(9 * server::kMinute);  // when the vice-chairman is there
    tour.Tap("ChatBG").Tap("Station2").Expect("XH").Stop("MembersTalk");
}

TOUR(InfluenceForPromotion) {
    // Grade, fans and level are set so that influence is what still stands in the way of signing
    // up.
    tour.Me().Get<PlayerInfo>().mutable_open_info()->set_grade(5);
    tour.Me().Get<PlayerFansInfo>().set_fans(90'000);
    tour.Begin().Command("setlevel 34").BackTo("MainUI").Command("setguild 0 999").Tap("BtnGrade").Tap("SignUpBtn");
    // Tries both sides of the limit: 999 is refused and leads to the hall, 1000 is enough.
    ConfirmQuestion(tour, "影响力不足").Expect("GuildUI/Influence", "999").Command("setguild 0 1000");
    tour.BackTo("GradeUI").Wait(1).Tap("SignUpBtn").Expect("LookBtn");
}
