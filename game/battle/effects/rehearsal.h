// Has the pictures of a battle drawn behind the loading screen, so that no frame of the show waits for one.
#pragma once

#include "engine/scene/node.h"

class Rehearsal final : public eng::Component {
public:
    static void Begin(const eng::Callback<>& done);  // when the effects are loaded

    void OnCreate() override;
    void OnFrame() override;

private:
    void CallOn(const std::string& spineName, int thousandths);
    void DrawPortraits();

    eng::Callback<> m_Done;
    int m_Missing = 0;  // figures that are on their way
};
