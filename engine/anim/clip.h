// Clips: movements of registered fields, and calls of registered methods at given times. From *.anim files:
//
//     clip open 1.1
//       Panel.alpha     0:0 0.4:1 ease=quadOut
//       Icon/Arrow.x    0:-20 1.1:0
//       Caption.text    0:"好戏" 0.5:"开场"
//       .turn           0:-8 1.1:8
//       at 0.5 Panel.Shine optional     // the path may be missing, as here below
//       at 1.1 OnPlayEnd(1)
//       each Caption.Refresh            // in every frame, after the fields were set
//     clip shake 0.5 loop
//       .turn           0:-8 0.25:8 0.5:-8
//     start open                        // without it an animator rests until it is told to play
//     when IsShake shake else open
//
// A node has x and y (from its anchors), z, width, height, turn, scale, alpha (of all below it too) and active;
// everything else is a field of one of its components.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/curve.h"
#include "engine/assets/asset.h"
#include "engine/base/value.h"

namespace eng {

struct ClipTrack {
    std::string node;  // its path; empty is the one that plays the clip
    std::string field;
    Curve curve;
    std::vector<TextValue> words;  // names, texts and pictures: the curve tells which one
    TextPlace where;
};

struct ClipCall {
    std::string node;
    std::string method;
    Value argument;
    bool optional = false;  // nothing is said when no component has the method

    bool operator==(const ClipCall&) const = default;
};

struct ClipEvent : ClipCall {
    float time = 0;
};

class Clip final : public Asset {
public:
    Clip(std::string name, float length);

    const float length;
    bool loop = false;
    std::vector<ClipTrack> tracks;
    std::vector<ClipCall> eachFrame;

    // In order of time. Changes count for all who play the clip; times are cut to its length.
    const std::vector<ClipEvent>& Events() const { return m_Events; }
    void SetEvents(std::vector<ClipEvent> events);
    void AddEvent(ClipEvent event);

private:
    std::vector<ClipEvent> m_Events;
};

// The content of a file: clips as states, the first state, and flags that switch between them.
class ClipSet final : public Asset {
public:
    struct Switch {
        std::string flag, on, off;  // `off` may be empty
    };
    std::vector<std::shared_ptr<Clip>> clips;
    std::string start;
    std::vector<Switch> switches;

    std::shared_ptr<Clip> Find(std::string_view clip) const;  // none when there is no such clip
};

// Raises TextError.
std::shared_ptr<ClipSet> ReadClips(std::span<const TextLine> lines);
std::shared_ptr<Clip> ReadClip(const TextLine& line);

}  // namespace eng
