// The names of the events that features send each other through the EventManager.
#pragma once

// Gives each event one spelling that senders and listeners share, so a mistyped member fails to
// compile instead of naming an event that nobody hears. The members are constant pointers to text,
// grouped by feature. Name is a plain const char*, so the compiler accepts any other text in its
// place. Many texts equal their member's name, but in the battle group and a few other places they
// don't, so look them up before searching for one. They have to stay distinct, or two members
// would name the same event.
struct EventConstants {
    using Name = const char*;

    // Account, connection and shell
    static constexpr Name Plat_Login_Success = "Plat_Login_Success";
    static constexpr Name Plat_RealName_Success = "Plat_RealName_Success";
    static constexpr Name Login_Fail = "Login_Fail";
    // CorePlugins adds its listener in LoadWwiseConfig. The handler returns at once unless
    // ReConnectServer has set its flag, so an ordinary first connect causes no login there.
    static constexpr Name DATA_NetOnConnect = "DATA_NetOnConnect";
    // CorePlugins adds a listener for the connect but none for this one. Its ReConnectServer is a
    // plain public method that has to be called.
    static constexpr Name DATA_NetOnDisConnect = "DATA_NetOnDisConnect";
    static constexpr Name UI_OnFormsOpen = "UI_OnFormsOpen";
    static constexpr Name UI_OnFormsClosed = "UI_OnFormsClosed";
    static constexpr Name UI_GameServerListPopOut = "UI_GameServerListPopOut";
    static constexpr Name Fight_Unload_Scene = "Fight_Unload_Scene";
    static constexpr Name MainUI_OnDisplay = "MainUI_OnDisplay";
    static constexpr Name UI_Show_PrefabName = "UI_Show_PrefabName";
    // CorePlugins doesn't send this one: its handler for the login message only resets the count
    // of attempts.
    static constexpr Name Reconnect_Login_Success = "Reconnect_Login_Success";
    static constexpr Name Event_ServerTimeTick = "Event_ServerTimeTick";
    static constexpr Name Event_ServerNewDay = "Event_ServerNewDay";

    // Battle
    static constexpr Name UPDATE_PLAYER_INFO = "UpdatePlayerInfo";
    // The text drops the prefix here and is just "UseSkill".
    static constexpr Name FIGHT_USE_SKILL = "UseSkill";
    // This member and the next three write FIGTH in their names, while their texts leave that part
    // out: "AttrChange", "AddBuff" and so on. Such general texts are easily taken a second time,
    // so check them before naming a new event.
    static constexpr Name FIGTH_ATTR_CHANGE = "AttrChange";
    static constexpr Name FIGTH_ADD_BUFF = "AddBuff";
    static constexpr Name FIGTH_UPDATE_BUFF = "UpdateBuff";
    static constexpr Name FIGTH_REMOVE_BUFF = "RemoveBuff";
    // Separate from "UpdateBuff" above, and with the prefix kept in its text. A listener for one
    // doesn't hear the other.
    static constexpr Name FIGHT_BUFF_UPDATE_UI = "FightBuffUpdateUI";
    // Name and text are the same here, mixed capitals included, unlike the members around it.
    static constexpr Name ON_Fight_COMPLETE = "ON_Fight_COMPLETE";
    static constexpr Name CHECK_TRIGGER_CONDITION = "CheckTriggerCondition";
    // The name has FIGTH, the text has "fight" with a small first letter, as do the next two.
    // Comparing text heeds case, so "FightUpdateRoleInfo" would be another name.
    static constexpr Name FIGTH_UPDATE_ROLE_INFO = "fightUpdateRoleInfo";
    static constexpr Name FIGHT_UPDATE_HEAD_ICON = "fightUpdateHeadIcon";
    static constexpr Name FIGHT_BATTLE_BEGIN_EFFECT = "fightBattleBeginEffect";
    static constexpr Name FightShowPlotEnd = "FightShowPlotEnd";
    // The next three are no events: damage numbers are named by them.
    static constexpr Name ATTACK = "Attack";
    static constexpr Name CRIT = "Crit";
    static constexpr Name CURE = "Cure";

