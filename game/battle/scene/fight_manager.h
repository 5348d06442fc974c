// The director of a battle: puts the fighters of each wave on their slots, performs the instructions that FightModel
// announces, and opens the forms of the battle.
#pragma once

#include <map>

#include "engine/scene/widget.h"
#include "game/battle/fight_records.h"
#include "game/battle/scene/buff_snapshot.h"
#include "ui/framework/base_event_listener.h"

class ChangeShow;
class FightRole;
class HeadBar;
class UltimateSkillNameShow;

class FightManager final : public BaseEventListener {
public:
    using Node = eng::Node;
    using NodeMap = std::map<int, eng::Ref<Node>>;  // by fighter

    static inline eng::Ref<FightManager> Instance;

    // The middle of the player's side and of the other one.
    eng::Widget<Node> hitAllLeftTrans{this, "HitAllLeft"};
    eng::Widget<Node> hitAllRightTrans{this, "HitAllRight"};

    // Fighters. They are found by id from the first instruction of their wave on.
    std::vector<eng::Ref<FightRole>> MyFightRoles, EnermyFightRoles;  // one on each slot
    NodeMap roleParentTransformDic;                                   // their slots
    NodeMap roleGoDic;                                                // their figures
    NodeMap bloodDic;                                                 // the hit points on their head bars
    eng::Ref<Node> headerBarAllGo;
    FightRole* GetFightRole(int id) const;
    FightRole* GetFightRoleByName(std::string_view name) const;  // of the slot

    void CreateEntity();
    void StartNextBattleRound();
    void CreateHeaderAllGo(Node* canvas);  // the forms go there too
    HeadBar* CreateHeadBar(bool isMyRole, int roleId);
    void ChangeRolesLayer(bool isMyRole, int layer);
    void SetSceneEffect();

    // The running action. It is complete when its animation and its last effect have ended.
    bool animationEnd = false, effectEnd = false;
    bool IsChangingCamera = false;
    bool IsHitAllEffect = false;  // this hit has had its effect on the whole side
    int curMoveRole = 0;          // who has left their slot
    eng::Vec3 reginPos;           // and returns here
    EntityList HurtEntityList;    // by the last hit
    eng::Ref<ChangeShow> changeShow;
    eng::Ref<UltimateSkillNameShow> skillNameShow;

    eng::Owner ActionOwner() const { return m_Action; }  // for calls that must not reach the next action
    void WatchAction(FightRole* actor);                  // it is completed when it takes too long
    void ResumeAction();                                 // a dialogue has ended: the actor goes on, if there is one
    void SettleAction();                                 // the targets take their hit points, shown or not
    EntityList GetWarShowHurtRoles() const;              // one for each show, those hit by a rebound last
    EntityList GetWarHurtRoles() const;
    void SendRoleHurtEvent(const EntityList& hurters);
    void SendRoleDeathEvent();
    void OnRoleDeath(const EntityParent& entity);
    void OnUpdateHeadIcon();
    static bool IsNvZhuSkill();   // the present skill is one of the female lead
    static bool IsNanZhuSkill();  // of the male lead

    // Forms: objects that are made on first use. Their classes begin in OnEnable.
    Node* MakeOnCanvas(const std::string& name) const;  // none without such a template
    void IsShowFightMainUI(bool isShow);
    void OpenFightMainUI(bool isShow);
    void OpenFightResultUI();
    bool OpenFightShowPlotUI();
    bool OpenFightPlotUI();

    void OnCreate() override;

private:
    using ShowRecords = std::span<const Velmark::WarShow* const>;
    using StatusRecords = std::span<const Velmark::WarFighterStatus* const>;

    eng::Widget<Node> m_My{this, "My"};
    eng::Widget<Node> m_Enermy{this, "Enermy"};

    void AddListeners() override;

    void InitFightRoles();
    void RemoveRoleGO();
    void BeginSetRolesData();
    void BeginLoadSpine();
    void LoadSpine(const std::vector<FightInfo>& fightInfos, bool isMyRole);
    void RoleResourceLoadDownOne();
    void BeginWave();
    void InitFightRoleDic();
    void RoleShowOrHideMe(const GEvent& event);
    void RoleShowOrHideEntity(const GEvent& event);
    bool OpenForm(eng::Ref<Node>& form, const std::string& name);

    void OnInstructionBattleBegin();
    void OnInstructionBattleEnd(const GEvent& event);
    void OnInstructionRoundBegin();
    void OnInstructionRoundEnd();
    void OnInstructionAction();
    void OnInstructionTriggerPassiveSkill();
    void OnInstructionTriggerBuff();
    void OnInstructionTriggerStar();

    void RoundUpdate(ShowRecords shows, StatusRecords statuses);
    void RoundUpdateBillBlood(ShowRecords shows);
    void RoundUpdateStatus(StatusRecords statuses);
    void SendUpdateRoleBuff(StatusRecords statuses);
    void BeginFight();
    void Fight();
    FightRole* Actor() const;
    void OnFightComplete();
    void RoleDeathBlood(const EntityParent& entity);

    std::map<int, eng::Ref<FightRole>> fightRoleDic;
    std::vector<FightInfo> fightInfoMy, fightInfoEnermy;
    BuffSnapshot m_Buffs;
    eng::Lifetime m_Action;
    eng::Ref<Node> m_Canvas;
    eng::Ref<Node> fightMainUI, fightResultUI, fightShowPlot, fightPlot;
};
