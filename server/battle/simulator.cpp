// The rules of a battle. What a skill does stands in SkillCfg.Script, whose words README.md explains.
#include "server/battle/simulator.h"

#include <algorithm>
#include <sstream>

#include "config/config_service.h"
#include "engine/base/random.h"

using namespace Velmark;

namespace server {
namespace {

constexpr int kFirstStars[] = {6, 5};  // of the attackers and of their opponents
constexpr int kMostStars = 8;
constexpr int kStarsPerRound = 3;
constexpr int kLastFrontPos = 2;

// A buff is known by the address of its table row, which GiveBuff compares to find an older one of
// the same kind.
struct Buff {
    const Core::Model::BuffCfg* row;
    int rounds;  // turns of its carrier
    int percent;
};

// A fighter during one wave.
struct Actor {
    // Points into the side given to Wave. Lost hit points are written through it and so last
    // beyond the wave, while buffs and cooldowns end with the Actor.
    Fighter* fighter;
    int camp;  // 0 attacks
    std::vector<Buff> buffs{};
    int readyInRound = 1;  // for the ultimate

    // Keeps the camps apart in the record: place 3 is 3 for the attackers and 13 for their
    // opponents.
    int Wid() const { return camp * 10 + fighter->pos; }
    int Hp() const { return std::max(0, (*fighter)[Attribute::Hp] - fighter->lostHp); }
    bool Has(std::string_view script) const {
        return std::ranges::any_of(buffs, [&](const Buff& buff) { return buff.row->Script == script; });
    }
    // Percentages add up before they are applied: a buff of 20 and a debuff of 30 leave 90 per
    // cent. The floor of 1 keeps the sum that Share divides by above zero.
    double Value(Attribute which) const {
        int percent = 100;
        for (const Buff& buff : buffs) {
            if (AttributeNamed(buff.row->Script) == which) percent += buff.row->IsDebuff ? -buff.percent : buff.percent;
        }
        return std::max(1.0, (*fighter)[which] * percent / 100.0);
    }
};
using Actors = std::vector<Actor*>;

// How much of two opposed attributes is the first: a half between equals.
double Share(const Actor& one, Attribute own, const Actor& other, Attribute opposed) {
    return one.Value(own) / (one.Value(own) + other.Value(opposed));
}

// Only the constructor fills m_Actors. Everything else holds pointers into that vector, so adding
// an actor later would break them.
class Wave {
public:
    Wave(Side& attackers, Side& opponents, WarBattleInfo& record, eng::Random& random)
        : m_Record(record), m_Random(random) {
        Enter(attackers, 0);
        Enter(opponents, 1);
    }

    // Winning takes a living attacker and no living opponent. Running out of rounds with opponents
    // left is therefore a defeat.
    bool Play(int index, int roundLimit) {
        Add(::FIGHTEVENT::FeBattleBegin).mutable_battle_begin()->set_battle_index(index);
        for (m_Round = 1; m_Round <= roundLimit && !IsOver(); ++m_Round)
            PlayRound();
        Add(::FIGHTEVENT::FeBattleEnd).mutable_battle_end()->set_battle_index(index);
        return !Living(0).empty() && Living(1).empty();
    }

private:
    void Enter(Side& side, int camp) {
        for (Fighter& fighter : side) {
            const Actor actor{&fighter, camp};
            // Those without hit points get neither an actor nor an entry in the record, and the
            // others keep their places.
            if (actor.Hp() == 0) continue;
            m_Actors.push_back(actor);
            WarFighterInfo& info = *m_Record.add_fighters();
            info.set_wid(actor.Wid());
            info.set_name(fighter.name);
            info.set_camp(camp + 1);
            info.set_is_monster(fighter.isMonster);
            info.set_pos(fighter.pos);
            info.set_card_id(fighter.id);
            info.set_level(fighter.level);
            info.set_base_skill_id(fighter.baseSkill);
            info.set_ultimate_skill_id(fighter.ultimate);
            info.set_passive_skill_id(fighter.passive);
            info.set_hp(actor.Hp());
            info.set_max_hp(fighter[Attribute::Hp]);
        }
    }

