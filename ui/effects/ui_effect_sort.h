// Holds an effect at its place among the canvases.
#pragma once

#include "engine/gfx/drawable.h"

class UIEffectSort final : public eng::Component {
public:
    int32_t sortingOrder = 1000;

    void Sort();
    void ChangeSort(int order);

private:
    void OnCreate() override;

    std::vector<eng::Ref<eng::Drawable>> m_EffectRend;
};
