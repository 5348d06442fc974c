// Remembers what the player has tapped on each screen and where it led, and so knows the way to what she hasn't.
#pragma once

#include <map>
#include <string>
#include <vector>

namespace eng {
class Node;
class Random;
}  // namespace eng

class Curiosity {
public:
    // The most promising of the controls that a finger reaches on this screen; none without any.
    eng::Node* Choose(const std::string& screen, const std::vector<eng::Node*>& controls, eng::Random& random);

private:
    struct Control {
        int taps = 0;
        std::string leadsTo;  // the screen on which the next control was chosen
    };

    void Measure();

    std::map<std::string, std::map<std::string, Control>> m_Screens;
    std::map<std::string, float> m_Ways;  // from each screen to the next control that wasn't tapped in this round
    int m_Round = 1;                      // how often each has been tapped once all were reached
    Control* m_Last = nullptr;
};