    void PlayRound() {
        WarRoundBegin& begin = *Add(::FIGHTEVENT::FeRoundBegin).mutable_round_begin();
        begin.set_round_index(m_Round);
        Describe(*begin.mutable_status());
        // Stars start at 0, so the first round brings 6 and 5. An attacking camp that spends
        // nothing then has min(8, 6 + 3) = 8 in the second.
        for (const int camp : {0, 1})
            ChangeStars(camp, m_Round == 1 ? kFirstStars[camp] : kStarsPerRound);

        // The order is fixed once per round, so a speed buff gained now counts from the next one.
        // The sort is stable: at equal speed attackers go first, and within a camp the order of
        // the side holds.
        Actors order = Living(0);
        std::ranges::copy(Living(1), std::back_inserter(order));
        std::ranges::stable_sort(order, std::greater(), [](const Actor* one) { return one->Value(Attribute::Speed); });
        for (Actor* actor : order) {
            // Fighters may have fallen, or the battle may have been decided, since the order was
            // made.
            if (actor->Hp() > 0 && !IsOver()) TakeTurn(*actor);
        }
        WarRoundEnd& end = *Add(::FIGHTEVENT::FeRoundEnd).mutable_round_end();
        end.set_round_index(m_Round);
        Describe(*end.mutable_status());
    }

    void TakeTurn(Actor& actor) {
        // Read before the countdown and the removal below, so an "idle" with one turn left still
        // costs that turn. A buff also works through its last turn, while one that the actor gives
        // itself in this action isn't shortened yet.
        const bool idles = actor.Has("idle");
        for (Buff& buff : actor.buffs)
            --buff.rounds;
        if (const auto* skill = idles ? nullptr : ChooseSkill(actor)) Act(actor, *skill);
        std::erase_if(actor.buffs, [](const Buff& buff) { return buff.rounds <= 0; });
        if (m_Action) Describe(*m_Action->mutable_status());
        // Describe takes a set m_Action as a sign that it writes an action's status, so it must be
        // empty again before the round's end is written.
        m_Action = nullptr;
    }

    const Core::Model::SkillCfg* ChooseSkill(Actor& actor) {
        const auto& skills = ConfigService::Instance().SkillCfgList;
        const auto* ultimate = skills.GetOne(actor.fighter->ultimate);
        // An ultimate that begins by healing friends is held back, and its stars kept, while no
        // living friend has lost hit points.
        const bool nobodyToHeal =
            ultimate && ultimate->Script.starts_with("friends heal") &&
            std::ranges::none_of(Living(actor.camp), [](Actor* one) { return one->fighter->lostHp; });
        if (!ultimate || nobodyToHeal || m_Round < actor.readyInRound || m_Stars[actor.camp] < ultimate->ConsumedStar)
            return skills.GetOne(actor.fighter->baseSkill);
        // With a cooldown of 2, an ultimate used in round 3 is ready again in round 3 + 2 + 1 = 6.
        actor.readyInRound = m_Round + ultimate->CoolDownRounds + 1;
        ChangeStars(actor.camp, -ultimate->ConsumedStar);
        return ultimate;
    }

