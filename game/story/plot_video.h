// Plays a clip over everything else, with a button to skip it:
//
//     PlotVideo::PlayVideo("loading.mp4", Bind<&Intro::Begin>(this), {});
#pragma once

#include <string>

#include "engine/media/video_player.h"
#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"

class PlotVideo final : public eng::Component {
public:
    // The file lies in data/Video. onPlay comes when the clip begins, onEnd when it is over, was skipped or can't be
    // played.
    static void PlayVideo(const std::string& clipName, const eng::Callback<>& onEnd, const eng::Callback<>& onPlay);

private:
    eng::Widget<eng::RawImage> m_RTexture{this, "RTexture"};
    eng::Widget<eng::Image> m_Mask{this, "Mask"};  // covers it until the first picture is there
    eng::Widget<CustomButton> m_SkipBtn{this, "SkipBtn"};

    void OnCreate() override;
    void OnDestroy() override;

    void Play(const std::string& clipName);
    void PrepareCompleted();
    void OnClickSkip();

    eng::Ref<eng::VideoPlayer> m_VideoPlayer;
    std::shared_ptr<eng::RenderTexture> m_rt;
    eng::Callback<> m_OnEndCallback;
    eng::Callback<> m_OnPlayCallback;
    std::string m_DelayCallID;  // of its end
};
