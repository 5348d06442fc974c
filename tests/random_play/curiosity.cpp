#include "tests/random_play/curiosity.h"

#include <algorithm>
#include <cctype>

#include "engine/base/random.h"
#include "engine/scene/node.h"

// Rows of a list are of one kind.
static std::string KindOf(const eng::Node* control) {
    std::string path = control->Path();
    std::erase_if(path, [](unsigned char letter) { return std::isdigit(letter); });
    return path;
}

static constexpr float kFar = 1000;  // nothing new can be reached

// Each tap is a step. One that has been taken often leads to new things less surely than it promises.
static float LengthOf(int taps) {
    constexpr float kWear = 0.1f;
    return 1 + kWear * static_cast<float>(taps);
}

void Curiosity::Measure() {
    m_Ways.clear();
    const auto wayFrom = [this](const std::string& screen) {
        const auto known = m_Ways.find(screen);
        return known == m_Ways.end() ? kFar : known->second;
    };
    for (bool changes = true; changes;) {
        changes = false;
        for (const auto& [screen, controls] : m_Screens) {
            float shortest = wayFrom(screen);
            for (const auto& [kind, control] : controls) {
                const float rest = control.taps < m_Round ? 0 : LengthOf(control.taps) + wayFrom(control.leadsTo);
                shortest = std::min(shortest, rest);
            }
            if (shortest >= wayFrom(screen)) continue;
            m_Ways[screen] = shortest;
            changes = true;
        }
    }
}

eng::Node* Curiosity::Choose(const std::string& screen, const std::vector<eng::Node*>& controls, eng::Random& random) {
    if (m_Last) m_Last->leadsTo = screen;
    m_Last = nullptr;
    auto& known = m_Screens[screen];
    for (const eng::Node* control : controls)
        known.try_emplace(KindOf(control));
    Measure();
    if (m_Ways.empty()) ++m_Round;

    eng::Node* chosen = nullptr;
    float least = 0;
    for (eng::Node* node : controls) {
        Control& control = known[KindOf(node)];
        const auto way = m_Ways.find(control.leadsTo);
        const float rest = way == m_Ways.end() ? kFar : way->second;
        const float rank =
            random.Range(0.f, 1.f) + (control.taps < m_Round ? 0 : LengthOf(control.taps) + std::min(rest, kFar));
        if (chosen && rank >= least) continue;
        chosen = node;
        least = rank;
        m_Last = &control;
    }
    if (m_Last) ++m_Last->taps;
    return chosen;
}