    // Runs the script from left to right; targets and dealt pass from word to word. In "foes hit
    // 80 self share 50" the foes are hit, then the actor becomes the target and heals by half of
    // the damage dealt. A word that is no effect goes to Aim and replaces the targets.
    void Act(Actor& actor, const Core::Model::SkillCfg& skill) {
        // The pointer stays good while ChangeStars adds further instructions, because a repeated
        // message field doesn't move its messages.
        m_Action = Add(::FIGHTEVENT::FeAction).mutable_action();
        m_Action->set_action_index(++m_Actions);
        m_Action->set_skill_id(skill.Id);
        m_Action->set_actor(actor.Wid());
        m_Source = skill.IsUltimateSkill ? ValSourceType::SourceSkillUltimate : ValSourceType::SourceSkillNormal;

        std::istringstream script(skill.Script.empty() ? "foe hit 100" : skill.Script);
        // A missing number counts as 0 and leaves the stream failed, which ends the loop over the
        // words.
        const auto number = [&script] {
            int value = 0;
            script >> value;
            return value;
        };
        // Taken before the first word, for "bounty": with 3 foes at first and 1 left, "bounty 2"
        // brings 2 * 2 = 4 stars.
        const int foesBefore = static_cast<int>(Living(1 - actor.camp).size());
        Actors targets;
        int dealt = 0;
        for (std::string word; script >> word;) {
            if (word == "hit" || word == "finish") {
                const int percent = number();
                const int critBonus = word == "finish" ? number() : 0;
                // What follows in the script spares those who have dodged.
                std::erase_if(targets, [&](Actor* target) { return !Hit(actor, *target, percent, critBonus, dealt); });
            } else if (word == "heal" || word == "share") {
                // "heal" measures by the actor's attack with its buffs, "share" by all damage this
                // action has dealt so far.
                const double whole = word == "heal" ? actor.Value(Attribute::Attack) : dealt;
                const int amount = static_cast<int>(whole * number() / 100);
                for (Actor* target : targets)
                    Show(*target, DamageType::DamageTreat, amount);
            } else if (word == "buff") {
                // The order of these reads is the order in the script: "buff 12 80 2 30" is buff
                // 12 with a chance of 80, for 2 turns, at 30 per cent. GiveBuff then rolls for
                // each target by itself.
                const int id = number(), chance = number(), rounds = number(), percent = number();
                for (Actor* target : targets)
                    GiveBuff(actor, *target, {ConfigService::Instance().BuffCfgList.GetOne(id), rounds, percent},
                             chance);
            } else if (word == "pay") {
                // The price is a part of the hit points still left, 100 of 500 at 20 per cent.
                // Through Show it costs at least 1.
                Show(actor, DamageType::DamageHit, actor.Hp() * number() / 100);
            } else if (word == "steal") {
                if (!targets.empty()) StealBuff(actor, *targets.front());
            } else if (word == "stars") {
                ChangeStars(actor.camp, number());
            } else if (word == "bounty") {
                ChangeStars(actor.camp, number() * (foesBefore - static_cast<int>(Living(1 - actor.camp).size())));
            } else {
                targets = Aim(actor, word);
            }
        }
    }

    Actors Aim(Actor& actor, const std::string& whom) {
        if (whom == "self") return {&actor};
        if (whom == "friends" || whom == "pair") {
            Actors friends = Living(actor.camp);
            // The first two living in the order of the side, not a random choice.
            if (whom == "pair" && friends.size() > 2) friends.resize(2);
            return friends;
        }
        Actors foes = Living(1 - actor.camp);
        // Has to come before the choices below, since neither the minimum nor the random pick can
        // work on an empty list.
        if (whom == "foes" || foes.empty()) return foes;
        if (whom == "weakest") return {std::ranges::min(foes, {}, &Actor::Hp)};
        const auto behind = [](const Actor* foe) { return foe->fighter->pos > kLastFrontPos; };
        // Front fighters shield those behind them for as long as one of them lives. "any" ignores
        // that, and once only the back is left it can be aimed at.
        if (whom != "any" && !std::ranges::all_of(foes, behind)) std::erase_if(foes, behind);
        if (whom == "front") return foes;
        return {foes[m_Random.Range(0, static_cast<int>(foes.size()))]};
    }

