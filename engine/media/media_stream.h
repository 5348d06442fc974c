// The first picture or sound track of a file, decoded piece by piece. For one thread at a time.
#pragma once

#include <memory>
#include <string>

struct AVFrame;

namespace eng {

class MediaStream {
public:
    enum class Kind { Video, Audio };

    // Raises an error when there is no such track or it can't be decoded.
    MediaStream(const std::string& path, Kind kind);
    ~MediaStream();

    double Seconds() const;  // of the whole file
    const AVFrame* Next();   // holds until the next call; none at the end
    void Restart();
    double TimeOf(const AVFrame& frame) const;  // seconds since the beginning

private:
    struct Parts;
    std::unique_ptr<Parts> m_Parts;
};

}  // namespace eng
