#include "game/story/plot_video.h"

void PlotVideo::PlayVideo(const std::string&, const eng::Callback<>& onEnd, const eng::Callback<>&) {
    onEnd();
}
