// The contest as its audience and an auditioning player see it, and its band.
#include "config/config_service.h"
#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/faction_show/alliance_battle_model.h"
#include "proto/game_message.pb.h"
#include "server/shop/activity/activity.pb.h"
#include "tours/battle/watching.h"
#include "tours/guild/without_guild.h"
#include "tours/social/links.h"
#include "tours/story/reading.h"
#include "tours/tour.h"

// For the first visit of a player, on which a story stands between the poster and the contest.
// Later visits go straight in, as the second one in Poster does, and tap GotoBtn without reading.
static Tour& EnterFromPoster(Tour& tour) {
    return tours::ReadStory(tour.Tap("Btn_Activity").Tap("GotoBtn"));
}

// Starts from the open contest and ends there again, with the audition fought and its result
// closed.
static Tour& FightAudition(Tour& tour) {
    return tours::SkipBattle(tour.Tap("JoinOrInfoBtn").Tap("CustomBtn1")).Tap("CloseBtn").Expect("AllianceBattleUI");
}

TOUR(Poster) {
    tour.Begin().Tap("Btn_Activity").Expect("DateTxt", "1.1 00:00-1.2 00:00").Stop("AllianceBattleBoardUI");
    tour.Tap("FuncBtn").Expect("Desc1", "各平台前9名").Stop("AllianceBattleRewardUI");
    tour.Tap("RewardTab").Expect("RankRewardsList", "第1名").Stop("Page_MatchReward").Tap("Phase4");
    tour.Tap("ReviewTab").Expect("EmptyNode").Stop("Page_MatchReview").Back();
    tours::ReadUntilLine(tour.Tap("GotoBtn"), "一天之内").Stop("OpeningStory");
    tours::ReadStory(tour).Expect("AllianceBattleUI").ExpectNo("AllianceBattleBoardUI").BackTo("MainUI");
    // The story was read to its end above, so this time the same button leads directly to the
    // contest.
    tour.Tap("Btn_Activity").Tap("GotoBtn").Expect("AllianceBattleUI").BackTo("MainUI");
    tour.Open("ActivityInfoBoardUI").Expect("Tabs", "淘汰赛").Stop("ActivityInfoBoardUI");

    // The server tells both by itself, but also when it is asked.
    AllianceBattleModel& contest = *DataAccess::allianceBattleModel;
    // The model is emptied first, so the state and the player's entry awaited below can't be left
    // over from before and have to come with the answers.
    contest.Clear();
    contest.SendMatchStatusReq();
    contest.SendMyMatchInfoReq();
    tour.Await("the contest's state", [&] { return contest.CurPart == ContestPart::Audition && contest.PlayerInfo; });
}

TOUR(Auditioning) {
    EnterFromPoster(tour.Begin()).Expect("Top5").ExpectNo("MyInfoItem").Stop("AllianceBattleUI");
    // The player's own row is missing before the audition and there after it.
    FightAudition(tour).Expect("MyInfoItem", "查看").Stop("InTheRanking");
    // The second audition is answered with a toast.
    tour.Tap("JoinOrInfoBtn").Tap("CustomBtn1").Expect("ToastTop");
    tour.Tap("FilterDropdown").Stop("Platforms").Tap(Saying("蜜果")).Expect("Top1/RankNum", "1位");
    tour.Tap("Top2/RoleIcon").Expect("PlayerInteractionPop").Back();
    tour.Tap("PreviewBtn").Expect("Page_MatchReward").Back();
    // The first search is confirmed with nothing typed and has to find nobody; the second uses the
    // player's own name and opens the player's own page.
    tour.Tap("SearchBtn").Tap("ConfirmBtn").Expect("ToastTop", "查找不到该玩家");
    tour.Tap("SearchBtn").Type("InputField", PlayerRoleInfo::Name).Tap("ConfirmBtn").Expect("MyVote").Stop("OwnPage");
}

TOUR(Voting) {
    for (const auto& task : ConfigService::Instance().DailyTaskCfgList)  // for the activity that a vote needs
        (*tour.Me().Get<server::DailyWork>().mutable_claimed_tasks())[task.Id] = true;
    EnterFromPoster(tour.Begin()).Tap("Top1/VoteBtn").Expect("MyTickets", "我的投票券").Stop("PersonalVoteUI");
    // The name of the one voted for is kept, since the reward's text and, later, the links in two
    // chats have to lead to the same person.
    const std::string name = tour.TextOf("RoleName");
    tour.Tap("VoteBtn").Expect("ScoreDesc", name).Stop("VoteRewardsUI").Back().Expect("VoteBtn", "已投票");
    tour.Tap("VoteRankBtn").Expect("FansList", PlayerRoleInfo::Name).Stop("VoteRankUI").Back();
    const std::string friendsName = tour.Tap("FriendsShardBtn").TextOf("FriendsList/PlayerName");
    tour.Tap("ShareBtn").BackTo("PersonalVoteUI").Expect("ToastTop", "分享成功");
    // The wait lets the toast of the first share go. Otherwise it could still be up and pass for
    // the answer to the second.
    tour.Wait(2).Tap("GuildShardBtn").Expect("ToastTop", "分享成功").BackTo("MainUI");
    // The link is followed twice, from the talk with the friend and then from Station2, and the
    // chat has to close behind it.
    tour.Tap("EntranceBtn3").Tap("friendTree" / Saying(friendsName));
    tours::TapLink(tour, RowWith("talkContentRect", "点击前往") / "imageText").Expect("PersonalVoteUI/RoleName", name);
    tour.Stop("FromTheLink").BackTo("MainUI").Tap("ChatBG").Tap("Station2");
    tours::TapLink(tour, RowWith("talkContentRect", "点击前往") / "imageText").Expect("PersonalVoteUI/RoleName", name);
    tour.ExpectNo("ChatUI");
}

