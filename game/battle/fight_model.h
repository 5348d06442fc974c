// Battles, and how far the player has come in the main stages. The server decides a battle; a feature hands its reply
// to the entry of its mode, and the record is played on a stage of its own, up to the result and back:
//
//     void GradeModel::ScGradeChallenge(const SC_GRADE_CHALLENGE& reply) {
//         DataAccess::fightModel->GradeStageFight(reply);
//     }
//
// docs/battle.md tells who does what on the way.
#pragma once

#include <deque>
#include <map>
#include <vector>

#include "game/battle/fight_records.h"
#include "net/base_model.h"

enum class FightMode {
    Main,
    GradePromote,
    GradeArena,
    Guild,
    PlaySweep,
    Movie,  // an event of a star video
    Fans,
    ExpInstance,   // a lesson
    PlayClimb,     // the tower
    Promition,     // of a card
    IconInstance,  // the interview for a gig
    FightShow,     // an exhibition
    Audition,
};

class FightModel final : public BaseModel {
public:
    using MainStageCfg = Velmark::Core::Model::MainStageCfg;
    using SkillCfg = Velmark::Core::Model::SkillCfg;
    using ShowList = std::vector<const Velmark::WarShow*>;

    // Requests.
    void CsChallengeMainStage(int stageId, int isSweep);
    void CsGuildChallengeStage(int guildStageId);
    void CsChallengeState();   // a test battle
    void CsGmChallegeState();  // a test battle of DefaultRoles
    std::string DefaultRoles = "testwar 1-5005,5003,5001,1001,5006 2-5007,5004,4001,5008,5002";

    // Entries. While a battle runs, and without a record, they only write a line into the log.
    void GradeStageFight(const Velmark::SC_GRADE_CHALLENGE& reply);
    void GradeArenaFight(const Velmark::SC_GRADE_CHALLENGE_ARENA& reply);
    void PlaySweepFight(const Velmark::SC_SWEEP_CHALLENGE_STAGE& reply);
    void ExpInstanceFight(const Velmark::SC_TAKE_LESSON& reply);
    void PlayClimbFight(const Velmark::StageResult& result);
    void PromotionFight(const Velmark::SC_ROLE_QUALITY_CHALLENGE& reply);
    void IconInstanceFight(const Velmark::StageResult& result);
    void AuditionFight(const Velmark::SC_FSHOW_AUDITION_CHALLENGE& reply);
    void StarVideoFight(const Velmark::SC_AVWORKS_HANDLE_EVENT& reply);
    void FansPopularityFight(const Velmark::SC_FANS_POPULARITY_STAGE& reply);
    void OpenFgithShow(int index, const eng::Callback<>& endAction);  // from 1; calls when its result is shown

    bool IsFightingStatus = false;  // from the entry until the player leaves the result
    std::string SceneMap;           // where the next battle takes place; empty for the usual stage

    // What the result shows.
    FightMode curFightMode = FightMode::Main;  // until the stage is gone
    std::shared_ptr<Velmark::WarInfo> WarInfo;
    std::shared_ptr<const Velmark::StageResult> StageResult;
    std::vector<Velmark::ItemBaseInfo> ItemsResult;
    int DamageResult = 0;  // in a stage of the guild
    int AuditionDamage = 0, AuditionScore = 0;
    bool isPvp = false;
    bool IsWon() const;

    // What follows when the stage is gone.
    bool IsShowNextStage = false;
    bool IsNextExpStage = false;
    bool IsShowNextStageGo();  // sets IsShowNextStage: the next main stage belongs to the same task

    // The exhibition.
    std::shared_ptr<Velmark::WarInfo> showWarInfo;
    int fightShowIndex = 0;
    eng::Callback<> FightShowEndAction;
    bool IsFightshowDialogueEnd = true;

    // Main stages.
    int CurMainStageId = 0;  // the last one that was won
    int BeforeMainStageId = 0, AfterWarMainStageId = 0;
    const Velmark::Core::Model::StagesCfg* curStageCfg = nullptr;  // the wave of the main stage that is fought
    const MainStageCfg* GetCurMainStageCfg() const;                // none before the first one
    const MainStageCfg* GetNextMainStageCfg() const;               // none behind the last one

    // Up to five main stages swept one after another, and all that they brought.
    static constexpr int FIVE_FIGHT_NUM = 5;
    int curFiveFightIndex = 0;  // stages answered
    bool isFiveFightFinish = false;
    std::vector<Velmark::ItemBaseInfo> StageAllItemList;