    // The camera events follow two styles. This one, CAMERA_FEATURE, CAMERA_FOLLOW and
    // CAMERA_GAME_BEGIN have texts like "CameraNormal", while CAMERA_RESET and CAMERA_HANDEL_SKILL
    // repeat their names in capitals.
    static constexpr Name CAMERA_NORMAL = "CameraNormal";
    static constexpr Name CAMERA_FEATURE = "CameraFeature";
    static constexpr Name CAMERA_FOLLOW = "CameraFollow";
    static constexpr Name CAMERA_RESET = "CAMERA_RESET";
    // HANDEL stands in the text as well. The compiler finds the uses of a renamed member, but not
    // a place that spells out the text by hand.
    static constexpr Name CAMERA_HANDEL_SKILL = "CAMERA_HANDEL_SKILL";
    static constexpr Name CAMERA_GAME_BEGIN = "CameraGameBegin";
    static constexpr Name BLOOD_SHOW_HIDE = "BloodShowHide";
    static constexpr Name KEY_FRAME_END = "KeyFrameEnd";
    static constexpr Name ROLE_CREATE_ENTITY = "RoleCreateEntity";
    // The ONE at the end of the name has no counterpart in the text, which is
    // "RoleResourceLoadDown".
    static constexpr Name ROLE_RESOURCE_LOAD_DOWN_ONE = "RoleResourceLoadDown";
    static constexpr Name ROLE_DATA_SET_DOWN = "RoleDataSetDown";
    // This text and the next keep the capitals and underscores of their names, unlike
    // "RoleCreateEntity" and the other role events above.
    static constexpr Name ROLE_SHOW_OR_HIDE_MY = "ROLE_SHOW_OR_HIDE_MY";
    static constexpr Name ROLE_SHOW_OR_HIDE_ENTITY = "ROLE_SHOW_OR_HIDE_ENTITY";
    // The text is "CCameBack", with a capital B that can't be told from the name.
    static constexpr Name C_CAMEBACK = "CCameBack";
    static constexpr Name UPDATE_FIGHT_STAR = "UpdateFightStar";
    static constexpr Name INSTRUCTION_BATTLE_BEGIN = "InstructionBattleBegin";
    // The text reads "InstructionBattltEnd", with a t where the name has its last E. One typed
    // after the name would be a different event, so go through the member.
    static constexpr Name INSTRUCTION_BATTLE_END = "InstructionBattltEnd";
    static constexpr Name INSTRUCTION_ROUND_BEGIN = "InstructionRoundBegin";
    static constexpr Name INSTRUCTION_ROUND_END = "InstructionRoundEnd";
    static constexpr Name INSTRUCTION_ACTION = "InstructionAction";
    // PASSIVESKILL is one word in the name, but the text has a capital S in the middle:
    // "InstructionTriggerPassiveSkill".
    static constexpr Name INSTRUCTION_TRIGGER_PASSIVESKILL = "InstructionTriggerPassiveSkill";
    static constexpr Name INSTRUCTION_TRIGGER_BUFF = "InstructionTriggerBuff";
    static constexpr Name INSTRUCTION_TRIGGER_STAR = "InstructionTriggerStar";
    // Stands with the battle events, away from the friend events further down, whose texts equal
    // their names.
    static constexpr Name FRIEND_OPEN_TALK = "FriendOpenTalk";
    static constexpr Name FIGHT_SPEED_CHANGE = "FightSpeedChange";

    // Idle rewards and main-line tasks of the main screen
    static constexpr Name OnHookModel_InitData = "OnHookModel_InitData";
    // Refreash is spelled like this in name and text, and again in PartnerRefreashRole and
    // FansManager_FansClubRefreash. A search for the usual spelling finds none of the three.
    static constexpr Name OnHookModel_RefreashData = "OnHookModel_RefreashData";
    static constexpr Name OnHookModel_IdleInfo = "OnHookModel_IdleInfo";
    static constexpr Name OnHookModel_IdleInfoGet = "OnHookModel_IdleInfoGet";
    static constexpr Name OnHookModel_ScrollRectOnEndDrag = "OnHookModel_ScrollRectOnEndDrag";
    static constexpr Name OnHookModel_MainTaskList = "OnHookModel_MainTaskList";
    static constexpr Name OnHookModel_MainTaskChange = "OnHookModel_MainTaskChange";

