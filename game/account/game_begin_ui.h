// The first screen, from which the player logs in.
#pragma once

#include "ui/framework/base_full_screen.h"

class GameBeginUI final : public BaseFullScreen {
public:
    void SdkDoing() {}  // asks the host for an account when there is one
};
