// The numbers and types of all columns, as tables that are already out in the world are written. A change here means
// that old tables can no longer be read.
#pragma once

#include <string_view>

// i int, l long, t text, I list of ints, T list of texts, 2 Vec2, 3 Vec3
constexpr std::string_view kColumnNumbers[] = {
    "TextCfg 2t:Open 3t:Title 4t:Content 5i:ClickAction 6I:Area 7i:Priority 8t:Color 9i:Lifetime 10i:PopCD "
    "11i:BlackList",
    "ErrorCodeCfg 2t:Desc",
    "UIHeaderCfg 1i:HeaderId 2i:Currency1 3i:Currency2 4i:Currency3 5i:FormId1 6i:FormId2 7i:FormId3 8i:AddFormId1 "
    "9i:AddFormId2 10i:AddFormId3",
    "UIFormsTableCfg 2t:Name 3i:SystemID 4i:FormType 5i:HelpId 6i:SocialMenu 7i:HeaderId 8i:BgId 9i:TabId 10i:Parms1",
    "UIPopEventCfg 2t:EventName 3i:FormsID 4i:Priority",
    "UIWidgetsTableCfg 1i:WidgetId 2t:HostForms 3t:WidgetPath 4i:ShowLevel 5i:UnlockLevel 6t:UnlockText",
    "SystemOpenCfg 1i:SystemId 2t:Name 3i:Icon 4i:WidgetId 5i:Desc 6i:Priority 7i:EffectType 8i:OpenLevel 9i:IsDisplay",
    "PlayerInitCfg 2t:Desc 3i:CardID 4i:SystemHeadID 5i:HeadEdgeID 6i:Level 7i:Exp 8i:Cash 9i:Gold 10i:Coin "
    "11i:PlotReviewID",
    "IconsCfg 2t:Atlas 3t:Sprite 4i:LargeSizeID",
    "NameRandomSortCfg 2t:Area1 3t:Area2 4t:Area3 5t:Area4 6t:Area5",
    "NameRandomExtractCfg 2t:FamilyName 3t:FirstName1 4t:FirstName2 5t:Symbol 6t:Number 7t:English",
    "HeadIconCfg 2i:Sex 3i:Icon 4i:BindCardID",
    "DanmuShowCfg 2t:Content 3i:Type",
    "ConfCfg 2i:Value 3t:Name",
    "HelpCfg 2t:Desc 3t:Tittle 4t:Content",
    "SoundCfg 2t:Desc 3l:SoundId 4t:SoundName",
    "NewGuideXCfg 2t:Desc 3i:TrunkID 4i:TrunkOverTag 5i:Force 6i:CatVis 7i:CatPos 8i:ArrowPos 9t:PanelName 10t:BtnName "
    "11i:PreConditionType 12i:PreConditionParam1 13t:PreConditionParam2",
    "ChatConfCfg 2i:Value 3t:Name",
    "MailTemplateCfg 1i:TemplateID 2t:Sender 3t:Title 4t:Content",
    "AccountCfg 2i:GroupID 3t:Desc 4i:Card 5i:Level 6i:Hp 7i:Speed 8i:Attack 9i:Defend 10i:Hit 11i:Evade 12i:Crit "
    "13i:Tenacity 14i:StateHit 15i:StateEvade 16i:BaseSkillID 17i:BaseSkillLevel 18i:UltimateSkillID "
    "19i:UltimateSkillLevel 20i:PassiveSkillID 21i:PassiveSkillLevel",
    "GameSettingCfg 2t:Desc 3i:IntParam",
    "GiftCodeCfg 2t:Code 3t:Desc 4i:DropID",
    "HolidayCfg 2i:Year 3i:Month 4i:Day 5i:IsHoliday 6i:IsSpecially",
    "AllianceCfg 2t:Name 3t:LargeIcon 4t:Icon 5t:Desc",
    "GuildAuthorityCfg 2t:Name 3i:Disband 4i:ModifyName 5i:ModifyTenet 6i:ModifyBadge 7i:Appoint 8i:Admit 9i:SendMail "
    "10i:FacilityUpgrade 11i:ModifySetting 12t:Desc",
    "GuildContributeCfg 2t:Icon 3t:Name 4i:ItemId 5i:PriceType 6i:PriceNum 7i:Money 8i:Contribute",
    "GuildDepotCfg 1i:Level 2i:Cost 3t:Desc",
    "GuildSecretariatCfg 1i:Level 2i:Cost 3i:MemberLimit 4t:Desc",
    "GuildMemberLimitCfg 1i:GuildLevel 2t:Desc 3i:Chairman 4i:ViceChairman 5i:SecretaryGeneral 6i:ViceSecretaryGeneral "
    "7i:Council 8i:Member",
    "GuildLvConditionCfg 2i:Level",
    "GuildRankConditionCfg 2i:RankID 3t:RankName",
    "GuildStageCfg 1i:GuildStageID 2t:Name 3t:Pack 4i:StageID 5t:BossName 6i:BossIcon 7t:ShowSource 8t:Bubbling "
    "9i:Influence 10i:ChallengeDrop 11i:LastHitDrop 12i:PassMail 13i:PassDrop",
    "GuildStageRewardsCfg 2i:StageId 3i:Rank 4i:Mail 5i:DropId",
    "GuildEventsCfg 2t:Content 3i:EventType",
    "GuildParamsCfg 2i:GuildStageTimes 3i:GuildPayFundTimes 4i:GuildJoinCD 5i:GuildBuildMoney",
    "MemberLabelCfg 2t:Label",
    "CardCfg 1i:CardID 2t:Name 3t:Name2 4t:Desc 5t:ItemName 6t:ItemDesc 7t:ProfName 8t:ProfDesc 9t:Cv 10i:Sex "
    "11i:Quality 12i:Profession 13I:JobTag 14I:ActorType 15i:HireFeeType 16i:HireFee 17i:IsPlayer 18i:TransItem "
    "19i:TransNum 20i:Icon 21t:HeadIcon 22t:BodyPic 23i:HalfPic 24i:ScreenPic 25t:WeaponID 26t:SpineName "
    "27i:FightSpineScale 28t:GUISpineName 29i:GUINameHeight 30i:GUISpineScale 31i:SpineBloodHeight 32i:BuffHeight "
    "33t:Sound 34i:Hp 35i:Speed 36i:Attack 37i:Define 38i:Hit 39i:Evade 40i:Crit 41i:Tenacity 42i:StateHit "
    "43i:StateEvade 44i:SkillNormal 45I:SkillUltilate 46I:Passiveness 47i:BreakID 48i:AwakenID 49i:LevelID 50i:TransID "
    "51t:TransImg 52i:CardCode 53t:DialogueImgAtlas 54t:DialogueImg 55t:Height 56t:Company 57t:CardBigBg "
    "58t:CardNameBg 59t:CardDecoBg",
    "CardLevelUpCfg 2i:UpID 3i:Level 4i:NeedExp 5i:Hp 6i:Speed 7i:Attack 8i:Defend 9i:Hit 10i:Evade 11i:Crit "
    "12i:Tenacity 13i:StateHit 14i:StateEvade",
    "CardBreakthroughCfg 2i:BreakID 3t:Desc 4i:BreakLevel 5i:Grade 6t:Label 7i:NeedLevel 8i:CostItemID1 9i:ItemID1Num "
    "10i:CostItemID2 11i:ItemID2Num 12i:CoseCoin 13i:AddHP 14i:AddSpeed 15i:AddAttack 16i:AddDefend 17i:AddHit "
    "18i:AddEvade 19i:AddCrit 20i:AddTenacity 21i:AddStateHit 22i:AddStateEvade 23t:ExtraDesc 24i:ExtraAttrType "
    "25i:ExtraAttrValue 26i:UpUltimateSkill 27i:UpPassiveSkill",
    "CardAwakenCfg 2i:AwakenID 3i:AwakenLevel 4t:Desc 5i:NeedBreakLevel 6i:CostItemID1 7i:ItemID1Num 8i:CostItemID2 "
    "9i:ItemID2Num 10i:CoseCoin 11i:AddHP 12i:AddSpeed 13i:AddAttack 14i:AddDefend 15i:AddHit 16i:AddEvade 17i:AddCrit "
    "18i:AddTenacity 19i:AddStateHit 20i:AddStateEvade 21i:AddHPPercent 22i:AddAttackPercent 23i:AddDefinePercent "
    "24t:EffectDesc 25t:EffectDesc2",
    "CardQualityUpCfg 1i:CardID 2i:Desc 3t:Desc0 4t:Desc1 5t:Desc2 6t:Desc3 7i:PlotReviewPart 8i:PlotReviewIndex "
    "9i:StageID 10i:ConsumeItem1 11i:Item1Count 12i:ConsumeItem2 13i:Item2Count 14i:NextQualityCard",
    "CardConfCfg 2i:Parms",
    "CardTransmigrationCfg 2i:TransID 3i:TransLevel 4i:NeedExp 5i:TransCondition1 6i:TransCondition2 "
    "7i:TransCondition3 8i:Hp 9i:Speed 10i:Attack 11i:Define 12i:Hit 13i:Evade 14i:Crit 15i:Tenacity 16i:StateHit "
    "17i:StateEvade",
    "FightAttrCfg 2t:Name 3i:PowFactor 4t:Content 5t:Desc",
    "WarLevelFullCfg 1i:Level 2i:FullDefence 3i:FullHit 4i:FullDodge 5i:FullCritical 6i:FullToughness 7i:FullStateHit "
    "8i:FullStateResist",
    "SkillCfg 1i:SkillID 2t:Name 3t:ReadOnly 4t:Intro 5t:Desc 6t:Icon 7i:ConsumedStar 8i:CoolDownRounds 9t:Script "
    "10t:SkillAction 11I:SkillBeginEffect 12I:SkillEffect 13I:SkillHitEffect 14I:SkillStrikeEffect "
    "15I:SkillTransEffect 16i:CameraID 17i:IsHitAllEffect 18i:IsUltimateSkill 19i:IsSupport 20i:SkillMoveSpeed "
    "21l:SkillBeginMusic 22l:SkillBeginSound 23l:SkillFlySound 24l:SkillHitSound 25l:SkillWhiteMaskWaitTime "
    "26l:SkillWhiteMaskShowTime 27t:SkillChangeShowImage 28i:EffectCameraUse",
    "PassiveSkillCfg 1i:PassiveSkillID 2t:Name 3t:Intro 4t:Desc 5t:Icon 6t:UnlockDesc 7i:ResidentID 8t:Script",
    "BuffCfg 1i:BuffID 2t:Name 3t:Desc 4t:Effect 5i:BuffType 6t:BuffBg 7t:BuffIcon 8t:BuffIconName 9i:IsDebuff "
    "10i:NoDispel 11t:Script 12t:Action",
    "ItemsCfg 2t:Name 3i:MiniIcon 4i:Icon 5i:Frame 6i:Quality 7i:Type 8i:SubType 9I:SubTypeParams 10t:Des 11i:Sort "
    "12i:MaxGain 13i:MaxNum 14I:Source 15i:MinLv 16i:MaxLv 17i:UseType 18I:UseParams1 19I:UseParams2 20i:UseLimit "
    "21i:UseConsume 22i:UseConsumeTrans 23i:SellType 24i:SoldCoin 25i:Price 26i:BindState 27i:TradeCD 28i:Composite "
    "29i:Exchange 30i:LifetimeType 31i:Lifetime 32i:Shareable",
    "EquipsCfg 2t:Name 3t:Desc 4i:Icon 5i:LargeIcons 6i:EquipLv 7i:EquipSex 8i:EquipPro 9i:Quality 10i:Part 11i:SuitID "
    "12i:SubSuitID 13i:IsAdvance 14i:InitAttrType1 15i:InitAttrValue1 16i:InitAttrType2 17i:InitAttrValue2 "
    "18i:IntensifyID 19i:RemodelID 20i:Sort 21i:DailyLimit 22I:Source 23i:SellType 24i:SoldCoin 25i:Price "
    "26i:BindState 27i:TradeCD 28i:LifetimeType 29i:Lifetime 30i:Shareable",
    "EquipIntensifyCfg 2i:IntensifyID 3i:IntensifyLevel 4i:HatAttrValue1 5i:HatAttrValue2 6i:ClothAttrValue1 "
    "7i:ClothAttrValue2 8i:ShoeAttrValue1 9i:ShoeAttrValue2 10i:HeadsetAttrValue1 11i:HeadsetAttrValue2 "
    "12i:HandbagAttrValue1 13i:HandbagAttrValue2",
    "EquipIntensifyConsumeCfg 1i:IntensifyLevel 2i:ConsumeCoin",
    "EquipSuitCfg 2i:SuitID 3i:SuitSubID 4i:Quality 5t:SuitName 6t:Desc 7i:ActiveCount 8i:AttrType 9i:AttrValue",
    "ItemComposeCfg 1i:StuffID 2i:StuffType 3i:StuffCount 4i:CompositionID 5i:CompositionType 6i:IsSole",
    "ItemSourceCfg 2t:Name 3i:Icon 4t:Desc 5i:ConditionLevel 6i:ConditionRank 7i:ConditionMainline 8i:GotoBtn "
    "9i:GotoID 10i:Sign",
    "DropCfg 2i:DropID 3t:Desc 4i:LevelLower 5i:LevelUpper 6i:Sex 7i:Profession 8i:GroupID 9i:Mode 10i:Weight "
    "11i:DropType 12i:ItemID 13i:Num",
    "EquipAdvanceCfg 1i:AdvEquipID 2t:Desc 3i:TurnEquipID 4i:ConsumeID1 5i:ConsumeNum1 6i:ConsumeID2 7i:ConsumeNum2 "
    "8i:ConsumeID3 9i:ConsumeNum3 10i:ConsumeCoin",
    "EquipRemodelCfg 2i:RemodelID 3i:NeedLevel 4i:RemodelLevel 5i:ConsumeCoin 6i:Hp 7i:Speed 8i:Attack 9i:Defend "
    "10i:Hit 11i:Evade 12i:Crit 13i:Tenacity 14i:StateHit 15i:StateEvade",
    "MainStageCfg 1i:StageID 2t:Name 3i:TaskID 4i:PrevStageID 5i:Preview 6i:Sweep 7i:RecommendFightPower 8I:DropID "
    "9i:IdlePlayExp 10i:IdlePlayCoin 11I:IdleDropId",
    "StagesCfg 2i:StageID 3t:StageName 4i:StageType 5i:MonsterIndex 6t:Desc 7i:CloseUpBoss 8I:DialogueID 9i:Monster1 "
    "10i:Monster2 11i:Monster3 12i:Monster4 13i:Monster5 14i:BossPos 15i:MonsterFightPower 16i:RecommendFightPower "
    "17t:SceneMap",
    "StageDialogueCfg 2i:DialogueID 3i:Order 4i:ShowPoint 5i:Speaker 6t:Content",
    "MonsterAttrCfg 1i:MonsterID 2i:Index 3t:Desc 4i:FacadeID 5i:MonsterLevel 6i:HpCoe 7i:SpeedCoe 8i:AttackCoe "
    "9i:DefineCoe 10i:HitCoe 11i:EvadeCoe 12i:CritCoe 13i:TenacityCoe 14i:StateHitCoe 15i:StateEvadeCoe 16i:Hp "
    "17i:Speed 18i:Attack 19i:Define 20i:Hit 21i:Evade 22i:Crit 23i:Tenacity 24i:StateHit 25i:StateEvade",
    "MonsterFacadeCfg 1i:FacadeID 2i:Index 3t:Name 4t:Desc 5i:NameColor 6t:HeadIcon 7t:SpineName 8i:SpineScale "
    "9i:BuffHeight 10i:SpineBloodHeight 11t:DialogueImgAtlas 12t:DialogueImg 13t:MonsterBattlePic 14i:NormalSkillID "
    "15i:UltimateSkillID 16i:PassiveSkillID",
    "FightCameraCfg 1i:CameraID 2t:Name 3t:CameraShakeType 43:CameraCLeftOffset 53:CameraCRightOffset "
    "63:CameraCCenterOffset 7i:IsAttackShow 83:CameraFeatureAllLeft 93:CameraFeatureAllRight 103:CameraCLeftSlowOffset "
    "113:CameraCCenterSlowOffset 123:CameraCRightSlowOffset 133:CameraCloseOffset 143:CameraFarOffset "
    "153:CameraUpOffset 163:CameraMoveOffset 17i:NormalSpeed 18i:CPiontSpeed 19i:HurtSpeed 20i:SlowSpeed "
    "21i:FaceCloseSpeed 22i:FaceUpSpeed 23i:FaceFarSpeed 24i:BeforeMoveStayTime 25i:BeforeFaceSlowTime "
    "26i:FaceStayTime",
    "FightEffectCfg 2i:SkillID 3t:EffectName 4t:EffectShowName",
    "GameBuffCfg 1i:BuffID 2t:Desc 3i:IsReduce 4I:AttrType 5I:AttrVal 6t:BuffIcon",
    "MainEventCfg 1i:EventID 2t:Desc 3i:Sex 4i:Condition1 5i:Cond1Param1 6i:Cond1Param2 7i:Condition2 8i:Cond2Param1 "
    "9i:Cond2Param2 10t:TriggerTime 11i:DelayTime 12i:PartnerID 13i:InfoID 14i:VisitID 15i:AddProgress 16i:AddIntimacy",
    "MonsterDynStandardCfg 1i:MonsterLevel 2i:StdHp 3i:StdSpeed 4i:StdAttack 5i:StdDefine 6i:StdHit 7i:StdEvade "
    "8i:StdCrit 9i:StdTenacity 10i:StdStateHit 11i:StdStateEvade",
    "WarParamsCfg 1i:WarTypeID 2i:InitStar 3i:StarRecover 4i:MaxStar 5i:FixedHitRate 6i:DodgeCoefficent "
    "7i:CritCoefficent 8i:MaxDefenceRate 9i:MaxRounds",
    "PlotMain2Cfg 2i:PlotId 3i:StepID 4l:SoundID 5i:TransitionsType 6t:BgResourceID 7t:RoleMovement 8t:AnimExp "
    "9i:PlotSceneEffect 10t:PoltSceneAnim 11i:SceneShock 12i:PlotDialog 13i:PlotInteractive 14t:Extend",
    "PlotDialogCfg 2i:Style 3t:RolesName 4t:Talk 5t:Content 6i:Speed 7t:AudioId",
    "RoleMovementCfg 2i:Operation 3i:RoleRotate 4i:MoveTime 5i:MoveTargetPosX 6i:MoveTargetPosY",
    "PlotSceneEffectCfg 2i:Operation 3i:Delay 4t:EffectName 5i:Layer 6i:HideType 7i:IsSkip 82:EffectInitPos 9l:AudioId",
    "PlotInteractiveCfg 2i:Type 3t:SelectionContent 4t:Parm1 5t:Parm2 6t:PlotId 7i:Timeout 8i:GotoPlotID "
    "9i:GobackPlotId",
    "PlotNotebookCfg 2i:PlotId 3i:StepId 4i:Type 5t:Content",
    "PlotResPreloadCfg 1i:PlotId 2T:BgRes 3T:RoleRes",
    "PlotReviewPartCfg 2i:Sex 3i:Part 4i:Index 5i:TaskID 6t:PartName 7i:BgResourceID 8t:PlotName 9I:Leafs "
    "10t:SelectTitle 11T:SelectDescs 12I:Trunk 13i:Cost 14i:PlotID 15i:AddFans 16i:SubFans 17i:AddBlackRatio "
    "18i:SubBlackRatio 19t:FansContent",
    "PlotMainCfg 2i:PlotId 3i:StepID 4t:BgResourceID 5i:TransitionsType 6i:AutoPlay 7I:PlotRole 8i:PlotSceneEffect "
    "9i:SceneShock 10i:PlotDialog 11t:PoltSceneAnim 12i:PlotInteractive 13l:SoundID 14t:Extend",
    "PlotRoleCfg 2t:RoleResourceID 3i:RoleType 4i:Operation 5i:RoleRotate 6i:LookAt 7i:InTime 8t:RoleInitPos "
    "9i:MoveTime 10t:RoleExpression 11t:RoleAction 12i:MoveTargetPosX 13i:MoveTargetPosY",
    "InteractiveCfg 2t:Res 3i:Parm 4i:Weight 5t:Area 6i:Time 7t:Exp 8t:Motion 9i:Content 10l:Audio",
    "IContentCfg 2i:type 3i:Style 43:TextPos 5t:Content 6l:Audio",
    "PlotIntimacyCfg 2i:PlotID 3t:Note 4i:PartnerID 5i:AddIntimacy 6i:AddProgress",
    "GradeCfg 1i:GradeID 2t:Name 3i:GradeLevel 4i:HaveArena 5i:GradeIcon 6i:GradeMainUIIcon 7t:RankLabel 8t:CupEffect "
    "93:CupEffectOffset",
    "GradeChallengeCfg 1i:GradeID 2t:Name 3i:MaxOffice 4i:MaxRegister 5i:AdmissionCount 6i:PromoteType 7i:PromoteParam "
    "8i:WeekTime1 9I:RegisterTime1 10I:FightTime1 11I:DownGradeTime1 12i:WeekTime2 13I:RegisterTime2 14I:FightTime2 "
    "15I:DownGradeTime2 16i:RequireLevel 17i:RequireFans 18i:RequireStage 19i:RequireGuildImpact 20i:RequireCyType "
    "21i:RequireCyNum 22I:RegisterAnimateID 23I:PromoteAnimateID 24I:PromoteAfterAnimateID 25i:BackMail 26i:CloseMail "
    "27i:SuccessMail 28i:FailMail",
    "GradeParamsCfg 2i:GradeArenaFreeTimes 3i:GradeArenaFeeTimes 4i:GradeFee 5i:ArenaRankLimit 6i:GradeOpenPowerLimit",
    "GradeRankRewardCfg 2i:GradeID 3t:Name 4i:Rank 5i:DropID",
    "GradeRewardCfg 1i:GradeID 2t:Name 3t:ChatTitle 4i:IdlePlayExpCoe 5i:IdlePlayGoldCoe 6i:ActiveRewardDrop "
    "7I:AchiveRewardDrop 8i:OnlineMsg 9i:ArenaSuccessDrop 10i:ArenaFailDrop",
    "GradeRobotCfg 1i:ArenaRobotID 2i:Grade 3i:Rank 4t:Desc 5i:BossPos 6t:RobotName 7i:Monster1 8i:Monster2 "
    "9i:Monster3 10i:Monster4 11i:Monster5 12i:Coe 13i:FightPower",
    "CourseCfg 1i:CourseID 2t:Type 3t:Desc 4i:LessonCount 5i:PerOpenType 6t:PerOpenParam 7t:PerOpenDesc "
    "8i:UpgradeLimit 9i:CD 10i:LaterCD 11i:RestExpDropID 12i:ExpA 13i:ExpB 14i:ExtraProb 15i:NpcID 16t:ImgFlag",
    "CourseLessonCfg 1i:LessonID 2i:CourseID 3i:CourseLevel 4i:IsExtra 5i:LessonType 6I:PlotRandomId 7t:Desc "
    "8i:LowerLevel 9i:UpperLevel 10i:Difficulty 11i:RandomID 12i:DifficultyRatio 13I:DropID 14i:Score",
    "CourseFightCfg 1i:FightID 2i:RandomID 3i:StageID",
    "CourseFAQCfg 1i:TestID 2i:RandomID 3t:Desc 4t:Question 5t:Option1 6t:Option2 7t:Option3 8t:Option4 9i:Answer",
    "CourseRoundCfg 1i:RoundID 2i:RewardRatio",
    "CourseUpgradeCfg 1i:UpgradeID 2t:Desc 3i:CourseID 4i:CurLevel 5i:TargetLevel 6i:FirstPlotId 7i:CurrencyID1 "
    "8i:Price1 9i:CurrencyID2 10i:Price2 11i:NeedRound 12i:CurRewardDropID 13i:TargetRewardDropID",
    "PlaceCfg 1i:PlaceID 2t:Name 3t:BuildTime 4t:Arrange1 5t:Arrange2 6t:Desc 7i:UnlockLevel 8i:StageID "
    "9i:UnlockTextID",
    "PlaceLevelCfg 2i:PlaceID 3i:PlaceName 4i:PlaceLevel 5i:StageID 6t:Interviewer 7i:WorkerNum 8I:MatchRatio "
    "9t:JobTitle 10i:GroupID 11i:SpeedUpDiamondCoe 12I:DoneTimes 13I:DoneDropID 14I:DoneAddRatio 15i:NextRequireTimes "
    "16i:NextRequireLevel 17i:RewardID 18i:RewardNum",
    "PlaceJobCfg 1i:JobID 2i:GroupID 3t:Name 4t:Type 5t:Desc 6t:Brief 7I:RoleFlags 8i:Time",
    "JobFlagCfg 1i:Flag 2t:Name",
    "JobQueueCfg 1i:QueueNum 2i:Level 3i:UnlockDiamond",
    "JobEventCfg 1i:EventID 2i:LowerLevel 3i:UpperLevel 4i:TriggerType 5t:Desc 6i:DropID",
    "TowerFloorCfg 1i:FloorID 2I:Line1 3I:Line2 4I:Line3 5I:Line4 6I:Line5 7i:SweepDrop 8i:SweepCrit 9i:CritRatio "
    "10i:StageID 11i:BossReward",
    "TowerEventCfg 1i:EventID 2i:LowerFloor 3i:UpperFloor 4t:Desc 5i:EventType 6i:EventParam 7i:DropID 8i:Weight "
    "9t:Icon 10i:RoleLimit",
    "TowerGameCfg 1i:GameID 2t:Desc 3i:LevelID 4I:Score 5I:RewardDrop",
    "TowerBuffCfg 1i:BuffID 2t:Desc 3i:IsReduce 4i:AttrType 5i:AttrVal 6t:BuffIcon 7i:Quality",
    "TowerShopCfg 1i:ProductID 2t:Desc 3i:BuffID 4i:Num 5i:RABottleNum 6i:RequireFloor 7i:IsLimit",
    "TowerParamCfg 2i:ResetTimes 3i:SweepTimes 4i:SweepCoe 5I:PlotId",
    "TowerLotCfg 1i:LotID 2t:Desc 3i:XiongJi 4t:AdaptoDo 5t:UnadaptoDo 6i:DropID 7i:Weight",
    "SweepMainCfg 2t:Name 3t:Tip 4i:SweepMainStageID 5I:PlotID 6i:RequireLevel 7i:OpenCondition 8i:param1 9i:param2 "
    "10i:SpecailShowItem 11t:BgImg",
    "SweepStageCfg 1i:SweepID 2i:SweepMainStage 3i:SweepStageIndex 4t:SweepName 5i:StageID 6i:Exp 7I:DropID "
    "8I:SvrDropID 9I:FirstDropID 10I:FirstDrop 11i:IsSpecialDrop 12i:ShowHouse 13i:SpecialDropID 14i:MaxSpecailDropCnt "
    "15T:SpecialTime 16i:SpecialDuration 17i:ConsumeType 18i:ConsumeID 19i:ConsumeCnt 20i:CurrencyType 21i:Price",
    "SweepTipCfg 2i:Kind 3t:Content 4i:Interval 5i:Duration 6I:StartTime 7I:EndTime",
    "SweepChallengeCfg 1i:Level 2i:MaxChallengeTimes",
    "SweepConfCfg 2i:Recovery 3i:SweepSinglePrice",
    "PlayBarConfCfg 2i:Value 3t:Note",
    "PlayBarEventCfg 1i:EventID 2t:Desc 3t:CustomerName 4i:CustomerID 5i:PartnerID 6i:FitBondage 7i:GeneralBondage "
    "8i:NotFitBondage 9i:WaitTime 10i:EventDialog 11t:EndDialog 12t:EventStyle 13I:PlotId 14I:GotoStepID "
    "15I:ChooseWineStepID 16i:FitWineID 17I:FitRewardID 18i:GeneralWineID1 19i:GeneralWineID2 20I:GeneralRewardID "
    "21I:NotFitRewardID 22i:TreasureID 23t:ShowTips",
    "PlayBarWineCfg 2t:WineName 3t:WineIcon 4t:WineDesc",
    "PlayBarTreasureCfg 1i:TreasureID 2t:Type 3t:RelevantTreasure 4t:Icon 5t:Desc 6t:Inscription 7i:LetterID1 "
    "8i:LetterID2 9i:LetterID3 10I:DelayLetter1 11I:DelayLetter2 12I:DelayLetter3",
    "PlayBarLetterCfg 2t:Content",
    "PlayBarStoryCfg 2i:EventID 3i:DialogOrder 4i:Speaker 5t:Content",
    "MiniGameCfg 2t:GameName 3t:UIName",
    "MoleGameCfg 2i:LevelID 3i:MonsterWave 4i:MonsterMaxNumPerWave 5i:MonsterMinNumPerWave 6i:MonsterDurationPerWave "
    "7i:Monster1ID 8i:Monster1Percentage 9i:Monster2ID 10i:Monster2Percentage 11i:Monster3ID 12i:Monster3Percentage "
    "13i:BombID 14i:BombPercentage",
    "MoleMonsterCfg 2i:AppearAnim 3i:AppearDuration 4i:IdleAnim 5i:IdleDuration 6i:FirstHitAnim 7i:SecondHitAnim "
    "8i:DisappearAnim 9i:DisappearDuration 10i:FirstHitBasicScore 11i:SecondHitBasicScore 12i:ComboCoef "
    "13t:NormalSpriteName 14t:FirstHitSpriteName 15t:SecondHitSpriteName",
    "MoleScoreCfg 2i:Difficulty 3i:TotalDuration 4i:ScoreLimit",
    "PianoGameCfg 2i:LevelID 3i:Sequence 4i:MinNoteNum 5i:MaxNoteNum 6i:TimeLimitPerConf 7i:OneNoteProbability "
    "8i:TwoNoteProbability 9i:ThreeNoteProbability 10i:CorrectScore 11i:WrongScore",
    "PianoScoreCfg 1i:LevelID 2i:Difficulty 3i:RandomMelodyPercentage 4i:FixMelodyPercentage 5I:FixMelodyIDSets "
    "6i:WhiteKeyPercentage 7i:BlackKeyPercentage",
    "PianoFixMelodyCfg 1i:FixMelodyID 2t:MelodyInfo 3I:MelodyNote",
    "PianoKeyCfg 1i:KeySoundID 2i:KeyIndex",
    "PartnerCfg 1i:PartnerID 2t:Name 3i:CardID 4i:Line 5i:GiftLine1 6t:GiftLine2 7t:UpgradeLine 8t:UpgradeMaxLine "
    "9t:ChatMaxLine 10i:MaxBondage 11i:MaxValidChatTimes 12i:MindReadSucRatio 13i:ChatLibID 14t:BgUI 15i:LockDate",
    "PartnerBondageCfg 1i:BondageLevel 2t:Name 3i:TargetLevel 4i:UpgradeBondage 5t:Unlock 6t:ToUnlock",
    "PartnerGiftCfg 1i:ItemID 2t:Name 3i:AddDegree 4i:Favor1Degree 5I:Favor1PartnerID",
    "PartnerChatCfg 2i:ChatLibID 3i:PlotId 4i:StepId 5t:Selection1 6t:Selection2 7t:ExtraSelection 8I:Reward "
    "9i:ExtraReward 10i:ExtraPlob 11i:PlotIdSelection1 12i:PlotIdSelection2 13i:PlotExtraId 14t:SuccessDesc "
    "15t:FailDesc 16i:MaxTriggerTimes",
    "PartnerCommissionCfg 1i:CommissionID 2t:Title 3i:PlotID1 4i:PlotID2 5i:PlotID3 6i:RelationshipID 7i:Partner1 "
    "8i:Partner2 9i:Partner3 10i:AddBondage 11i:DropID 12i:TriggerBondageLevel",
    "PartnerDateCfg 1i:DateID 2i:Sex 3i:PartnerID 4t:Name 5t:StoryName 6t:Story 7i:PlotId 8i:OpenPartnerLevel "
    "9i:DropID 11i:MindRead 12i:CostID",
    "PartnerEventCfg 1i:EventID 2t:Desc 3i:Sex 4i:Condition1 5i:Cond1Param1 6i:Cond1Param2 7i:Condition2 "
    "8i:Cond2Param1 9i:Cond2Param2 10t:TriggerTime 11i:DelayTime 12i:PartnerID 13i:InfoID 14i:VisitID 15i:AddBondage",
    "PartnerVisitCfg 2t:VisitName 3i:VisitType 4i:PlotId 5i:StageID 6i:RewardItem1 7i:RewardCount1 8i:RewardItem2 "
    "9i:RewardCount2",
    "PartnerDataCfg 1i:PartnerID 2t:Name 3t:CvName 4t:Birth 5i:BirthOpenLevel 6t:Height 7i:HeightOpenLevel "
    "8t:Bloodtype 9i:BloodOpenLevel 10t:Weight 11i:WeightOpenLevel 12t:Character1 13i:Character1OpenLevel "
    "14t:Character2 15i:Character2OpenLevel 16t:Habit1 17i:Habit1OpenLevel 18t:Habit2 19i:Habit2OpenLevel 20t:Habit3 "
    "21i:Habit3OpenLevel 22t:Hate1 23i:Hate1OpenLevel 24t:Hate2 25i:Hate2OpenLevel 26t:Hate3 27i:Hate3OpenLevel",
    "PartnerRelationshipCfg 2i:RelationshipID 3t:Type 4i:PartnerAID 5t:PartnerAName 6i:PartnerBID 7t:PartnerBName "
    "8i:InitBondage 9i:MaxBondage",
    "PartnerPopularityCfg 1i:RelationID 2i:TargetID 3i:UpgradeDegree 4i:AddHP 5i:HP 6i:AddSpeed 7i:Speed 8i:AddAttack "
    "9i:Attack 10i:AddDefend 11i:Defend 12i:AddHit 13i:Hit 14i:AddEvade 15i:Evade 16i:AddCrit 17i:Crit 18i:AddTenacity "
    "19i:Tenacity 20i:AddStateHit 21i:StateHit 22i:AddStateEvade 23i:StateEvade 24i:ExtraAttrType 25i:ExtraAttrValue "
    "26t:UnlockDesc 27t:ToUnlockDesc",
    "PartnerCircleCfg 2i:CircleID 3i:PartnerID 4t:PartnerName 5t:CircleName",
    "IntimacyAssociateCfg 2i:LowerLimit 3i:TopLimit 4t:PeriodName",
    "IntimacyConfCfg 2t:Note 3i:Value",
    "IntimacyGiftsCfg 2t:Note 3i:GiftCount 4i:PartnerID 5i:AddIntimacy 6i:AddIntimacyOther",
    "IntimacyPartnerCfg 1i:PartnerID 2t:PartnerName 3i:PartnerType 4t:NickName 5i:BaseRoleId 6t:Desc 7t:Saying "
    "8i:SayingVoice 9i:VoiceActor 10t:Nature1 11t:Nature2 12t:Nature3 13t:Constellation 14t:Career 15t:PicRes "
    "16t:RoleRes",
    "IntimacyPlotCfg 2i:NodeID 3i:TreeID 4t:Note 5i:PartnerID 6i:AddIntimacy 7i:AddProgress",
    "IntimacyValueCfg 2i:PartnerID 3t:Note 4i:Intimacy 5i:Function 6i:RoleId 7i:Param1 8i:Param2 9t:VoiceDes",
    "IntimacyVisitCfg 2t:VisitName 3i:VisitType 4i:PlotId 5i:StageID 6i:RewardItem1 7i:RewardCount1 8i:RewardItem2 "
    "9i:RewardCount2",
    "FansAttrCfg 2i:LowerLimit 3i:UpperLimit 4i:Grade 5i:Hp 6i:Speed 7i:Attack 8i:Defind 9i:Hit 10i:Evade 11i:Crit "
    "12i:Tenacity 13i:StateHit 14i:StateEvade",
    "FansClassCfg 1i:FansClassID 2t:Desc 3i:InitClassFans 4t:FansGroupDesc 5t:FansLeaderName1 6i:FansLeaderPic1 "
    "7t:FansLeaderName2 8i:FansLeaderPic2",
    "FansClassLetterCfg 2i:FansClassID 3i:Level 4t:LetterTitle1 5t:Letter1 6t:LetterAuthor1 7t:LetterTitle2 8t:Letter2 "
    "9t:LetterAuthor2",
    "FansClassLevelCfg 1i:LevelID 2i:ClassFansNum",
    "FansClubActivityCfg 1i:ClubActivityID 2t:Name 3i:LowerLevel 4i:UpperLevel 5i:Star 6i:FansClass 7i:NeedFans "
    "8i:Time 9i:IsSpeedConsume 10i:SpeedUpConsume 11i:AddFans 12i:ReduceBlackRatio 13t:DescText",
    "FansClubActivityRoundsCfg 1i:Round 2i:RewardRatio",
    "FansParamsCfg 2i:OfflineTime 3i:OfflineReduceFans 4i:PopularityStageFee 5i:PopularityStageFeeTimes "
    "6i:PopularityStageFreeTimes 7i:DailyClubActivityTimes 8i:ClubActivityCount 9t:MaleInfoDescription "
    "10t:FemaleInfoDescription 11i:DailyClubRefreshTimes 12i:AddClubRefreshItem 13i:ZeroBlackReward",
    "FansPublicBenefitCfg 2t:Name 3t:Initiator 4i:LowerLevel 5i:UpperLevel 6t:PictureID 7I:WeekTime 8t:Desc "
    "9i:DailyContribution 10i:CurrencyID 11i:Consume 12t:UIText 13t:PopupText 14i:DropID 15i:AddFans "
    "16i:ReduceBlackRatio 17i:DelayShow 18t:FansText",
    "FansStateCfg 1i:FansStateID 2t:StateText",
    "FansEventCfg 1i:FansEventID 2t:EventDesc 3i:LowerLevel 4i:UpperLevel 5i:AddBlackLowerLimit 6i:AddBlackUpperLimit",
    "FansContractCfg 2i:Type 3t:Trait",
    "FansNicknameCfg 1i:NameID 2t:FansName",
    "FansProvinceCityCfg 2t:Province",
    "FansBlackAttrCfg 2i:LowerLimit 3i:UpperLimit 4i:AdditionRatio",
    "FansClubActivityTimesCfg 2t:Desc 3i:LowerLevel 4i:UpperLevel 5i:DailyActivityTimes",
    "FansEventProbabilityCfg 2I:TriggerTime 3i:Probability",
    "AVWorksBaseCfg 2t:ThemeName 3t:ItemName 4t:ItemDesc 5i:ItemIcon 6I:Flag 7i:Icon 8i:Type 9i:Quality "
    "10i:StarLevelLimit 11i:UpgradeID 12i:InitStar 13i:ChapterNum 14t:Brief 15T:Phrase 16i:TransInto 17i:TransNum "
    "18t:Post1 19i:Post1Type 20i:Post1Sex 21t:Post2 22i:Post2Type 23i:Post2Sex 24t:Post3 25i:Post3Type 26i:Post3Sex "
    "27t:Post4 28i:Post4Type 29i:Post4Sex 30t:Post5 31i:Post5Type 32i:Post5Sex 33t:Post6 34i:Post6Type 35i:Post6Sex "
    "36i:Tag1 37i:Tag1Score 38i:Tag2 39i:Tag2Score 40i:Tag3 41i:Tag3Score 42i:Source 43i:Hp 44i:Speed 45i:Attack "
    "46i:Defind 47i:Hit 48i:Evade 49i:Crit 50i:Tenacity 51i:StateHit 52i:StateEvade 53i:ActivateCurrency "
    "54i:ActivateCost 55i:ApprovalCurrency 56i:ApprovalPrice 57i:ApproTime 58i:AttrModeID 59i:AttrItem "
    "60i:AttrItemCount 61t:AttrsDesc 62i:AddFans 63i:SubFans 64i:AddBlackRatio 65i:SubBlackRatio",
    "AVWorksChapCfg 2i:ThemeID 3t:Note 4i:Chapter 5i:HighOrEnd 6t:Title 7t:Brief 8i:Time 9i:Hp 10i:Speed 11i:Attack "
    "12i:Defind 13i:Hit 14i:Evade 15i:Crit 16i:Tenacity 17i:StateHit 18i:StateEvade",
    "AVWorksCommentCfg 2i:TagID 3t:TagName 4t:CommentContent",
    "AVWorksConfCfg 2t:Name 3i:Value",
    "AVWorksDebrisCostCfg 2t:Desc 3i:Rarity 4i:StarLevel 5i:TargetStarLevel 6i:Cost1 7i:Cost2 8i:Cost3 9i:Cost4",
    "AVWorksDiscConsumeCfg 2i:ItemID 3t:ItemName 4i:AddDiscDegree",
    "AVWorksUpgradeStarLevelCfg 2i:UpgradeID 3i:StarLevelID 4i:TotalDiscussion 5i:AddHp 6i:AddSpeed 7i:AddAttack "
    "8i:AddDefend 9i:AddHit 10i:AddEvade 11i:AddCrit 12i:AddTenacity 13i:AddStateHit 14i:AddStateEvade",
    "AVWorksUpgradeDiscussionLevelCfg 2i:UpgradeID 3i:StarLevelID 4i:DiscussionLevel 5i:AddHp 6i:AddSpeed 7i:AddAttack "
    "8i:AddDefend 9i:AddHit 10i:AddEvade 11i:AddCrit 12i:AddTenacity 13i:AddStateHit 14i:AddStateEvade "
    "15t:DiscussionLevelName 16i:DiscussionLevelExplanation",
    "AVWorksEventCfg 1i:EventID 2i:ThemeID 3i:ChapID 4i:Tigger 5i:EventType 6t:Desc 7i:StageID 8i:FightDropID "
    "9t:LiteraryDesc 10i:OptNum 11t:Literary1Opt 12t:Literary1Desc 13i:Literary1Drop 14t:Literary2Opt "
    "15t:Literary2Desc 16i:Literary2Drop 17t:Literary3Opt 18t:Literary3Desc 19i:Literary3Drop 20t:Literary4Opt "
    "21t:Literary4Desc 22i:Literary4Drop",
    "AVWorksAttrLibraryCfg 2i:Type 3t:Note 4i:Level 5i:Value 6i:Prob",
    "AVWorksTextCfg 2i:Type 3t:Text",
    "AVWorksAttrModeCfg 2i:AttrMode 3i:Type 4i:AttrWeight 5i:LowLimit 6i:UpLimit 7t:Note",
    "AVWorksGiftsCfg 2i:MaxCount 3I:TimePoint1 4I:TimePoint2 5I:TimePoint3 6I:TimePoint4 7I:TimePoint5 8I:TimePoint6 "
    "9I:TimePoint7 10I:TimePoint8 11i:DropID",
    "PhoneRoleInfoCfg 1i:PhoneRoleID 2t:Desc 3t:Name 4i:PartnerId 5t:Role 6i:Icon 7i:IsGroup 8i:IsTop 9t:Notice "
    "10i:Leader 11i:Admin 12I:Members 13i:GroupNum",
    "PhoneTopicCfg 1i:TopicID 2i:ChatNPCID 3t:Desc 4t:Name 5i:Sex 6i:Condition 7i:ConditionParam1 8i:ConditionParam2 "
    "9i:PhoneChatID 10I:AddFansID 11i:AddFansCount 12i:RewardID 13i:Giver 14i:Partner 15i:Progress 16i:Intimacy",
    "PhoneChatCfg 1i:PhoneChatID 2t:OptionText 3t:DisplayText 4i:FaceIcon 5I:NPCTalk 6I:NextChat 7i:IntimacyPartner "
    "8i:Intimacy",
    "PhoneTalkCfg 1i:TalkID 2i:TalkNPCID 3t:TalkText 4i:FaceIcon",
    "PhoneParamsCfg 2i:MaleGroupRoleID 3i:FemaleGroupRoleID 4i:RewardMail",
    "WeiboRoleInfoCfg 1i:WeiboRoleID 2t:Name 3i:Icon 4i:IsV 5t:Label 6t:Signature 7i:FollowNum 8i:FansNum 9i:ExtraFans",
    "WeiboMessageCfg 1i:WeiboMsgID 2i:Sex 3t:Desc 4t:OptionText 5t:Content 6I:ContentPictureID 7i:LikeDelay 8i:IsHot "
    "9i:ForwardCount 10i:CommentCount 11i:LikeCount 12I:NPCCommentID 13I:LikeNPCID 14i:LikeNPCDelay 15i:Condition "
    "16i:ConditionParam1 17i:ConditionParam2 18i:IsRepeat 19i:AddFans 20i:AddFansDelay",
    "WeiboNPCMessageCfg 1i:WeiboNPCMsgID 2i:Sex 3t:Desc 4i:WeiboRoleID 5t:Content 6I:Pictures 7i:IsAtPlayer "
    "8i:ForwardNPCWeiboID 9i:ForwardWeiboID 10i:LikeDelay 11i:IsHot 12i:ForwardCount 13i:CommentCount 14i:LikeCount "
    "15I:WeiboCommentID 16I:WeiboForwardID 17i:ForwardLikeDelay 18i:NewForwardCount 19i:NewCommentCount "
    "20i:NewLikeCount 21I:ReplyID 22i:Condition 23i:ConditionParam1 24i:ConditionParam2 25i:IsRepeat "
    "26i:ForwardAddFans 27i:ForwardAddBlackRatio 28i:CommentAddFans 29i:CommentAddBlackRatio 30i:LikeAddFans "
    "31i:LikeAddBlackRatio 32i:ForwardPartner 33i:ForwardProgress 34i:ForwardIntimacy 35i:LikePartner 36i:LikeProgress "
    "37i:LikeIntimacy",
    "WeiboNPCCommentCfg 1i:WeiboNPCCommentID 2t:Desc 3i:CommentPeople 4t:Comment 5I:SubComments 6I:ReplyID",
    "WeiboReplyCfg 1i:WeiboReplyID 2t:ReplyComment 3i:NPCID 4t:NPCReplyComment 5i:NPCRelayDelay 6i:AddBlackRatio "
    "7i:ReplyPartner 8i:ReplyProgress 9i:ReplyIntimacy",
    "WeiboForwardCfg 1i:WeiboForwardID 2t:OptionText 3t:Content",
    "WeiboFollowCfg 1i:WeiboRoleID 2i:Sex 3t:Desc 4i:Trigger1 5i:Trigger1Param1 6i:Trigger1Param2 7i:FollowPlayer1 "
    "8i:PlayerFollow1 9i:Trigger2 10i:Trigger2Param1 11i:Trigger2Param2 12i:FollowPlayer2 13i:PlayerFollow2 "
    "14i:FollowFans 15i:DisplayNpcFollow 16i:DisplayMeCancelNpc 17i:IsPlayEffect",
    "ShopCfg 1i:ShopID 2i:Type 3i:LimitClearable 4i:Condition 5i:OpenParam 6t:OpenTime 7t:Name 8i:UIHeaderId",
    "ShopConfCfg 2t:Name 3i:Value",
    "ShopGroupsCfg 2i:ShopID 3i:LowerLevel 4i:UpperLevel 5i:Group 6i:Probability 7i:ProductID",
    "ShopItemCfg 1i:ProductID 2i:ShopID 3t:ShopName 4t:ItemName 5i:TypeID 6i:ItemID 7i:ItemCount 8i:LimitGuildLevel "
    "9i:LimitLevel 10i:LimitType 11I:RefreshTime1 12I:RefreshTime2 13i:LimitPerBuy 14i:CurrencyType 15i:Price "
    "16i:Discount 17i:TowerFloor 18t:AddedTime 19t:WithdrawTime",
    "ShopRefleshCfg 2i:ShopID 3i:LowerTimes 4i:UpperTimes 5i:Currency 6i:Price",
    "RecruitBaseCfg 1i:RecruitID 2t:Name 3t:Desc 4i:ConsumeType 5i:ConsumeItem 6i:ConsumeNum 7i:ItemID 8i:ItemCount "
    "9i:DropID 10i:GuarTimes 11i:GuarDrop 12i:ExtraRation 13i:ExtraAdd 14i:TreasureID 15i:LimitTimes",
    "RecruitFreeCfg 1i:RecruitID 2t:Desc 3i:DailyFreeTimes 4I:FreeTimesInterval",
    "RecruitProbCfg 2i:ExtraRatio 3i:Prob",
    "RecruitTreasureCfg 1i:TreasureID 2i:RecruitID 3i:NextTreasure 4t:Desc 5i:RecruitTimes 6i:DropID 7i:Icon",
    "AchievementCfg 2t:Name 3t:Brief 4i:OpenCondition 5i:OpenParam1 6i:OpenParam2 7i:AchievementCondition "
    "8i:AchieveParam1 9i:AchieveParam2 10i:RewardDropID",
    "ActValueCfg 2i:ActValue 3i:LevelDown 4i:LevelUp 5i:ExpRate 6i:DropID",
    "ActivityCfg 2t:Name 3i:ShowType 4i:ServerDay 5i:Hour 6i:Task 7i:Level 8i:Grade 9i:Period1Type 10I:Period1Params "
    "11I:Begin1 12I:End1 13i:Period2Type 14I:Period2Params 15I:Begin2 16I:End2 17I:Begin3 18I:End3 19I:Begin4 20I:End4",
    "ActivityInfoBoardCfg 1i:ActId 2i:ActGroupId 3t:Tab1 4t:Tab2 5i:Priority 6t:Title 7t:Date 8t:Desc 9i:Pic 10i:Goto",
    "DailyTaskCfg 1i:TaskID 2t:Name 3t:Desc 4i:Icon 5i:HasTips 6t:TipsTime 7t:TipsDesc 8i:OpenLevelDown 9i:OpenLevelUp "
    "10i:OpenFromSvrOpen 11i:OpenAtTime 12i:OpenWhenTaskFini 13i:OpenOnLUp 14i:OpenOnKUp 15i:PerOpenType "
    "16t:PerOpenParam 17i:CondType 18i:CondParam 19i:TaskNum 20i:GotoType 21i:GotoParam 22i:RewardActValue "
    "23i:RewardRate 24i:DropID",
    "DailyTaskExpCfg 1i:LevelID 2i:ExpBase 3i:ActValueBase 4i:CourseExpBase",
    "IRewardsCfg 2i:Level 3i:Item 4i:Time 5i:BaseCount 6i:ExtraCount 7i:MaxCount 8i:HomeDrop",
    "OpenSvrOnlineCfg 2i:OnlineTime 3i:ItemType 4i:ItemID 5i:ItemCount",
    "OpenSvrSevenSignCfg 1i:Day 2i:ItemType 3i:ItemID 4i:ItemCount 5i:ConsumeType 6i:ConsumeID 7i:ConsumeCount",
    "RankItemCfg 2i:Range 3t:Note 4t:Tip 5i:DropType 6i:DropID1 7i:DropID2 8i:DropID3 9i:DropID4 10i:DropID5 "
    "11i:DropID6 12i:DropID7 13i:DropID8 14i:DropID9 15i:DropID10",
    "SevenAchieveCfg 2i:Days 3i:TaskID 4t:TaskDesc 5i:TaskNum 6i:ParamE 7i:ParamX 8i:DropID 9i:LinkID",
    "SevenAchieveScoreRewardCfg 2i:Score 3i:ItemID 4i:ItemCount",
    "TaskCfg 1i:TaskID 2t:Name 3t:Desc1 4t:Desc2 5i:TaskType 6i:OpenType 7i:OpenParam 8i:ResetType 9i:Cond1Type "
    "10i:Cond1Param1 11i:Cond1Param2 12i:Cond2Type 13i:Cond2Param1 14i:Cond2Param2 15i:CondNum 16i:Exp 17i:DropID "
    "18i:GotoType1 19i:GotoType2 20i:GotoParam 21i:PlotID1 22i:PlotID2",
    "FactionRankRewardsCfg 2i:Desc 3i:Phase 4i:RankStart 5i:RankEnd 6i:Rewards 7i:SuccMailID 8i:FailMailID",
    "FactionShowAdvisorCfg 1i:Advisor 2t:Name 3t:Brief 4t:Desc 5i:Icon 6i:BuffID",
    "FactionShowCoLoseCfg 1i:CoLose 2i:Buff1ID 3i:Buff2ID 4t:Desc",
    "FactionShowCoWinCfg 1i:CoWin 2i:Score",
    "FactionShowEndWinCfg 1i:EndWin 2i:Score",
    "FactionShowEvalCfg 1i:Profession 2t:Desc 3i:TutorIcon 4t:TutorName 5i:Standard 6t:AuditionCom1 7t:AuditionCom2 "
    "8t:KnockOutCom 9t:FinalCom",
    "FactionShowGiftCfg 1i:GiftID 2i:Desc 3t:PropName 4t:PropDesc 5i:ItemID 6i:Score 7i:Atmosphere 8i:Diamond",
    "FactionShowGradeCfg 1i:Grade 2i:Desc 3i:Score 4i:Reward 5i:TicketCount",
    "FactionShowInspireCfg 1i:InspireTimes 2t:Desc 3i:BuffID",
    "FactionShowParamCfg 2i:BandNum 3i:GiftFreeLimit 4i:GiftFreeRecover 5i:AuditionGradeLimit 6i:InspireLimit "
    "7i:InspireDiamond 8i:VoteCondition 9i:MaxCheerVal 10i:WinFactionRevive 11i:LoseFactionRevive",
    "FactionShowPhaseCfg 1i:Phase 2t:Desc 3i:Group1Num 4i:Group2Num 5i:Group3Num 6i:WinnerRewards 7i:LoserRewards "
    "8I:CheerVal 9I:CheerRewards 10i:VoteRewards 11i:WinnerVoteRewards",
    "FactionShowRankingCfg 2i:Desc 3i:Phase 4i:RankStart 5i:RankEnd 6i:Ranking",
    "FactionShowReportCfg 1i:ReportID 2i:Channel 3t:Prefix 4t:Content",
    "FactionShowStageCfg 2i:LowerLevel 3i:UpperLevel 4i:StageID 5i:Score",
    "FactionShowTimeCfg 1i:PhasePart 2i:Desc 3i:Duration 4t:StartDate 5t:EndDate",
    "WeiboParamsCfg",
};