    // Daily tasks
    static constexpr Name DailyRoundActivityModel_TaskList = "DailyRoundActivityModel_TaskList";
    // The prefix isn't a model in DataAccess, which has only an ActivityModel. With OnHookModel
    // and MailModel the prefix is the name of a class there.
    static constexpr Name DailyRoundActivityModel_ActivityValue = "DailyRoundActivityModel_ActivityValue";

    // Card formation slots
    static constexpr Name RolesFormPosOnPointerEnter = "RolesFormPosOnPointerEnter";
    static constexpr Name RolesFormPosOnPointerExit = "RolesFormPosOnPointerExit";
    // Only the end of a drag has an event in this group; there is none for its start.
    static constexpr Name RolesFormPosOnPointerEndDrag = "RolesFormPosOnPointerEndDrag";

    // Midnight bar
    static constexpr Name PlayBarBegin = "PlayBarBegin";
    // The text is "PlayBarAllDialugeEnd", which shares just the beginning and the end with the
    // name. Search for both when following this event.
    static constexpr Name PlayBarChooseWineEnd = "PlayBarAllDialugeEnd";
    static constexpr Name PlayBarRewardClose = "PlayBarRewardClose";
    static constexpr Name PlayBarSolicitCustomer = "PlayBarSolicitCustomer";
    static constexpr Name PlayBarPassWineResult = "PlayBarPassWineResult";

    // Mail
    static constexpr Name MailModel_GetMailList = "MailModel_GetMailList";
    static constexpr Name MailModel_GetOneItem = "MailModel_GetOneItem";
    static constexpr Name MailModel_UpdateOneMail = "MailModel_UpdateOneMail";
    static constexpr Name MailModel_SendMailSuccess = "MailModel_SendMailSuccess";

    // Star videos
    static constexpr Name StarVideo_NtfAvworksStatusChg = "StarVideo_NtfAvworksStatusChg";
    static constexpr Name StarVideo_ScAvworksModifyName = "StarVideo_ScAvworksModifyName";
    static constexpr Name StarVideo_ScAvworksModifyBrief = "StarVideo_ScAvworksModifyBrief";
    static constexpr Name StarVideo_ScAvworksAdvertisingScour = "StarVideo_ScAvworksAdvertisingScour";
    static constexpr Name StarVideo_ScAvworksAdvertisingKeep = "StarVideo_ScAvworksAdvertisingKeep";
    static constexpr Name StarVideo_ScAvworksModifyChapInfo = "StarVideo_ScAvworksModifyChapInfo";
    static constexpr Name StarVideo_ScAvworksActivate = "StarVideo_ScAvworksActivate";
    static constexpr Name StarVideo_ScAvworksInviteDiscuss = "StarVideo_ScAvworksInviteDiscuss";
    static constexpr Name StarVideo_ScAvworksUpgradeStar = "StarVideo_ScAvworksUpgradeStar";
    static constexpr Name StarVideo_InviteItemSelected = "StarVideo_InviteItemSelected";
    static constexpr Name StarVideo_UpgradeSelectItemSelected = "StarVideo_UpgradeSelectItemSelected";
    static constexpr Name StarVideo_UpgradeSelectPopConfirm = "StarVideo_UpgradeSelectPopConfirm";

