// Remembers what the player has tapped on each screen and where it led, and so knows the way to what is new.
#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/base/math.h"

namespace eng {
class Node;
class Random;
}  // namespace eng

// A control, or a text with a link.
struct Tappable {
    const eng::Node* node = nullptr;
    eng::Vec2 pixel;
};

class Curiosity {
public:
    // The most promising of what a finger reaches while this form lies in front; none without any.
    const Tappable* Choose(const std::string& form, const std::vector<Tappable>& things, eng::Random& random);

private:
    struct Place;
    struct Kind {
        int taps = 0;
        std::set<std::string> outcomes;  // forms that it has led on to, from wherever it stood
        bool leadsOn = false;            // as its words say
    };
    struct Control {
        int taps = 0;
        std::set<const Place*> outcomes;
        const Place* leadsTo = nullptr;  // the last outcome
        Kind* kind = nullptr;            // the same button may stand on many screens
        int looksWithout = 0;            // since she last saw it
        bool isNews = false;             // it came while she knew the place, and wasn't tapped since
    };
    struct Place {
        std::string form;
        const Place* before = nullptr;  // where she came from
        std::map<std::string, Control> controls;
        float way = 0;  // to something new, in taps
    };

    Place& PlaceOf(const std::string& form);
    void Learn(Place& here);
    void Measure();
    static float Boredom(const Control& control);
    static float WayThrough(const Control& control);

    std::map<std::string, Place> m_Places;
    std::map<std::string, Kind> m_Kinds;
    std::map<std::string, std::string> m_Reasons;  // what has opened each of the pop-ups that lie there
    std::string m_LastKind;
    Control* m_Last = nullptr;
    const Place* m_Here = nullptr;
};