    // False when the target dodges. The bonus counts against a target below half of its hit points.
    bool Hit(Actor& actor, Actor& target, int percent, int critBonus, int& dealt) {
        // Equal evade and hit give 0.15 * 0.5 = 7.5 per cent. Since a share stays below 1, the
        // chance never reaches 15.
        if (Happens(0.15 * Share(target, Attribute::Evade, actor, Attribute::Hit))) {
            Show(target, DamageType::DamageDodge, 0);
            return false;
        }
        // The bonus needs strictly less than half: of 1000 hit points, 499 left against 501 lost
        // counts, 500 against 500 doesn't.
        const double bonus = target.Hp() < target.fighter->lostHp ? critBonus / 100.0 : 0;
        const bool critical = Happens(0.3 * Share(actor, Attribute::Crit, target, Attribute::Tenacity) + bonus);
        // Against equal defence the force is the attack itself: 2 * 200 * 0.5 = 200. Three times
        // the defence halves it: 2 * 200 * 0.25 = 100.
        const double force =
            2 * actor.Value(Attribute::Attack) * Share(actor, Attribute::Attack, target, Attribute::Defence);
        const int damage =
            static_cast<int>(force * percent / 100 * m_Random.Range(0.95f, 1.05f) * (critical ? 1.5 : 1));
        // Adds the full roll, even where the target had fewer hit points left, so "share" heals by
        // that as well.
        dealt += damage;
        Show(target, critical ? DamageType::DamageCrit : DamageType::DamageHit, damage);
        return true;
    }

    // Changes the hit points, and writes that down.
    void Show(Actor& target, DamageType type, int amount) {
        // Whatever isn't a dodge moves at least one point, also when a small percentage was
        // rounded down to 0.
        if (type != DamageType::DamageDodge) amount = std::max(1, amount);
        Fighter& fighter = *target.fighter;
        // Only the loss is clamped: healing 80 on a loss of 50 brings it to 0, while the record
        // still shows 80.
        fighter.lostHp = std::clamp(fighter.lostHp + (type == DamageType::DamageTreat ? -amount : amount), 0,
                                    fighter[Attribute::Hp]);
        if (target.Hp() == 0) target.buffs.clear();
        WarShow& show = *m_Action->add_shows();
        show.set_attacker(m_Action->actor());
        show.set_target(target.Wid());
        show.set_source(static_cast<int>(m_Source));
        show.set_show_type(static_cast<int>(type));
        show.set_hp(amount);
    }

    void GiveBuff(Actor& actor, Actor& target, Buff buff, int chance) {
        if (!buff.row || target.Hp() == 0) return;
        if (buff.row->Script == "idle") {
            // The chance is the one between equals: 60 / 50 * 0.5 = 0.6. Better StateHit can bring
            // it close to double.
            const double odds = chance / 50.0 * Share(actor, Attribute::StateHit, target, Attribute::StateEvade);
            // "steady" protects from idling, and a fighter who idles already can't have it
            // prolonged.
            if (target.Has("steady") || target.Has("idle") || !Happens(odds)) return;
        } else if (!Happens(chance / 100.0)) {
            return;
        }
        // The same buff doesn't stack: the new one replaces the old with its own rounds and
        // percentage, and moves to the end of the list.
        std::erase_if(target.buffs, [&](const Buff& old) { return old.row == buff.row; });
        target.buffs.push_back(buff);
    }

    void StealBuff(Actor& actor, Actor& target) {
        // Takes the helpful buff that has been carried longest, with the rounds and the percentage
        // it has left.
        const auto found = std::ranges::find_if(target.buffs, [](const Buff& buff) { return !buff.row->IsDebuff; });
        if (found == target.buffs.end()) return;
        GiveBuff(actor, actor, *found, 100);
        target.buffs.erase(found);
    }

    void ChangeStars(int camp, int change) {
        // Only the upper end is limited here. For ultimates ChooseSkill has compared the price
        // with the stars beforehand.
        const int stars = std::min(kMostStars, m_Stars[camp] + change);
        // Stores the new count and compares the old one with it, so a camp that is full at 8 gets
        // no instruction for further stars.
        if (std::exchange(m_Stars[camp], stars) == stars) return;
        WarChangeStar& step = *Add(::FIGHTEVENT::FeChangeStar).mutable_change_star();
        step.set_camp(camp + 1);
        step.set_star(stars);
    }