    // Partners
    static constexpr Name PartnerGetBondageInfo = "PartnerGetBondageInfo";
    static constexpr Name PartnerGetPopularityInfo = "PartnerGetPopularityInfo";
    static constexpr Name PartnerPopularityLevelChg = "PartnerPopularityLevelChg";
    static constexpr Name PartnerGetRelationship = "PartnerGetRelationship";
    static constexpr Name PartnerDateInfo = "PartnerDateInfo";
    static constexpr Name PartnerDateLockInfo = "PartnerDateLockInfo";
    static constexpr Name PartnerRefreashRole = "PartnerRefreashRole";
    static constexpr Name PartnerSendGift = "PartnerSendGift";
    static constexpr Name PartnerBackUpdate = "PartnerBackUpdate";
    static constexpr Name PartnerGetChatUpdate = "PartnerGetChatUpdate";
    static constexpr Name PartnerChatMindUpdate = "PartnerChatMindUpdate";
    static constexpr Name PartnerChatPlotFinishUpdate = "PartnerChatPlotFinishUpdate";
    // Commision is spelled like this in three members, here and in PartnerTakeCommisionUpdate and
    // PartnerUpdateCommision, and their texts agree.
    static constexpr Name PartnerCommisionPlotFinishUpdate = "PartnerCommisionPlotFinishUpdate";
    static constexpr Name PartnerTakeCommisionUpdate = "PartnerTakeCommisionUpdate";
    // Modity in this member and the next is also in their texts, while the star video events write
    // Modify.
    static constexpr Name PartnerModityNickName = "PartnerModityNickName";
    static constexpr Name PartnerModityBondageName = "PartnerModityBondageName";
    static constexpr Name PartnerUpdateCommision = "PartnerUpdateCommision";
    static constexpr Name PartnerChatTip = "PartnerChatTip";
    static constexpr Name PartnerInteractTime = "PartnerInteractTime";

    // Fans
    static constexpr Name FansManager_FansSignContract = "FansManager_FansSignContract";
    static constexpr Name FansManager_FansEditor = "FansManager_FansEditor";
    static constexpr Name FansManager_FansChange = "FansManager_FansChange";
    static constexpr Name FansManager_FansPublicBenefit = "FansManager_FansPublicBenefit";
    // The text of FansManager_FansPublicBenefit is the beginning of this one, and FansSignContract
    // and FansSignContractSuccess are such a pair too. Events must be compared by their whole
    // text, as a test of the beginning would mix them up.
    static constexpr Name FansManager_FansPublicBenefitChange = "FansManager_FansPublicBenefitChange";
    static constexpr Name FansManager_FansClubActivities = "FansManager_FansClubActivities";
    // Status here and Stage in the next member are easily confused, but they are two events.
    static constexpr Name FansManager_FansPopularityStatus = "FansManager_FansPopularityStatus";
    static constexpr Name FansManager_FansPopularityStage = "FansManager_FansPopularityStage";
    static constexpr Name FansManager_FansPopularityBuyTimes = "FansManager_FansPopularityBuyTimes";
    static constexpr Name FansManager_FansSignContractSuccess = "FansManager_FansSignContractSuccess";
    static constexpr Name FansManager_FansClassInfoListChange = "FansManager_FansClassInfoListChange";
    static constexpr Name FansManager_HaveZeroblackRewardChange = "FansManager_HaveZeroblackRewardChange";
    static constexpr Name FansManager_FansClubRefreash = "FansManager_FansClubRefreash";
    static constexpr Name FansManager_FansClubExtraTimes = "FansManager_FansClubExtraTimes";
    static constexpr Name FansManager_FansClubReset = "FansManager_FansClubReset";

    // Grade arena
    static constexpr Name GradeRegisterInfoUpdate = "GradeInfoUpdate";
    static constexpr Name GradeSignUpUpdate = "GradeSignUpUpdate";
    // The text is "GradeDailyRewardUpdate" and says nothing of the arena. GradeArenaMyInfoUpdate
    // below is an event of its own, so Self and My can't stand in for each other.
    static constexpr Name GradeArenaSelfInfoUpdate = "GradeDailyRewardUpdate";
    // Close to the text of GradeRegisterInfoUpdate, which is "GradeInfoUpdate" without Register.
    // The two differ only by the word Arena.
    static constexpr Name GradeArenaInfoUpdate = "GradeArenaInfoUpdate";
    static constexpr Name GradeArenaMyInfoUpdate = "GradeArenaMyInfoUpdate";
    static constexpr Name GradeArenaAllInfoUpdate = "GradeArenaAllInfoUpdate";
    static constexpr Name GradeArenaFightInfoUpdate = "GradeArenaFightInfoUpdate";
    static constexpr Name GradeChallengeUpdate = "GradeChallengeUpdate";
    static constexpr Name GradeChallengeBuyTimesUpdate = "GradeChallengeBuyTimesUpdate";
    static constexpr Name GradePvePromotePlotEnd = "GradePvePromotePlotEnd";
    // Differs from GradePvpPassPlotEnd in a single letter. The other two of these plot events are
    // Promote for Pve and Sign for Pvp, so only Pass exists for both.
    static constexpr Name GradePvePassPlotEnd = "GradePvePassPlotEnd";
    static constexpr Name GradePvpSignPlotEnd = "GradePvpSignPlotEnd";
    static constexpr Name GradePvpPassPlotEnd = "GradePvpPassPlotEnd";
    static constexpr Name GradeMailResultUpdate = "GradeMailResultUpdate";

