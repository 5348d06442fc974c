// Plays an effect where the first finger touches the screen.
#pragma once

#include "engine/scene/component.h"

class UIClickEffect final : public eng::Component {
public:
    void OnFrame() override;

private:
    bool m_IsTouched = false;
};
