#pragma once

#include "engine/scene/node.h"

// Gives its node the size of the whole screen, whatever shape that has.
class UIMaskLayer final : public eng::Component {
public:
    bool bSameRatio = true;       // both sides grow together from 1280 x 720
    bool isHd = false;            // then from 1920 x 1080
    bool bUseScreenSize = false;  // otherwise: the pixels of the screen

private:
    void OnCreate() override;
};