    // A round names the living, an action its targets and all who carry buffs: who is left out loses them.
    void Describe(google::protobuf::RepeatedPtrField<WarFighterStatus>& list) {
        for (const Actor& actor : m_Actors) {
            const bool isTarget = m_Action && std::ranges::count(m_Action->shows(), actor.Wid(), &WarShow::target) > 0;
            // A target that fell in the action is still named, with 0 hit points. The lists of a
            // round leave it out.
            if (m_Action ? !isTarget && actor.buffs.empty() : actor.Hp() == 0) continue;
            WarFighterStatus& status = *list.Add();
            status.set_who(actor.Wid());
            status.set_hp(actor.Hp());
            for (const Buff& buff : actor.buffs) {
                WarBuffStatus& carried = *status.add_buff_list();
                carried.set_buff_id(buff.row->Id);
                carried.set_round(buff.rounds);
            }
        }
    }

    WarInstruction& Add(::FIGHTEVENT event) {
        WarInstruction& step = *m_Record.add_instructions();
        step.set_fight_event(static_cast<int>(event));
        return step;
    }
    Actors Living(int camp) {
        Actors living;
        for (Actor& actor : m_Actors) {
            if (actor.camp == camp && actor.Hp() > 0) living.push_back(&actor);
        }
        return living;
    }
    bool IsOver() { return Living(0).empty() || Living(1).empty(); }
    // Each call draws a number from the shared generator. One roll more, or in another place,
    // changes everything after it for the same seed.
    bool Happens(double chance) { return m_Random.Range(0.0f, 1.0f) <= chance; }

    WarBattleInfo& m_Record;
    eng::Random& m_Random;
    std::vector<Actor> m_Actors;
    int m_Stars[2] = {};
    int m_Round = 0;
    int m_Actions = 0;
    WarAction* m_Action = nullptr;  // the one that is being written
    ValSourceType m_Source{};
};

int LostHpOf(const Side& side) {
    int lost = 0;
    for (const Fighter& fighter : side)
        lost += fighter.lostHp;
    return lost;
}

}  // namespace

void Outcome::List(const std::vector<ItemBaseInfo>& drops) {
    result.mutable_items()->Assign(drops.begin(), drops.end());
}

Outcome Fight(const Side& attackers, std::vector<Side> waves, uint64_t seed, int roundLimit) {
    eng::Random random(seed);
    // This copy lives through all waves, so the attackers carry their losses from one to the next
    // while the caller's side stays as it was.
    Side own = attackers;
    Outcome outcome;
    WarInfo& record = *outcome.result.mutable_war_info();
    record.set_war_uuid(seed);
    outcome.won = true;
    for (Side& opponents : waves) {
        // The last wave is played even if it is beaten, so a fight with waves always records a
        // battle. With a living attacker it is then won without a round.
        if (std::ranges::all_of(opponents, [](const Fighter& one) { return one.lostHp >= one[Attribute::Hp]; }) &&
            &opponents != &waves.back())
            continue;  // beaten in an earlier battle
        // Opponents may arrive hurt: a loss of 300 before and 800 after counts as 500 damage. If
        // they healed beyond their state at the start, the wave counts as 0.
        const int lostBefore = LostHpOf(opponents);
        // Counts the battles recorded, not the waves, so skipped waves leave no gap in the
        // numbers.
        const int index = record.battles_size();
        outcome.won = Wave(own, opponents, *record.add_battles(), random).Play(index, roundLimit);
        outcome.damage += std::max(0, LostHpOf(opponents) - lostBefore);
        if (!outcome.won) break;
    }
    outcome.result.set_war_result(
        static_cast<int>(outcome.won ? WarResultType::WarResultWin : WarResultType::WarResultLose));
    // Includes the waves after a defeat, untouched, so a caller can pass the result into a later
    // fight.
    outcome.waves = std::move(waves);
    return outcome;
}

}  // namespace server
