// How features take part in the steps of a story. Both are interfaces of components.
#pragma once

#include "engine/base/callback.h"

// Is offered every step of the story that it was given with. The story waits there until the callback has run.
struct IPlotEvent {
    virtual ~IPlotEvent() = default;
    virtual void Play(int plotId, int stepId, eng::Callback<> callback) = 0;
};

// The widget of one step, made from the template that its Extend names.
struct IPlotExtend : IPlotEvent {
    virtual void PlotRelease() = 0;  // it has called back, and removes itself
};