    // Battle preparation and result
    static constexpr Name FightBeforeInfoUpdate = "FightBeforeInfoUpdate";
    // Ends in IconInstance like the prefix of the events for gigs at places, but stands here with
    // the results, so a search by that prefix misses it.
    static constexpr Name FightResultIconInstance = "FightResultIconInstance";

    // Rankings
    static constexpr Name RankUI_GetList = "RankUI_GetList";
    static constexpr Name RankUI_GetSelf = "RankUI_GetSelf";

    // Shop
    static constexpr Name ShopItemListUpdate = "ShopItemListUpdate";
    static constexpr Name ShopItemBuyUpdate = "ShopItemBuyUpdate";
    static constexpr Name ShopChipToggleSelect = "ShopChipToggleSelect";
    static constexpr Name ShopChipToggleNotSelectAll = "ShopChipToggleNotSelectAll";
    static constexpr Name ShopChipSellUpdate = "ShopChipSellUpdate";

    // Main screen, player profile, tutorial and pop-ups
    static constexpr Name MainChatTalkInfoNtf = "MainChatTalkInfoNtf";
    static constexpr Name MainStagePassNtf = "MainStagePassNtf";
    // The prefix E_ doesn't tell the feature: it is used here and again by the faction show
    // contest at the end.
    static constexpr Name E_OnPlotEnd = "E_OnPlotEnd";
    static constexpr Name E_OnMainFirstOpen = "E_OnMainFirstOpen";
    static constexpr Name Player_ReNameSuccess = "Player_ReNameSuccess";
    static constexpr Name Player_ReModifyHeadSuccess = "Player_ReModifyHeadSuccess";
    static constexpr Name Player_ShowPlayerQueryOtherInfo = "Player_ShowPlayerQueryOtherInfo";
    static constexpr Name Player_ExpChange = "Player_ExpChange";
    static constexpr Name NewGuide_CompleteOne = "NewGuide_CompleteOne";
    static constexpr Name NewGuide_NeedFinishedTaskID = "NewGuide_NeedFinishedTaskID";
    static constexpr Name NewGuide_GetStarVideoItem = "NewGuide_GetStarVideoItem";
    static constexpr Name NewGuide_WeakGuideTaskToPhone = "NewGuide_WeakGuideTaskToPhone";
    static constexpr Name NewGuide_WeakGuideCommonHeaderUI = "NewGuide_WeakGuideCommonHeaderUI";
    static constexpr Name NewGuide_OnOpenGuild = "NewGuide_OnOpenGuild";
    static constexpr Name NewGuide_AsksForButton = "NewGuide_AsksForButton";  // its name, as it may be folded away
    // The POPEVENT_ and FLOAT_ members keep their capitals and underscores in the text, unlike
    // CAMERA_NORMAL and others of the battle group.
    static constexpr Name POPEVENT_PlayerLevelUp = "POPEVENT_PlayerLevelUp";
    static constexpr Name POPEVENT_NewCard = "POPEVENT_NewCard";
    static constexpr Name POPEVENT_NewProp = "POPEVENT_NewProp";
    static constexpr Name POPEVENT_SystemOpen = "POPEVENT_SystemOpen";
    static constexpr Name FLOAT_ATTRCHANGE = "FLOAT_ATTRCHANGE";
    static constexpr Name FLOAT_POWCHANGE = "FLOAT_POWCHANGE";
    static constexpr Name E_OnUpgradeUIClose = "E_OnUpgradeUIClose";

