// Plays a clip over everything else.
#pragma once

#include <string>

#include "engine/base/callback.h"

class PlotVideo {
public:
    // onPlay comes when the clip begins, onEnd when it is over or was skipped.
    static void PlayVideo(const std::string& clip, const eng::Callback<>& onEnd, const eng::Callback<>& onPlay);
};
