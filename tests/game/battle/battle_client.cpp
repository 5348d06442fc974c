/*
 * Builds battle records by hand and plays them on an online client. AddFighter and AddStep append
 * to a wave, AddBlow fills a step with one attack, and Duel joins them into waves in playing
 * order. The client hands a record to the fight model and then polls until the stage, the result
 * or the way back is reached.
 */
#include "tests/game/battle/battle_client.h"

#include <gtest/gtest.h>

#include "core/data_access.h"
#include "game/battle/scene/fight_manager.h"

namespace battle {

using Velmark::WarBattleInfo;

Velmark::WarInstruction& AddStep(WarBattleInfo& wave, ::FIGHTEVENT event) {
    auto& step = *wave.add_instructions();
    step.set_fight_event(static_cast<int>(event));
    return step;
}

Velmark::WarFighterInfo& AddFighter(WarBattleInfo& wave, int camp, int pos, int card, int skill) {
    auto& fighter = *wave.add_fighters();
    // The size already includes this fighter, so ids begin at 1. Duel adds the hero first and the
    // rival second, which is what makes kHero and kRival fit.
    fighter.set_wid(wave.fighters_size());
    fighter.set_camp(camp);
    fighter.set_pos(pos);
    fighter.set_card_id(card);
    // Cards with more than four digits are monsters: 4001 is a hero, 91000 is not.
    fighter.set_is_monster(card > 9999);
    fighter.set_level(10);
    fighter.set_base_skill_id(skill);
    fighter.set_hp(kFullHp);
    fighter.set_max_hp(kFullHp);
    return fighter;
}

Velmark::WarAction& AddBlow(WarBattleInfo& wave, int actor, int skill, int target, int hpLeft) {
    auto& action = *AddStep(wave, ::FIGHTEVENT::FeAction).mutable_action();
    action.set_actor(actor);
    action.set_skill_id(skill);
    auto& show = *action.add_shows();
    show.set_attacker(actor);
    show.set_target(target);
    show.set_source(1);
    show.set_show_type(1);
    // The damage is what is missing from full health: 700 left shows 300. This fits a target's
    // first blow; a second one would show the earlier loss again.
    show.set_hp(kFullHp - hpLeft);
    auto& status = *action.add_status();
    status.set_who(target);
    status.set_hp(hpLeft);
    return action;
}

Velmark::StageResult Duel(int waves) {
    Velmark::StageResult result;
    result.set_war_result(1);
    for (int i = 0; i < waves; ++i) {
        WarBattleInfo& wave = *result.mutable_war_info()->add_battles();
        AddFighter(wave, 1, 1, 4001, kHeroSkill);
        AddFighter(wave, 2, 1, 91000, kRivalSkill);
        AddStep(wave, ::FIGHTEVENT::FeBattleBegin);
        AddBlow(wave, kRival, kRivalSkill, kHero, 700);
        AddBlow(wave, kHero, kHeroSkill, kRival, 0);
        AddStep(wave, ::FIGHTEVENT::FeBattleEnd);
    }
    return result;
}

BattleClient::BattleClient(const std::string& account) : OnlineClient(account), fights(*DataAccess::fightModel) {
    UIManager::OpenMainUI();
    Wait(0.5);
}

BattleClient& BattleClient::Watch(const Velmark::StageResult& result) {
    fights.PlayClimbFight(result);
    return ToStage();
}

BattleClient& BattleClient::Until(const std::function<bool()>& isSo, double seconds) {
    constexpr double kStep = 0.1;
    // Asks before the first wait, so a state already reached takes no time. The throw ends the
    // test instead of letting it hang.
    for (double waited = 0; !isSo(); waited += kStep) {
        if (waited > seconds) throw std::runtime_error("the battle stands still");
        Wait(kStep);
    }
    return *this;
}

BattleClient& BattleClient::ToStage() {
    return Until([this] { return FightManager::Instance && fights.instructionNum > 0; });
}

BattleClient& BattleClient::ToResult() {
    return Until([this] { return Shows("FightResultUI"); });
}

BattleClient& BattleClient::Leave() {
    // Comes before the choice of button, since one that hasn't appeared yet would send the tap to
    // the other.
    Wait(1.6);
    Tap(Shows("CloseMainBtn") ? "CloseMainBtn" : "CloseBtn");
    return Until([this] { return fights.LoadedScene().empty(); }, 5);
}

// The fighter belongs to the loaded stage, so the reference must not be used after Leave.
FightRole& BattleClient::Fighter(int id) {
    FightRole* role = FightManager::Instance ? FightManager::Instance->GetFightRole(id) : nullptr;
    if (!role) throw std::runtime_error("there is no fighter " + std::to_string(id));
    return *role;
}

}  // namespace battle