    // Sweeps
    static constexpr Name PlaySweepHouseEnter = "PlaySweepHouseEnter";
    static constexpr Name PlaySweepSectionClose = "PlaySweepSectionClose";
    static constexpr Name PlaySweepGetStageInfo = "PlaySweepGetStageInfo";
    // The text is "PlaySweepFiveResultUpdate"; the Five is missing from the name.
    static constexpr Name PlaySweepResultUpdate = "PlaySweepFiveResultUpdate";
    static constexpr Name PlaySweepBackUpdate = "PlaySweepBackUpdate";
    static constexpr Name PlaySweepRedpointUpdate = "PlaySweepRedpointUpdate";

    // Achievements and online sign-in
    static constexpr Name AchievementListUpdate = "AchievementListUpdate";
    static constexpr Name SevenSignOnlineListUpdate = "SevenSignOnlineListUpdate";

    // Friends and chat
    static constexpr Name FriendInfoUpdate = "FriendInfoUpdate";
    static constexpr Name FriendRecommendInfoUpdate = "FriendRecommendInfoUpdate";
    static constexpr Name FriendApplyInfoUpdate = "FriendApplyInfoUpdate";
    static constexpr Name FriendAddSearchUpdate = "FriendAddSearchUpdate";
    static constexpr Name FriendTrunkNodeUpdate = "FriendTrunkNodeUpdate";
    static constexpr Name FriendInputShow = "FriendInputShow";
    // MainChatTalkInfoNtf of the main screen ends in the same words but is a separate event, so
    // code that follows both kinds of chat needs both.
    static constexpr Name FriendChatTalkInfoNtf = "FriendChatTalkInfoNtf";
    static constexpr Name FriendChatTalkRecord = "FriendChatTalkRecord";
    static constexpr Name FriendNoReadInfo = "FriendNoReadInfo";
    static constexpr Name FriendCloseFaceUI = "FriendCloseFaceUI";

    // Card recruiting
    static constexpr Name RecruitInfoUpdate = "RecruitInfoUpdate";
    static constexpr Name RecruitBoxUpdate = "RecruitBoxUpdate";
    static constexpr Name RecruitVideoEnd = "RecruitVideoEnd";
    static constexpr Name RecruitShowCardsEnd = "RecruitShowCardsEnd";
    static constexpr Name RecruitBackUI = "RecruitBackUI";

    // Lessons
    static constexpr Name ExpInstanceNtfCourseList = "ExpInstanceNtfCourseList";
    static constexpr Name ExpInstanceSelectCourse = "ExpInstanceSelectCourse";
    static constexpr Name ExpInstanceUpgradeCourse = "ExpInstanceUpgradeCourse";
    static constexpr Name ExpInstanceGetLesson = "ExpInstanceGetLesson";
    static constexpr Name ExpInstanceTakeLesson = "ExpInstanceTakeLesson";
    static constexpr Name ExpInstanceGetCourseRestReward = "ExpInstanceGetCourseRestReward";

    // Gigs at places
    static constexpr Name IconInstancePlaceInfo = "IconInstancePlaceInfo";
    static constexpr Name IconInstanceTuJianGetReward = "IconInstanceTuJianGetReward";

    // Climbing tower
    static constexpr Name PlayClimbMapUpdate = "PlayClimbMapUpdate";
    static constexpr Name PlayClimbThrowUpdate = "PlayClimbThrowUpdate";
    static constexpr Name PlayClimbEventUpdate = "PlayClimbEventUpdate";
    static constexpr Name PlayClimbBuffShopUpdate = "PlayClimbBuffShopUpdate";
    static constexpr Name PlayClimbDrawLot = "PlayClimbDrawLot";

