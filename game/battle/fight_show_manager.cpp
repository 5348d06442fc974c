/*
 * Writes the war record of a scripted battle, in the form in which FightModel plays it. Cast lists
 * the fighters, and their order gives the numbers by which the scripts name actors and targets.
 * CreateInstruction turns a script into one run of steps: the beginning, both camps' stars, the
 * rounds with their actions, the end. No fighting is computed; damage, remaining hp and stars
 * stand in the tables by hand, so a change to the cast or to one row has to be carried through the
 * rows after it.
 */
#include "game/battle/fight_show_manager.h"

#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/mainscreen/on_hook_model.h"
#include "proto/common_types.pb.h"
#include "proto/enums.h"

using namespace Velmark;

namespace {
namespace script {

constexpr int kBoss = 94000, kBuff = 310002;
// The hp in the scripts starts from kFullHp: the first action of Battle1 takes 375 from fighter 2
// and leaves 1125.
constexpr int kLevel = 10, kFullHp = 1500;
constexpr int kOwn = 1, kOther = 2;                  // camps
// Negative, so that AddAction can tell them from real skill ids by the sign.
constexpr int kLeadNormal = -1, kLeadUltimate = -2;  // skills that depend on the player's sex

// pos is the place within the camp. An ultimate of 0 means there is none, which SkillsOf respects.
struct Actor {
    std::string name;
    int camp, pos, card, normal, ultimate, passive;
};
// hp is positive for damage and healing alike; kind tells them apart.
struct Hit {
    int target, source, hp;
    DamageType kind = DamageType::DamageHit;
};
// hp is what the fighter is left with, not a change. A buff of 0 adds no buff entry.
struct State {
    int who, hp;
    int buff = 0;
};
struct Action {
    int index, actor, skill;
    std::vector<Hit> hits;
    std::vector<State> states;
    int stars;  // the player's, afterwards
};
struct Script {
    int ownStars, otherStars;
    std::vector<std::vector<Action>> rounds;
};

// Both Cast and AddAction ask here, so the skills the lead owns and the ones the lead uses come
// from the same choice.
Actor Lead() {
    if (PlayerRoleInfo::Sex == 1) return {PlayerRoleInfo::Name, kOwn, 4, 2001, 120010, 120011, 220011};
    return {PlayerRoleInfo::Name, kOwn, 4, 1001, 110010, 110011, 210011};
}

// Numbered from 1 in this order. A guest joins the second exhibition.
std::vector<Actor> Cast(bool withGuest) {
    std::vector<Actor> cast = {
        {"舞台前辈", kOwn, 1, 4001, 140010, 140011, 240011},
        {"同期练习生", kOwn, 2, 4301, 143010, 143011, 243011},
        Lead(),
        {"对手主唱", kOther, 1, 93000, 170010, 370011, 270011},
        {"对手领舞", kOther, 2, 92000, 132020, 0, 0},
        {"对手伴唱", kOther, 3, 90000, 130020, 0, 0},
        {"对手队长", kOther, 4, kBoss, 161030, 161031, 261031},
        {"对手新人", kOther, 5, 91000, 132010, 0, 0},
    };
    // The guest becomes number 4, behind the lead, which moves the opponents from 4 to 8 up to 5
    // to 9. The fighter with the kBoss card is therefore 7 in Battle1 and 8 in Battle2.
    if (withGuest) cast.insert(cast.begin() + 3, {"助演嘉宾", kOwn, 5, 5201, 152010, 152011, 252011});
    return cast;
}

// clang-format off
Script Battle1() {
    constexpr auto kHeal = DamageType::DamageTreat;
    // A row reads index, actor, skill, hits, states, stars. In row 7 the heal of 250 takes fighter
    // 5 from 750 to 1000, while fighter 6 stays at the full 1500.
    return {2, 6, {{
        {1, 8, 132010, {{2, 0, 375}}, {{2, 1125}}, 2},
        {2, 2, 143011, {{2, 2, 750}}, {{2, 750}}, 4},
        {3, 1, 140011, {{4, 2, 1200}}, {{4, 300}}, 1},
        {4, 6, 130020, {{1, 0, 300}}, {{1, 1200}}, 1},
        {5, 4, 370011, {{2, 2, 1200}, {3, 0, 1200}, {1, 0, 960}, {4, 0, 175, kHeal}},
                       {{2, 0}, {3, 300}, {1, 240}, {4, 375}}, 1},
        {6, 5, 132020, {{1, 0, 375}}, {{1, 0}}, 1},
        {6, 3, kLeadNormal, {{5, 0, 750}}, {{5, 750}}, 1},
        {7, 7, 161031, {{4, 2, 250, kHeal}, {5, 0, 250, kHeal}, {6, 0, 250, kHeal}, {7, 0, 250, kHeal}, {8, 0, 250, kHeal}},
                       {{4, 625}, {5, 1000}, {6, 1500}, {7, 1500}, {8, 1500}}, 1},
    }, {
        {8, 8, 132010, {{3, 0, 30}}, {{1, 200}}, 4},
        {10, 4, 170010, {{3, 0, 100}}, {{3, 300}}, 4},
        {11, 6, 130020, {{3, 0, 260}}, {{3, 40}}, 4},
        {12, 3, kLeadUltimate, {{4, 2, 300}, {5, 0, 400}, {6, 0, 300}, {7, 0, 400}, {8, 0, 500}},
                               {{4, 0}, {5, 0}, {6, 0}, {7, 0}, {8, 0}}, 1},
    }}};
}

Script Battle2() {
    // A state with kBuff carries 0 for hp without meaning a defeat: fighter 1 gets one in row 2,
    // still acts in row 5 and is left with 1500 - 1125 = 375 in row 7.
    return {8, 5, {{
        {1, 9, 132010, {{2, 0, 375}}, {{2, 1125}}, 8},
        {2, 4, 152011, {{8, 2, 1200}}, {{8, 0}, {1, 0, kBuff}, {3, 0, kBuff}}, 5},
        {3, 2, 143011, {{2, 2, 750}}, {{2, 750}}, 7},
        {4, 7, 130020, {{2, 0, 375}}, {{2, 375}}, 4},
        {5, 1, 140011, {{5, 2, 1300}}, {{5, 200}, {3, 0, kBuff}, {4, 0, kBuff}}, 4},
        {6, 6, 132020, {{2, 0, 375}}, {{2, 0}}, 4},
        {7, 5, 370011, {{1, 2, 1125}, {3, 0, 1125}, {4, 0, 1125}}, {{1, 375}, {3, 375}, {4, 375}}, 4},
        {8, 3, kLeadUltimate, {{5, 2, 750}, {6, 0, 1550}, {7, 0, 1630}, {9, 0, 1600}},
                              {{5, 0}, {6, 0}, {7, 0}, {9, 0}}, 1},
    }}};
}
// clang-format on

void SetFightRole(WarBattleInfo& wave, const Actor& actor) {
    WarFighterInfo& fighter = *wave.add_fighters();
    // Read after add_fighters, so the first fighter gets 1, as the scripts expect.
    fighter.set_wid(wave.fighters_size());
    fighter.set_name(actor.name);
    fighter.set_camp(actor.camp);
    // Decides which tables FindRows searches: the player's camp is looked up as cards, the other
    // one as monsters.
    fighter.set_is_monster(actor.camp == kOther);
    fighter.set_pos(actor.pos);
    fighter.set_card_id(actor.card);
    fighter.set_level(kLevel);
    fighter.set_base_skill_id(actor.normal);
    fighter.set_base_skill_level(1);
    fighter.set_ultimate_skill_id(actor.ultimate);
    fighter.set_ultimate_skill_level(1);
    fighter.set_passive_skill_id(actor.passive);
    fighter.set_passive_skill_level(1);
    fighter.set_hp(kFullHp);
    fighter.set_max_hp(kFullHp);
}

// The caller fills in the part that belongs to the event through the returned reference.
WarInstruction& AddStep(WarBattleInfo& wave, ::FIGHTEVENT event) {
    WarInstruction& step = *wave.add_instructions();
    step.set_fight_event(static_cast<int>(event));
    return step;
}

void UpdateStar(WarBattleInfo& wave, int camp, int stars) {
    WarChangeStar& change = *AddStep(wave, ::FIGHTEVENT::FeChangeStar).mutable_change_star();
    change.set_camp(camp);
    change.set_star(stars);
}

void AddAction(WarBattleInfo& wave, const Action& from) {
    WarAction& action = *AddStep(wave, ::FIGHTEVENT::FeAction).mutable_action();
    action.set_action_index(from.index);
    action.set_actor(from.actor);
    // For a player of Sex 1, kLeadNormal becomes 120010 and kLeadUltimate 120011; positive ids
    // pass unchanged.
    action.set_skill_id(from.skill > 0 ? from.skill : from.skill == kLeadNormal ? Lead().normal : Lead().ultimate);
    for (const Hit& hit : from.hits) {
        WarShow& show = *action.add_shows();
        show.set_attacker(from.actor);
        show.set_target(hit.target);
        show.set_source(hit.source);
        show.set_show_type(static_cast<int>(hit.kind));
        show.set_hp(hit.hp);
    }
    for (const State& state : from.states) {
        WarFighterStatus& status = *action.add_status();
        status.set_who(state.who);
        status.set_hp(state.hp);
        if (!state.buff) continue;
        WarBuffStatus& buff = *status.add_buff_list();
        buff.set_buff_id(state.buff);
        buff.set_round(1);
        buff.set_layers(1);
    }
    // A step of its own behind the action, so the new stars follow what earned or spent them. The
    // other camp keeps its opening stars throughout.
    UpdateStar(wave, kOwn, from.stars);
}

void CreateInstruction(WarBattleInfo& wave, const Script& from) {
    // Nothing is filled in, but the mutable call marks the empty part as present in the message.
    // The same goes for the end.
    AddStep(wave, ::FIGHTEVENT::FeBattleBegin).mutable_battle_begin();
    UpdateStar(wave, kOwn, from.ownStars);
    UpdateStar(wave, kOther, from.otherStars);
    int round = 0;
    for (const std::vector<Action>& actions : from.rounds) {
        AddStep(wave, ::FIGHTEVENT::FeRoundBegin).mutable_round_begin()->set_round_index(++round);
        for (const Action& action : actions)
            AddAction(wave, action);
        AddStep(wave, ::FIGHTEVENT::FeRoundEnd).mutable_round_end()->set_round_index(round);
    }
    // DoNextInstruction stops at this step and ends the wave with the result shown.
    AddStep(wave, ::FIGHTEVENT::FeBattleEnd).mutable_battle_end();
}

}  // namespace script
}  // namespace

std::shared_ptr<WarInfo> FightShowManager::CreateFightData(int battleIndex) {
    // Set for an index without a script too. FightRole compares this id with the MonsterID of its
    // row to find the boss, so one of the cast has to carry kBoss.
    DataAccess::onHookModel->bossMonsterId = script::kBoss;
    DataAccess::onHookModel->isHasBoss = true;
    auto record = std::make_shared<WarInfo>();
    if (battleIndex != 0 && battleIndex != 1) return record;
    WarBattleInfo& wave = *record->add_battles();
    // The guest has to join exactly when Battle2 is played, because that script uses the shifted
    // numbers.
    for (const script::Actor& actor : script::Cast(battleIndex == 1))
        script::SetFightRole(wave, actor);
    script::CreateInstruction(wave, battleIndex == 0 ? script::Battle1() : script::Battle2());
    return record;
}
