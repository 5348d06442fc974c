// Covers the screen, waits until the story has changed the scene and sets IsContinue, and uncovers it again.
#pragma once

#include <vector>

#include "engine/base/callback.h"
#include "engine/loop/routine.h"
#include "engine/scene/component.h"

class Transition;

enum class PlotTransitionType { OUT = -1, NONE, FADE_BACK, FLY_TO_LEFT, MOVE_DOWN };
enum class TransitionState { PlayIn, PlayInEnd, PlayOut, PlayOutEnd, PlayEnd };

class TransitionManager final : public eng::Component {
public:
    static TransitionManager* Instance();
    static void ClearIfMade();

    bool IsContinue = false;
    bool IsPlaying = false;
    TransitionState State = TransitionState::PlayIn;

    // The callback gets false when the screen is covered, and true when it is free again.
    void Play(PlotTransitionType type, eng::Callback<bool> cb);
    bool Continue() const { return IsContinue && State == TransitionState::PlayInEnd; }
    void Clear();  // at once, without the callback

private:
    eng::Routine Run(PlotTransitionType type);
    void OnShowEnd();
    void OnHideEnd();

    std::vector<eng::Ref<Transition>> m_Trans;
    eng::Ref<Transition> m_CurTransition;
    eng::Callback<bool> m_callback;
};
