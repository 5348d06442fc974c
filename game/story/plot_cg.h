// A scene that plays by its timeline, with nothing else on the screen. Each is a bundle in data/Android/plotcg/prefabs.
#pragma once

#include "engine/anim/timeline.h"
#include "engine/scene/widget.h"
#include "ui/controls/custom_button.h"

class PlotCG final : public eng::Component {
public:
    // The callback also runs when it can't be loaded.
    static void PlayCG(int cgId, const eng::Callback<>& endCallback, bool isSkip);
    static bool IsPlaying();  // or loading
    static void Drop();       // ends it without the callback

    void Stop();  // of the skip button

private:
    eng::Widget<CustomButton> SkipBtn{this, "SkipBtn", eng::kOptional};

    void OnCreate() override;

    void Play(eng::Callback<> endCallback);
    void ShowSkipBtn(bool show);
    void OnEnd() { std::exchange(m_EndCallback, {})(); }

    eng::Ref<eng::Timeline> Director;
    eng::Callback<> m_EndCallback;
};

// Holds the timeline when that switches it on, until the player taps.
class PlotTLResume final : public eng::Component {
public:
    eng::Ref<eng::Timeline> Director;

private:
    eng::Widget<CustomButton> ResumeBtn{this, "ResumeBtn"};

    void OnCreate() override;
    void OnEnable() override;
};
