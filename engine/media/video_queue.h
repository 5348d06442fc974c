// Decodes some pictures of a clip ahead, on a thread of its own.
#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <optional>
#include <thread>

#include "engine/media/video_clip.h"

namespace eng {

class VideoQueue {
public:
    enum class State { Opening, Ready, Failed };  // ready when the first picture is there

    // The clip is opened on the other thread; what that raises is the reason of the failure.
    using Open = std::function<std::shared_ptr<VideoClip>()>;
    explicit VideoQueue(Open open);
    ~VideoQueue();

    void AwaitPictures();  // until it is as far ahead as it gets

    State GetState();
    double Seconds();
    std::string Reason();

    // The latest picture that is due, none when it was taken already.
    std::optional<VideoPicture> Take(double time);
    bool Empty();  // all were taken

private:
    void Work(const Open& open);
    bool Add(VideoPicture picture);

    std::mutex m_Mutex;
    std::condition_variable m_Room;
    std::condition_variable m_Filled;
    std::deque<VideoPicture> m_Pictures;
    State m_State = State::Opening;
    double m_Seconds = 0;
    std::string m_Reason;
    bool m_Complete = false;
    bool m_Ends = false;
    std::thread m_Thread;
};

}  // namespace eng
