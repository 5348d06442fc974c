// Shows a clip in a texture. A file that begins with the word "still" is a text, `still 3 Textures/opening`: that
// picture is shown for so many seconds.
#pragma once

#include "engine/base/event.h"
#include "engine/gfx/texture.h"
#include "engine/scene/node.h"

namespace eng {

class VideoQueue;

class VideoPlayer : public Component {
public:
    VideoPlayer();
    ~VideoPlayer() override;

    std::string source;                     // a packaged file: "Video/opening.mp4", also as an address
    std::shared_ptr<RenderTexture> target;  // clips are scaled to its size

    // In a later frame. A missing or broken file has failed, with a line in the log.
    Event<> onPrepared;
    Event<> onEnded;
    Event<> onFailed;

    void Prepare();
    void Play();  // prepares first when that wasn't done
    void Stop();  // back to the beginning, without a notice

    double Seconds() const { return m_Seconds; }  // known once it is prepared
    bool Playing() const { return m_Playing; }

    void OnFrame() override;
    void OnDisable() override { Stop(); }

private:
    std::string FileName() const;
    void StartSound();
    void FinishPreparing();
    void ShowPicture();

    std::unique_ptr<VideoQueue> m_Queue;
    bool m_Prepared = false;
    bool m_Playing = false;
    double m_Seconds = 0;
    double m_Time = 0;
    int64_t m_AskedIn = 0;  // frame
    uint32_t m_Sound = 0;
};

}  // namespace eng