    // What the fighters say before the first action of a wave.
    bool IsOpenDialogue = false;
    bool IsDialogueEnd = false;
    std::vector<const Velmark::Core::Model::StageDialogueCfg*> stageDialogueCfgList;
    void SetStagesDialogueCfg();
    void RemoveStageDialogue();

    // The wave.
    static constexpr int ROLE_NUM_MAX = 10;
    int battleIndex = 0;
    int battleRoundCur = 0, battleRoundMax = 0;           // as the player counts waves
    std::vector<FightInfo> fightInfoMy, fightInfoEnermy;  // by position
    int loadCount = 0;                                    // fighters that are ready
    bool SetWarInfoData(int wave, bool isPvpMode);        // false when there is none to start
    int GetBattleCount() const;
    std::vector<const SkillCfg*> GetBattleSkills() const;  // of all fighters of all waves, each once

    // Its instructions. Each is announced by an event.
    std::map<int, std::deque<const Velmark::WarInstruction*>> fightInfoQueue;  // by wave; holds the present one
    const Velmark::WarInstruction* curWarInstruction = nullptr;
    int instructionNum = 0;
    const Velmark::WarInstruction* DoNextInstruction();
    std::shared_ptr<HeadList> GetRoleListByFightSpeed();  // the next actions; none when the wave is over

    bool isSkip = false;
    bool IsNormalSpeed = true;  // stays from battle to battle
    void SkipBattle(bool IsShowResult);

    // The action.
    static constexpr float delaySkillTime = 0.5f;  // seconds before one that isn't a normal skill
    bool isFirstAction = true;
    int useSkillRound = 1;
    const SkillCfg* currentSkill = nullptr;  // of the action that was started last
    int curSkillRoleId = 0;
    eng::Callback<> skillCompleteCB;

    const Velmark::WarAction* CurAction() const;  // none when the instruction is another one
    bool IsNormalSkillNext() const;
    bool IsHitMyCampRole(bool isMyRole) const;
    const Velmark::WarFighterStatus* GetWarFighterStatus(int id) const;
    ShowList GetWarActionShow(int id) const;  // what hits this fighter; only what bounces back, if anything does
    std::vector<const Velmark::WarActionResult*> GetWarActionResult(int id) const;
    std::vector<std::pair<int, ShowList>> GetWarActionShowDic(ShowList shows, bool isRoundBeginEnd) const;
    static const SkillCfg* GetSkillById(int id);

    // Stars pay for ultimate skills.
    static constexpr int STAR_NUM_MAX = 8, initStar = 6;
    int MyCurrentStar = initStar;
    int animyCurrentStar = 0;

    // The stage.
    const std::string& LoadedScene() const { return m_LoadedScene; }  // empty outside of battles
    void FightUnloadOver();

    FightModel();
    ~FightModel() override;
    void InitAddTocHandler() override;
    void Clear() override;

private:
    void NTF_MainStageList(const Velmark::NTF_MAIN_STAGE_LIST& message);
    void NTF_MainStageStatus(const Velmark::NTF_MAIN_STAGE_STATUS& message);
    void SC_CHALLENGE_STAGE(const Velmark::SC_CHALLENGE_STAGE& reply);
    void NTF_TEST_WAR(const Velmark::NTF_TEST_WAR& message);
    void ScChallengeMainStage(const Velmark::SC_CHALLENGE_MAIN_STAGE& reply);
    void NTF_GUILD_STAGE(const Velmark::SC_GUILD_CHALLENGE_STAGE& reply);

    bool IsFree() const;
    void ClearResult();
    void TakeResult(const Velmark::StageResult& result);
    bool Enter(FightMode mode, const Velmark::StageResult& result);
    void EnterTest(const Velmark::WarInfo* record);
    void DoChangeMainStage(const Velmark::SC_CHALLENGE_MAIN_STAGE& reply);
    void Play(std::string_view name);
    void InitFightInfo();
    void StartFirstWave(bool isPvpMode);

    void ClearInfo();
    void SetRoleData(Velmark::WarBattleInfo& wave);
    void SetInstructionData(int index, const Velmark::WarBattleInfo& wave);
    void SetWarStageData(int wave);

    void SetDataComplete();
    void OnStartLoadEnd();
    void LoadEffectOver();
    void CreateRoles();
    void FightUnloadSceneHandler();
    void ShowInterface(bool isShow);
    void ReturnToTower();

    const MainStageCfg* m_FoughtStage = nullptr;  // the progress has moved on when its later waves come
    std::shared_ptr<HeadList> headList = std::make_shared<HeadList>();
    std::string m_LoadedScene;
    bool m_IsUnloading = false;
    bool m_HidFigures = false;  // those of the main screen
    eng::Lifetime m_Listening;
};
