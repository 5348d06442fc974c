/*
 * Drives one clip from the frame loop: Prepare hands an opener to a VideoQueue, which decodes on
 * its own thread, and OnFrame polls that queue. Depending on the queue's state, OnFrame reports a
 * failure, lets FinishPreparing show the first picture, or moves the clip's time on and fills the
 * target through ShowPicture. The three events are raised from OnFrame alone. Stop drops the queue
 * and clears both flags, so it also winds up a failure and the end of a clip.
 */
#include "engine/media/video_player.h"

#include <fstream>

#include "engine/assets/assets.h"
#include "engine/base/error.h"
#include "engine/base/log.h"
#include "engine/base/text_file.h"
#include "engine/host/files.h"
#include "engine/loop/app.h"
#include "engine/loop/clock.h"
#include "engine/media/sound_file.h"
#include "engine/media/sound_system.h"
#include "engine/media/video_queue.h"

ENG_CLASS(eng::VideoPlayer, eng::Component, FIELD(source), FIELD(onPrepared), FIELD(onEnded), FIELD(onFailed))

namespace eng {
namespace {

bool IsStill(const std::string& path) {
    char word[5] = {};
    // A file of fewer than five bytes, or one that can't be opened, leaves zeros in the array, and
    // the comparison then fails.
    std::ifstream(path).read(word, sizeof word);
    return std::string_view(word, sizeof word) == "still";
}

std::shared_ptr<VideoClip> ReadStill(const std::string& path, int width, int height) {
    const auto lines = ParseText(path, Files::Read(path).value_or(""));
    const float seconds = lines.at(0).At(0, "the seconds").AsNumber();
    const TextValue& name = lines[0].At(1, "a picture");
    const auto picture = Assets::Load<Texture>(name.AsText());
    if (!picture) name.Fail("a picture");
    return std::make_shared<StillClip>(seconds, *picture, width, height);
}

VideoQueue::Open OpenerOf(const std::string& name, int width, int height) {
    const auto path = Files::FindPackaged(name);
    if (!path) throw Error(name + " is missing");
    // The picture is loaded here, since assets belong to this thread.
    if (IsStill(*path)) return [still = ReadStill(*path, width, height)] { return still; };
    return [path, width, height] { return std::make_shared<VideoFile>(*path, width, height); };
}

}  // namespace

VideoPlayer::VideoPlayer() = default;
VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::Prepare() {
    if (!target) throw Error("a video needs a texture to be shown in");
    Stop();
    m_AskedIn = Clock::Frame();
    m_Seconds = 0;
    VideoQueue::Open open;
    try {
        open = OpenerOf(FileName(), target->Width(), target->Height());
    } catch (const std::exception& error) {
        // Throws the same reason again on the queue's thread, so that a missing file arrives as
        // State::Failed just like one that can't be decoded. The text is copied because the
        // exception ends with this block.
        open = [reason = std::string(error.what())]() -> std::shared_ptr<VideoClip> { throw Error(reason); };
    }
    m_Queue = std::make_unique<VideoQueue>(std::move(open));
}

std::string VideoPlayer::FileName() const {
    return Files::PackagedName(source).value_or(source);
}

void VideoPlayer::Play() {
    if (!m_Queue) Prepare();
    // A second Play doesn't start the sound twice. Before the clip is prepared only the flag is
    // set, and FinishPreparing starts the sound.
    if (std::exchange(m_Playing, true) || !m_Prepared) return;
    StartSound();
}

void VideoPlayer::Stop() {
    // The queue's destructor joins its thread, so this waits for a picture that is just being
    // decoded.
    m_Queue.reset();
    m_Prepared = m_Playing = false;
    m_Time = 0;
    if (m_Sound) SoundSystem::Instance().Stop(std::exchange(m_Sound, 0), 0);
}

void VideoPlayer::StartSound() {
    const SoundSource* output = node->Get<SoundSource>();
    const auto path = output ? Files::FindPackaged(FileName()) : std::nullopt;
    if (!path) return;
    try {
        m_Sound = SoundSystem::Instance().Play(std::make_unique<SoundFile>(*path, false), node, output->volume);
    } catch (const Error&) {
        // a silent film
    }
}

void VideoPlayer::OnFrame() {
    if (!m_Queue || Clock::Frame() == m_AskedIn) return;
    if (App::Instance().Options().byHand) m_Queue->AwaitPictures();  // or the clock would run away from the clip
    const VideoQueue::State state = m_Queue->GetState();  // asked once: the other thread may change it at any time
    if (state == VideoQueue::State::Failed) {
        LogError("{}: {}", Describe(), m_Queue->Reason());
        // The reason is read before this destroys the queue. The handler runs last, so it can call
        // Play again.
        Stop();
        return onFailed();
    }
    if (state == VideoQueue::State::Opening) return;
    if (!m_Prepared) return FinishPreparing();
    if (!m_Playing || App::Instance().Paused()) return;
    m_Time += Clock::RealDelta();
    ShowPicture();
    // Both are needed: a clip of 3 seconds whose last picture is due at 2.96 stays until m_Time
    // reaches 3, and a late decoder still gets its last pictures shown.
    if (m_Time < m_Seconds || !m_Queue->Empty()) return;
    Stop();
    onEnded();
}

void VideoPlayer::FinishPreparing() {
    m_Prepared = true;
    m_Seconds = m_Queue->Seconds();
    ShowPicture();
    if (m_Playing) StartSound();
    onPrepared();
}

void VideoPlayer::ShowPicture() {
    // Take gives nothing while no newer picture is due, and the target then keeps the one it has.
    if (const auto picture = m_Queue->Take(m_Time); picture && !target->Released()) target->Fill(picture->pixels);
}

}  // namespace eng
