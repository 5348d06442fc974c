// The covers of TransitionManager. They lie switched off in its panel.
#pragma once

#include "engine/anim/tween.h"
#include "game/story/transition_manager.h"

class Transition : public eng::Component {
public:
    virtual PlotTransitionType GetTranType() const = 0;
    virtual void ShowAnim(eng::Callback<> onShowEnd) = 0;
    virtual void HideAnim(eng::Callback<> onHideEnd) = 0;
    void Stop();

    void OnEnable() override { ResetData(); }

protected:
    virtual void ResetData() = 0;  // as it is before it covers anything

    eng::Tween m_Tween;
};

class TransitionFadeTo final : public Transition {
    PlotTransitionType GetTranType() const override { return PlotTransitionType::FADE_BACK; }
    void ShowAnim(eng::Callback<> onShowEnd) override { Fade(1, std::move(onShowEnd)); }
    void HideAnim(eng::Callback<> onHideEnd) override { Fade(0, std::move(onHideEnd)); }
    void ResetData() override;

    void Fade(float alpha, eng::Callback<> done);
};

// Flies in from the right and out to the left.
class TransitionR2L final : public Transition {
    static constexpr float kAside = 2150;

    PlotTransitionType GetTranType() const override { return PlotTransitionType::FLY_TO_LEFT; }
    void ShowAnim(eng::Callback<> onShowEnd) override { Fly(0, std::move(onShowEnd)); }
    void HideAnim(eng::Callback<> onHideEnd) override { Fly(-kAside, std::move(onHideEnd)); }
    void ResetData() override;

    void Fly(float x, eng::Callback<> done);
};
