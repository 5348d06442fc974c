/*
 * Holds the running tweens and moves them on by the time of the frame. StartTween puts a body into
 * the one system, whose Run steps it from the next frame on and drops it once it has ended or
 * belongs to a sequence. Starting needs a living system and raises an error without one, while
 * KillTweens then does nothing.
 */
#include <exception>

#include "engine/anim/tween_body.h"
#include "engine/base/error.h"
#include "engine/base/log.h"
#include "engine/loop/clock.h"
#include "engine/loop/system.h"
#include "engine/scene/node.h"

namespace eng {
namespace {

class TweenSystem;
TweenSystem* s_TweenSystem = nullptr;

class TweenSystem final : public System {
public:
    TweenSystem() { s_TweenSystem = this; }
    ~TweenSystem() override {
        for (const Entry& entry : m_Entries) {
            entry.tween->Kill();
            entry.tween->Release();
        }
        s_TweenSystem = nullptr;
    }

    void Add(std::shared_ptr<TweenBody> tween) { m_Entries.push_back({std::move(tween), Clock::Frame()}); }

    void Run() override {
        const int64_t frame = Clock::Frame();
        // A step may start further tweens, which are appended; the count taken beforehand leaves
        // them out of this pass.
        const size_t count = m_Entries.size();
        for (size_t i = 0; i < count; ++i) {
            // A copy, not a reference: appending can move the entries while the tween is still
            // being stepped.
            const std::shared_ptr<TweenBody> tween = m_Entries[i].tween;
            if (m_Entries[i].frame < frame && !tween->inSequence && !tween->paused && !tween->Ended()) Step(*tween);
        }
        std::erase_if(m_Entries, [](const Entry& entry) {
            // Tweens in a sequence leave this list without Release, since they haven't ended.
            if (entry.tween->inSequence) return true;
            if (entry.tween->Ended()) entry.tween->Release();
            return entry.tween->Ended();
        });
    }

    void KillOn(ObjectId node) {
        for (size_t i = 0; i < m_Entries.size(); ++i)
            m_Entries[i].tween->KillOn(node);
    }

private:
    struct Entry {
        std::shared_ptr<TweenBody> tween;
        int64_t frame;  // in which it was made
    };

    static void Step(TweenBody& tween) {
        const float seconds = tween.realTime ? Clock::RealDelta() : Clock::Delta();
        // Tested before the time, so a tween without its target goes even while time stands still.
        if (tween.Gone()) return tween.Kill();
        if (seconds <= 0) return;  // time stands still
        try {
            tween.Step(seconds);
        } catch (const std::exception& error) {
            // Only the failing tween is killed; the others go on in the same frame.
            tween.Kill();
            LogError("a tween failed: {}", error.what());
        }
    }

    std::vector<Entry> m_Entries;
};

}  // namespace

Tween StartTween(std::shared_ptr<TweenBody> body) {
    if (!s_TweenSystem) throw Error("there is no application: tweens need one");
    s_TweenSystem->Add(body);
    return Tween(std::move(body));
}

void KillTweens(const Node* node) {
    if (node && s_TweenSystem) s_TweenSystem->KillOn(node->Id());
}

std::unique_ptr<System> MakeTweens(const AppOptions&) {
    return std::make_unique<TweenSystem>();
}

}  // namespace eng
