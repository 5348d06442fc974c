#pragma once

#include "engine/ui/layout.h"

// Makes a text as wide as its content, up to a width at which it wraps: speech, chat.
class TxtContentLimit final : public eng::Fitter {
public:
    float MaxWidth = 200;

    void SetLayoutHorizontal() override;
};
