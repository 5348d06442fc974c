/*
 * Loads a fighter's figure and runs its animations. BeginLoad must have finished before SetSpineGo
 * and SetRoleActionManager, which do nothing without a skeleton. Poses are set through
 * SetAnimation, which ends the lifetime of the pose before and keeps the callbacks for its hit and
 * its end. The skeleton's own signals then reach those callbacks through OnEvent and OnComplete,
 * which also leads back to idle.
 */
#include "game/battle/fighter/spine_loader.h"

#include "core/log.h"
#include "engine/base/random.h"
#include "engine/loop/calls.h"
#include "engine/ui/draw_ahead.h"
#include "res/load/data_lite.h"
#include "res/path_manager.h"

ENG_CLASS(SpineLoader, eng::Component)

static constexpr float kBlinkSeconds = 0.04f;

void SpineLoader::LoadFigure(const char* folder, const std::string& name, eng::Node* parent,
                             const eng::Callback<eng::SkeletonRenderer*>& done) {
    // The parent is held by a reference that notices its end, since it may vanish during the load.
    const auto make = [name, parent = eng::Ref(parent), done](NS_Datalite::ResLoadInfo& res) {
        const auto assets = res.content->GetPreloadObject<eng::Template>();
        // It stands before the early return, so an abandoned load releases its bundle too.
        res.Unload();
        if (!parent || done.Gone()) return;
        eng::Node* made = assets.empty() ? nullptr : assets.front()->Make(parent.Get());
        auto* figure = made ? made->Get<eng::SkeletonRenderer>() : nullptr;
        if (made && !figure) {
            Log::Error("curSpineName == {0} 此Spine资源有问题，可能缺少骨骼动画组件", name);
            eng::Destroy(made);
        }
        done(figure);
    };
    NS_Datalite::DataLite::LoadOne(PathManager::ABFilePath() + folder + name + ".assetbundle", make,
                                   NS_Datalite::PreLoadABRes::Yes);
}

void SpineLoader::BeginLoad(const std::string& curSpineName, const eng::Callback<>& doneFn) {
    const auto take = [this, doneFn](eng::SkeletonRenderer* figure) {
        // An assignment, not a comparison: after a failed load the skeleton is none, which the
        // other methods test for.
        if ((skeleton = figure)) {
            figure->node->name = "role";
            figure->node->layer = node->layer;
        }
        doneFn();
    };
    LoadFigure(PathManager::AB_Spine, curSpineName, node, {this, take});
}

void SpineLoader::SetSpineGo(bool isMyRole, eng::Vec3 scale) {
    if (!skeleton) return;
    skeleton->node->SetLocalScale(scale);
    skeleton->SetScaleX(-1);  // the camera stands behind the stage, and would see it look away from its opponents
    if (isMyRole) skeleton->node->SetLocalAngles({0, 180, 0});
    eng::DrawAhead(skeleton->node, kCloseUpZoom);

    // The lamp is on first. So a new wave is seen to come on also where someone has just fallen.
    constexpr float kLampSeconds = 0.15f, kEntranceSeconds = 0.25f;
    // It fades in from 0, and is done 0.4 seconds after the call. It shares m_Blink with the
    // blinking, so a blink ends it.
    m_Blink = eng::FadeTo(eng::Ref<eng::Drawable>(skeleton.Get()), 0, kEntranceSeconds).From().SetDelay(kLampSeconds);
}

// Call it once per figure: a second call would add the handlers again, and each blow would count
// twice.
void SpineLoader::SetRoleActionManager() {
    if (!skeleton) return;
    skeleton->onCompleted.Add(eng::Bind<&SpineLoader::OnComplete>(this));
    skeleton->onEvent.Add(eng::Bind<&SpineLoader::OnEvent>(this));
    Idle();
    constexpr float kLongestBreath = 2.4f;  // seconds; nobody breathes in step with the others
    skeleton->Advance(eng::Random::Shared().Range(0.f, kLongestBreath));
}

void SpineLoader::SetAnimation(std::string_view name, bool loop, const eng::Callback<>& hitCB,
                               const eng::Callback<>& completeCB) {
    // This calls off what still waits on the former pose, such as the second half of Hurt.
    m_Animation.End();
    const bool goesOn = loop && skeleton && skeleton->Animation() == name;  // a pose that is asked for again
    if (skeleton && !goesOn) skeleton->SetAnimation(name, loop);
    const bool plays = skeleton && skeleton->data->FindAnimation(name);
    // The callbacks are replaced even when a looped pose simply goes on, so those of the earlier
    // request are dropped.
    m_OnHit = plays ? hitCB : nullptr;
    m_OnComplete = plays ? completeCB : nullptr;
    if (plays) return;
    // Without these calls, someone who waits for the hit or the end of a missing animation would
    // wait forever.
    if (hitCB) eng::After(0, hitCB);
    if (completeCB) eng::After(0, completeCB);
}

// In a combo, the first blow gives hurt_1, the last hurt_3 and those between hurt_2; a single blow
// with index 0 counts as first. Outside a combo, hurt_1 turns into hurt_3 after 0.1 seconds.
void SpineLoader::Hurt(bool loop, int index, bool isComboHit, bool isLastHurt) {
    constexpr float kReelSeconds = 0.1f;
    if (isComboHit) return SetAnimation(index == 0 ? "hurt_1" : isLastHurt ? "hurt_3" : "hurt_2", loop);
    SetAnimation("hurt_1", loop);
    // It hangs on the lifetime that the line above has just renewed, so a pose set within that
    // time cancels it.
    eng::After(kReelSeconds, {m_Animation, [this, loop] { SetAnimation("hurt_3", loop); }});
}

// The end of hurt_1 or hurt_2 is ignored, so the figure doesn't return to idle between blows.
// After combohit it goes idle without a report.
void SpineLoader::OnComplete(const std::string& animation) {
    const bool reports = animation == "nSkill" || animation == "uSkill" || animation == "hurt" || animation == "hurt_3";
    if (!reports && animation != "combohit") return;
    // Taken before the report, so that a pose set by the callback is noticed and not overwritten
    // by idle.
    const eng::Owner ended = m_Animation;
    if (reports) m_OnComplete();
    if (!ended.Gone()) Idle();  // the call may have set a pose
}

void SpineLoader::OnEvent(const std::string& event) {
    if (event == "hit") m_OnHit();
}

// Out and in again takes 0.08 seconds. The old tween is killed first, or two would pull at the
// same opacity.
void SpineLoader::HandelTweenAlphaHide() {
    m_Blink.Kill();
    m_Blink = eng::FadeTo(eng::Ref<eng::Drawable>(skeleton.Get()), 0, kBlinkSeconds)
                  .OnDone(eng::Bind<&SpineLoader::HandelTweenAlphaShow>(this));
}

void SpineLoader::HandelTweenAlphaShow() {
    m_Blink =
        eng::FadeTo(eng::Ref<eng::Drawable>(skeleton.Get()), 1, kBlinkSeconds).OnDone([] { Log::Info("show end"); });
}

// It negates the present value, so a second call undoes the first.
void SpineLoader::HandleScaleX() {
    if (skeleton) skeleton->SetScaleX(-skeleton->ScaleX());
}
