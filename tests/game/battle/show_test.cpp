/*
 * Looks at what a battle shows: cameras, damage numbers, effects, buff marks, figures and shakes.
 * For the ultimates, Solo builds a record with one blow, WatchUltimate samples it frame by frame,
 * and ExpectPlainStage checks that the stage is restored. The other tests drive single parts of
 * the stage by hand, all but the one on projectiles on a QuietStage, where the replay stands
 * still. Their waiting times matter, since many checks fall between the end of one thing and the
 * end of another.
 */
#include <gtest/gtest.h>

#include "config/config_service.h"
#include "engine/gfx/particles.h"
#include "game/battle/camera/camera_manager.h"
#include "game/battle/camera/shake_camera_controller.h"
#include "game/battle/camera/shake_camera_main.h"
#include "game/battle/effects/effect_manager.h"
#include "game/battle/fighter/skill_sequences.h"
#include "game/battle/fighter/spine_buff_layer_manager.h"
#include "game/battle/fighter/spine_loader.h"
#include "game/battle/hud/blood_num.h"
#include "game/battle/scene/entity.h"
#include "game/battle/scene/fight_init.h"
#include "game/battle/scene/fight_manager.h"
#include "tests/game/battle/battle_client.h"

namespace battle {
namespace {

using Velmark::Core::Model::SkillCfg;

// These ids follow the order in which Solo adds its fighters, so the two have to be changed
// together.
constexpr int kSoloist = 1, kFriend = 2, kFoe = 3, kBystander = 4;
constexpr double kOneFrame = 1.0 / 30;

// The soloist plays the skill once, on the friend or on the foe in the back row.
Velmark::StageResult Solo(const SkillCfg& skill, int camp) {
    Velmark::StageResult result;
    result.set_war_result(1);
    auto& wave = *result.mutable_war_info()->add_battles();
    AddFighter(wave, camp, 3, 4001, kHeroSkill).set_ultimate_skill_id(skill.SkillID);
    AddFighter(wave, camp, 5, 4001, kHeroSkill);
    // The camps are 1 and 2, so 3 - camp is always the other one.
    AddFighter(wave, 3 - camp, 4, 4001, kHeroSkill);
    AddFighter(wave, 3 - camp, 1, 4001, kHeroSkill);
    AddStep(wave, ::FIGHTEVENT::FeBattleBegin);
    // A support skill goes to the friend and any other to the foe, so the numbers must appear over
    // one known fighter.
    AddBlow(wave, kSoloist, skill.SkillID, skill.IsSupport ? kFriend : kFoe, 600);
    AddStep(wave, ::FIGHTEVENT::FeBattleEnd);
    return result;
}

// The one whose picture of the stage is seen.
const eng::Camera* FilmingCamera() {
    // The last camera of the list that is not orthographic counts. Null means that none films the
    // stage, which WatchUltimate takes for a dark frame.
    const eng::Camera* last = nullptr;
    for (const eng::Camera* camera : eng::Camera::All()) {
        if (!camera->orthographic) last = camera;
    }
    return last;
}

bool IsOverItsFighter(const BloodNum& number) {
    const eng::Camera* camera = FilmingCamera();
    if (!camera) return false;
    // The interface and the stage have different cameras, so both points are brought to viewport
    // units, where 1 is the whole width or height. A distance under 0.03 counts as over the head,
    // provided the number itself is in the picture.
    const eng::Vec2 seen =
        FightInit::Instance->cameraManager->cameraFightUI->WorldToViewport(number.node->Position()).Xy();
    const eng::Vec2 head = camera->WorldToViewport(number.target->Position()).Xy();
    return eng::Rect{0, 0, 1, 1}.Contains(seen) && (seen - head).Length() < 0.03f;
}

void ExpectPlainStage(BattleClient& client) {
    const eng::Camera* camera = FightInit::Instance->cameraManager->cameraRole.Get();
    EXPECT_EQ(FilmingCamera(), camera);
    EXPECT_NEAR((camera->node->Position() - eng::Vec3(1.555f, 3, 20)).Length(), 0, 0.01f);
    EXPECT_TRUE(FightInit::Instance->sceneLayer->ActiveSelf());
    // The masks hang below the camera, and one left on would keep the stage darkened after the
    // skill.
    for (const eng::Node* mask : camera->node->Children())
        EXPECT_FALSE(mask->ActiveSelf()) << mask->name;
    // Checked for all four, since a skill may hide or move to another layer also those who take no
    // part in it.
    for (const int id : {kSoloist, kFriend, kFoe, kBystander}) {
        const EntityPtr entity = client.Fighter(id).GetEntity();
        EXPECT_TRUE(entity->RoleTransform->ActiveInTree() && entity->ShadowTransform->ActiveInTree()) << id;
        EXPECT_EQ(entity->RoleTransform->layer, 0);
        EXPECT_EQ(entity->RoleTransform->Get<eng::SkeletonRenderer>()->Animation(), "idle") << id;
    }
}

void WatchUltimate(BattleClient& client, const SkillCfg& skill, int camp) {
    SCOPED_TRACE(eng::Format("skill {0} of camp {1}", skill.SkillID, camp));
    client.Watch(Solo(skill, camp));
    // Taken before the skill begins, to prove at the end that the soloist has returned to her
    // place.
    const eng::Vec3 home = client.Fighter(kSoloist).node->Position();
    int darkFrames = 0, strayFrames = 0, numberFrames = 0;
    std::set<eng::ObjectId> numbers;
    // At most 20 / (1/30) = 600 frames. The loop ends sooner when the fight does.
    for (int frame = 0; frame < 20 / kOneFrame && client.fights.IsFightingStatus; ++frame) {
        client.Wait(kOneFrame);
        darkFrames += !FilmingCamera();
        const bool isBack = client.Shows("FightMainUI");
        // Once the main form is back, the picture must come from the usual camera. While it is
        // hidden, a skill may film with its own.
        strayFrames += isBack && FilmingCamera() != FightInit::Instance->cameraManager->cameraRole.Get();
        for (const BloodNum* number : FightInit::Instance->node->Below<BloodNum>()) {
            // Collects the targets and not the numbers, so a skill with many hits still gives one
            // entry, and a number over a wrong fighter gives a second.
            numbers.insert(number->target.Id());
            numberFrames += IsOverItsFighter(*number);
        }
    }
    EXPECT_EQ(darkFrames, 0);
    EXPECT_EQ(strayFrames, 0);
    EXPECT_EQ(numbers.size(), 1u);
    // Ten frames are a third of a second, the least for which numbers have to be seen in their
    // place.
    EXPECT_GE(numberFrames, 10);
    client.ToResult().Wait(0.5);
    ExpectPlainStage(client);
    EXPECT_EQ(client.Fighter(kSoloist).node->Position(), home);
    client.Leave();
}

// A stage on which nothing is going to happen for a while.
struct QuietStage : BattleClient {
    QuietStage() {
        Watch(Duel());
        // Set directly instead of calling SkipBattle, so the duel stops going on but the stage is
        // not led to its result.
        fights.isSkip = true;
    }
    EffectManager& Effects() { return *FightInit::Instance->effectManager; }
};

}  // namespace

// Watching all takes a while, so several share the work.
constexpr int kWatchers = 6;
struct Ultimates : testing::TestWithParam<int> {};
// Makes the parameters 0 to 5, one for each possible remainder in the test below.
INSTANTIATE_TEST_SUITE_P(Watcher, Ultimates, testing::Range(0, kWatchers));

TEST_P(Ultimates, ShowTheirNumbersAndLeaveThePlainStage) {
    BattleClient client;
    std::set<std::pair<const Sequences::Sequence*, std::vector<int>>> stagings;
    for (const SkillCfg& skill : Velmark::Core::XProto::ConfigService::Instance().SkillCfgList) {
        // What tells stagings apart: the camera, whether there is a white mask, and the opening
        // effects, to which the sequence is added as the key's first half. Skills that share all
        // of this are watched once.
        std::vector<int> staging = {skill.CameraID, skill.SkillWhiteMaskWaitTime > 0};
        staging.insert(staging.end(), skill.SkillBeginEffect.begin(), skill.SkillBeginEffect.end());
        // The order counts: ordinary skills are dropped before emplace, so they never take up a
        // staging.
        if (!skill.IsUltimateSkill || !stagings.emplace(Sequences::Find(skill.SkillID), staging).second) continue;
        // The size after the insertion is the staging's number, and all watchers count alike. The
        // first gives 1 % 6 = 1 and the sixth gives 0, so each staging falls to exactly one of
        // them.
        if (std::ssize(stagings) % kWatchers != GetParam()) continue;
        for (const int camp : {1, 2})
            WatchUltimate(client, skill, camp);
    }
}

TEST(BattleEffects, EndOnceAndAreUsedAgain) {
    QuietStage stage;
    int ends = 0;
    EffectPlay* first = stage.Effects().PlayEffect("Normal_E_Buff", [&] { ++ends; });
    // The first is still playing, so the second needs an effect of its own. The different capitals
    // must not matter, as the later play gets the first one back.
    EffectPlay* second = stage.Effects().PlayEffect("normal_e_buff");
    EXPECT_NE(first, second);
    stage.Wait(0.6);
    first->Stop();
    // Stopping an effect that has already stopped must not report its end again.
    first->Stop();
    EXPECT_EQ(ends, 1);

    // The time of its first play runs out during the second.
    EXPECT_EQ(stage.Effects().PlayEffect("normal_e_buff", [&] { ++ends; }), first);
    // It is now 1.3 seconds since the start. The second effect has run out, while the first was
    // started again at 0.6 and must not be ended by the time left from its earlier play.
    stage.Wait(0.7);
    EXPECT_TRUE(first->running);
    EXPECT_FALSE(second->running);
    stage.Wait(0.5);
    EXPECT_EQ(ends, 2);
}

TEST(BattleEffects, LastingOnesAreTakenOverButNeverShared) {
    QuietStage stage;
    EffectPlay* dust = stage.Effects().PlayEffect("scene_zhandouchangjing_1");
    stage.Wait(0.1);
    stage.Effects().StopAllRoleEffect();
    EXPECT_FALSE(dust->running);
    // The stopped effect is handed out again here, and once taken it must not go to the next
    // caller as well.
    EXPECT_EQ(stage.Effects().GetEffect("scene_zhandouchangjing_1"), dust);
    EXPECT_NE(stage.Effects().GetEffect("scene_zhandouchangjing_1"), dust);
}

TEST(BattleEffects, ProjectilesHurtWhenTheyLand) {
    constexpr int kSung = 131010;
    Velmark::StageResult duel = Duel();
    auto& wave = *duel.mutable_war_info()->mutable_battles(0);
    // The skill is changed in the fighter and in the action, so that the two still fit together.
    wave.mutable_fighters(1)->set_base_skill_id(kSung);
    wave.mutable_instructions(1)->mutable_action()->set_skill_id(kSung);
    BattleClient client;
    client.Watch(duel);
    const eng::Node* note = FightInit::Instance->effectManager->node->Find("fly_note");
    client.Until([&] { return note->ActiveSelf(); }, 5);
    // The note is already in the air, yet the hit points wait for its landing, at most 0.35
    // seconds later.
    EXPECT_EQ(client.Fighter(kHero).hp, kFullHp);
    client.Wait(0.35);
    EXPECT_EQ(client.Fighter(kHero).hp, 700);
    EXPECT_FALSE(note->ActiveSelf());
    EXPECT_NEAR((note->Position() - client.Fighter(kHero).GetEntity()->HitTransform->Position()).Length(), 0, 0.01f);
}

TEST(BuffMarks, AreWornOnceAndNotAfterTheirRemoval) {
    QuietStage stage;
    SpineBuffLayerManager& marks = *FightInit::Instance->spineBuffLayerManager;
    eng::Node* slot = stage.Fighter(kHero).node;
    for (const char* name : {"buff_up", "buff_up", "buff_down"})
        marks.LoadSpineBuff(name, slot, kHero);
    marks.RemoveBuff(kHero, "buff_down");
    // No fighter has the id 99, so this must add no mark, neither to the slot nor to the manager's
    // own node.
    marks.LoadSpineBuff("buff_up", slot, 99);
    stage.Wait(0.5);
    // Of the marks asked for, one buff_up is left: the second was a repetition, and buff_down was
    // removed before the wait.
    EXPECT_EQ(slot->Find("role")->ChildCount(), 1);
    EXPECT_EQ(marks.node->ChildCount(), 0);

    // Both buffs wear it.
    constexpr int kSpirit = 310001, kWarmUp = 310004;
    Velmark::WarFighterStatus status;
    for (const int id : {kSpirit, kWarmUp})
        status.add_buff_list()->set_buff_id(id);
    stage.Fighter(kHero).UpdateBuffIcon(status);
    // The mark belongs to two buffs and has to stay while one of them lasts. It goes when the
    // second is removed, even though the list names the first again.
    stage.Fighter(kHero).RemoveRoleBuff({kSpirit});
    EXPECT_TRUE(slot->Find("role/buff_up"));
    stage.Fighter(kHero).RemoveRoleBuff({kSpirit, kWarmUp});
    EXPECT_FALSE(slot->Find("role/buff_up"));
}

TEST(FighterFigures, RecoverFromBlowsUnlessAPoseComesBetween) {
    QuietStage stage;
    SpineLoader& loader = *stage.Fighter(kHero).spineLoader;
    // A reference and not a copy, so it follows the animation as it changes.
    const auto& playing = loader.node->Find("role")->Get<eng::SkeletonRenderer>()->Animation();
    loader.Hurt(false, 1, true, false);
    stage.Wait(0.6);
    // With these arguments the figure stays down, while the next blow lets it recover to idle
    // within the same time.
    EXPECT_EQ(playing, "hurt_2");
    loader.Hurt(false, 0, false, true);
    stage.Wait(0.6);
    EXPECT_EQ(playing, "idle");
    loader.Hurt(false, 0, false, true);
    // The blow's return to idle is still pending here and must not break into the pose.
    loader.Sleep();
    stage.Wait(0.6);
    EXPECT_EQ(playing, "shuimian");
}

TEST(CameraShakes, ShowNoEdgeAndEndAtRest) {
    QuietStage stage;
    const CameraManager& rig = *FightInit::Instance->cameraManager;
    const eng::Rect& viewport = rig.cameraRole->viewport;
    const eng::Rect whole{0, 0, 1, 1};
    for (const char* way : {"Shake_X", "Shake_Y"}) {
        rig.shakeCameraMain->Shake(way);
        bool hasMoved = false;
        for (int frame = 0; frame < 8; ++frame) {
            stage.Wait(1.0 / 30);
            hasMoved |= viewport != whole;
            // The viewport may move and grow but has to cover the whole picture in every frame, or
            // a bare strip would show at the edge. The top and right leave a little room for
            // rounding.
            EXPECT_TRUE(viewport.x <= 0 && viewport.y <= 0 && viewport.Right() > 0.9999f && viewport.Top() > 0.9999f)
                << way;
        }
        EXPECT_TRUE(hasMoved) << way;
        // By now about 0.37 seconds have passed, and the viewport must be exactly the whole again,
        // not just near it.
        stage.Wait(0.1);
        EXPECT_EQ(viewport, whole) << way;
    }

    eng::Node* camera = eng::Node::Create("Shaken", rig.node);
    auto* steps = camera->Add<ShakeCameraController>();
    // The settings are made before any time passes, so the first step of the shake already uses
    // them.
    steps->autoApplyCamera = steps->isDoubleSidedAngle = true;
    steps->shakeRange = 1;
    stage.Wait(0.3);
    EXPECT_GT(std::abs(camera->Position().y), 0.1f);
    stage.Wait(1.5);
    // The controller switches itself off at the end and leaves the node exactly where it began.
    EXPECT_FALSE(steps->Enabled());
    EXPECT_EQ(camera->Position(), eng::Vec3());
}

}  // namespace battle