TOUR(WithoutPlatformOrGuild) {
    // Both the platform and the guild are missing, so the way in leads through the choice of a
    // platform and on to the guild applications.
    tours::WithoutGuild(tour).Me().Get<Velmark::PlayerInfo>().mutable_open_info()->clear_faction();
    tour.Begin().Tap("Btn_Activity").Tap("GotoBtn");
    tours::ReadUntil(tour, "AllianceChooseUI").Tap("Choose1Btn").Tap("ConfirmTop/ConfirmBtn").Expect("GuildApplyUI");
    // Sharing with a guild that the player doesn't have has to open the applications and must not
    // claim success. Back then returns to the same vote page.
    EnterFromPoster(tour.BackTo("MainUI")).Tap("Top1/VoteBtn").Tap("GuildShardBtn").Expect("GuildApplyUI");
    tour.ExpectNo(Saying("分享成功")).Back().Expect("PersonalVoteUI/MyTickets", "我的投票券");
}

TOUR(Gifts) {
    EnterFromPoster(tour.Begin())
        .BackTo("MainUI")
        .PassTimeTo(19, 21)
        .Expect("ConfirmTop", "分组名单")
        .Stop("Invitation");
    tour.Tap("ConfirmBtn").Expect("CheerNode").Tap("Top1/VoteBtn").Expect("GiftDesc", "当前次数:5").Stop("Gifts");
    // A gift given from the free count takes it from 5 to 4 and adds 10 to the atmosphere.
    tour.Tap("GiveBtn").Expect("CheerDesc", "赛场气氛+10").Stop("GiftGiven").Back().Expect("GiftDesc", "当前次数:4");
    tour.Tap("GiftItem4").Expect("MoneyConsume", "150").Stop("GiftForDiamonds");
    // The gift for 150 asks once more before it is paid for, so there is a second button to
    // confirm.
    tour.Tap("GiveBtn").Tap("ConfirmBtn").Expect("CheerDesc", "1500").Back().Back();
    // The box can be opened since the gifts have raised the atmosphere, and it has to be marked as
    // finished afterwards.
    tour.Tap("RewardBoxItem1").Expect("RewardsUI").BackTo("AllianceBattleUI").Expect("RewardBoxItem1/finish");
    tour.Stop("Atmosphere");
}

TOUR(OffersAtAwkwardTimes) {
    EnterFromPoster(tour.Begin()).Tap("JoinOrInfoBtn").Tap("CustomBtn1").Expect("FightMainUI");
    // The hour of the invitation comes in the middle of a battle. Two seconds give it time to
    // appear, which it must not do until the result is closed.
    tour.PassTimeTo(19, 21).Wait(2).ExpectNo("ConfirmTop");
    tours::SkipBattle(tour).Tap("CloseBtn").Expect("ConfirmTop", "分组名单");
    // The audition is over by now, so its button has to be gone from the contest.
    tour.Tap("ConfirmBtn").Expect("CheerNode").ExpectNo("JoinOrInfoBtn").Expect("DateTxt", "19:20");
}

TOUR(Band) {
    // The audition has to be fought first, since the band at 20:41 is made up of those who took
    // part. Whatever the new hour opens on the main screen is closed by the second BackTo.
    FightAudition(EnterFromPoster(tour.Begin())).BackTo("MainUI").PassTimeTo(20, 41).Wait(2).BackTo("MainUI");
    tour.Tap("Btn_Activity").Tap("GotoBtn").Expect("Member5").Stop("AllianceBattleBandInfoUI");
    tour.Tap("TNameModifyBtn").Type("InputField", "小夜灯乐队").Tap("ConfirmBtn").Expect("TeamName", "小夜灯乐队");
    // Two labels are chosen, and the second has to turn up in label2 of the first member.
    tour.Tap("LabelModifyBtn").Tap(Saying("主唱担当")).Tap(Saying("门面担当")).Stop("ActTagsSelectUI");
    tour.Tap("ConfirmBtn").Expect("Member1/label2", "门面担当").Stop("NamedBand");
    tour.Tap("ReviewBtn").Expect("AllianceBattleUI").Stop("AfterTheContest").BackTo("MainUI");
    tour.Tap("EntranceBtn1").Expect(Saying("成团奖励"));
}

// There is one pop-up for all battles. It is titled as the last one that was chosen, and doesn't come back without it.
TOUR(GigInsteadOfAudition) {
    // The way leads from the audition's form to the cards, from there to the source of a resource,
    // and so to a gig, whose interview uses the same form under another title.
    EnterFromPoster(tour.Begin()).Tap("JoinOrInfoBtn").Expect("AuditionTittleTxt").Tap("PromoteBtn").Expect("RolesUI");
    tour.Tap("resIcon").Tap("SourceTab").Tap(RowWith("SourceList", "兼职通告") / "GotoBtn");
    tour.Tap("itemUIs4/btnInteview").ExpectNo("AuditionTittleTxt").Wait(0.6).Stop("GigInterview");
    // The steps back lead through the forms opened on the way, and the audition's form, which was
    // open when the way began, must not be among them.
    tour.Back().Back().Back().Expect("AllianceBattleUI").ExpectNo("FightBeforePop").Stop("BackInTheContest");
}
