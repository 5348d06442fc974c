// Taps, drags and types at random, and finds her way home now and then.
#pragma once

#include "tests/random_play/curiosity.h"
#include "tests/random_play/played_game.h"

std::vector<eng::Node*> ControlsInReach();

class Player {
public:
    explicit Player(PlayedGame& game) : m_Game(game) {}

    void Act();

    // As a sensible person would: closes, cancels and confirms, waits for the end of battles and stories, follows
    // hints. The game fails when that doesn't lead to the main screen or the begin screen.
    void GoHome();

private:
    void TapSomething();
    void Drag();
    void Scroll();
    void Type();
    void Tap(const std::string& control, eng::Vec2 pixel);
    void Slide(eng::Vec2 from, eng::Vec2 to);

    bool IsHome() const;
    const eng::Node* WayOut(std::map<std::string, int>& tries) const;
    eng::Vec2 AnyPlace();

    PlayedGame& m_Game;
    Curiosity m_Curiosity;
};
