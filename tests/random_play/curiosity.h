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
    std::map<std::string, float> m_Ways;  // how many taps it takes from each screen to one that is new
    int m_Round = 1;                      // each counts as new until it was tapped that often
    Control* m_Last = nullptr;
};