    // Mini-games
    static constexpr Name WhacAMoleHit = "WhacAMoleHit";
    static constexpr Name WhacAMoleSpawn = "WhacAMoleSpawn";
    static constexpr Name WhacAMoleScoreUpdate = "WhacAMoleScoreUpdate";
    static constexpr Name WhacAMoleComboUpdate = "WhacAMoleComboUpdate";
    // The other games with a countdown call it CountdownUpdate: PianoFollowCountdownUpdate and
    // CardMatchCountdownUpdate.
    static constexpr Name WhacAMoleCountdownTick = "WhacAMoleCountdownTick";
    static constexpr Name WhacAMoleEndGame = "WhacAMoleEndGame";
    // Has its own event besides WhacAMoleEndGame, and the piano game has the same pair. The card
    // match has only an end, so code for all games can't wait for an exit from each.
    static constexpr Name WhacAMoleExitGame = "WhacAMoleExitGame";
    static constexpr Name PianoRoundUpdate = "PianoRoundUpdate";
    static constexpr Name PianoExampleStart = "PianoExampleStart";
    // The example part has a start and these ticks but no event for its end. The follow part has
    // both a start and an end.
    static constexpr Name PianoExampleTicks = "PianoExampleTicks";
    static constexpr Name PianoFollowStart = "PianoFollowStart";
    static constexpr Name PianoFollowCountdownUpdate = "PianoFollowCountdownUpdate";
    static constexpr Name PianoFollowEnd = "PianoFollowEnd";
    static constexpr Name PianoMelodyNumUpdate = "PianoMelodyNumUpdate";
    static constexpr Name PianoCheckNextKey = "PianoCheckNextKey";
    static constexpr Name PianoFollowCorrectnessUpdate = "PianoFollowCorrectnessUpdate";
    static constexpr Name PianoEndGame = "PianoEndGame";
    static constexpr Name PianoExitGame = "PianoExitGame";
    static constexpr Name CardMatchPairGen = "CardMatchPairGen";
    static constexpr Name CardMatchCountdownUpdate = "CardMatchCountdownUpdate";
    static constexpr Name CardMatchCardClick = "CardMatchCardClick";
    static constexpr Name CardMatchEndGame = "CardMatchEndGame";
    // The only event with this prefix: there is none for a countdown, an end or an exit as in
    // other games.
    static constexpr Name DifferenceClickCorrect = "DifferenceClickCorrect";

    // Seven-day goals
    static constexpr Name SevenAchievementInfo = "SevenAchievementInfo";
    static constexpr Name SevenAchievementItemInfo = "SevenAchievementItemInfo";
    static constexpr Name SevenAchievementLivenessInfo = "SevenAchievementLivenessInfo";

    // Faction show contest
    static constexpr Name E_OnUpdateBattlePhase = "E_OnUpdateBattlePhase";
    // Battle in this group's names means the contest, not the fights at the top of the list. The
    // texts equal the names and all begin with "E_OnUpdateBattle", so only the last part tells
    // them apart.
    static constexpr Name E_OnUpdateBattleRankInfos = "E_OnUpdateBattleRankInfos";
    static constexpr Name E_OnUpdateBattlePlayerInfo = "E_OnUpdateBattlePlayerInfo";
    static constexpr Name E_OnUpdateBattleGift = "E_OnUpdateBattleGift";
    static constexpr Name E_OnUpdateBattleCheerRewards = "E_OnUpdateBattleCheerRewards";
    static constexpr Name E_OnUpdateBattleCheerVal = "E_OnUpdateBattleCheerVal";
    static constexpr Name E_OnUpdateBattleTeamInfos = "E_OnUpdateBattleTeamInfos";
    static constexpr Name E_OnUpdateBattleTutorInfos = "E_OnUpdateBattleTutorInfos";
    static constexpr Name E_OnUpdateBattleLiveScore = "E_OnUpdateBattleLiveScore";
    static constexpr Name E_OnUpdateBattleLiveReport = "E_OnUpdateBattleLiveReport";
    // Not the same as E_OnUpdateBattleLiveScore above: the two scores have separate events, and
    // listening to one brings no news of the other.
    static constexpr Name E_OnUpdateBattleTeamScore = "E_OnUpdateBattleTeamScore";
    static constexpr Name E_OnUpdateBattleTeamMatching = "E_OnUpdateBattleTeamMatching";
    static constexpr Name E_OnUpdateBattleBandInfo = "E_OnUpdateBattleBandInfo";
};
