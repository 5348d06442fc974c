// The first sound track of a file, also of a video, decoded as it is played.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/media/audio_source.h"

struct SwrContext;

namespace eng {

class MediaStream;

class SoundFile final : public AudioSource {
public:
    // Raises an error when it can't be played.
    SoundFile(const std::string& path, bool loop);
    ~SoundFile() override;

    size_t Read(std::span<StereoSample> samples) override;

    static float Seconds(const std::string& path);  // 0 when it can't be played

private:
    bool Decode();

    bool m_Loop;
    std::unique_ptr<MediaStream> m_Stream;
    SwrContext* m_Converter = nullptr;
    std::vector<StereoSample> m_Decoded;
    size_t m_Used = 0;
};

}  // namespace eng
