// What runs behind the handle of a tween. For the engine's own use.
#pragma once

#include <memory>
#include <vector>

#include "engine/anim/tween.h"

namespace eng {

constexpr float kTweenRounding = 1e-4f;  // thirty frames of 1/30 s are a second

class TweenBody {
public:
    virtual ~TweenBody() = default;

    Owner owner;
    Ease ease = Ease::QuadOut;
    float delay = 0;
    int passes = 1;
    bool realTime = false;
    bool wholeUnits = false;
    bool paused = false;
    bool inSequence = false;  // which moves it then
    Callback<> onUpdate, onDone;

    bool Ended() const { return m_Stage == Stage::Done || m_Stage == Stage::Killed; }
    void Step(float seconds);
    void Complete();
    void Kill() { m_Stage = Stage::Killed; }
    void Rewind();  // for another pass of its sequence
    void Release();

    float WholeLength() const { return delay + Length() * static_cast<float>(passes); }

    virtual float Length() const = 0;  // of one pass
    virtual void Show(float time) = 0;
    virtual void StartBackwards() {}
    virtual bool Gone() const { return owner.Gone(); }
    virtual bool IsOn(ObjectId node) const = 0;
    virtual void KillOn(ObjectId node) {
        if (IsOn(node)) Kill();
    }

protected:
    virtual void RewindParts() {}
    virtual void ReleaseParts() {}

private:
    enum class Stage { Running, Finishing, Done, Killed };

    void Finish();

    Stage m_Stage = Stage::Running;
    float m_Waited = 0;
    float m_Time = 0;  // within the present pass
    int m_Pass = 0;
};

// Runs it from the next frame on.
Tween StartTween(std::shared_ptr<TweenBody> body);

}  // namespace eng
