#pragma once

#include "engine/ui/image.h"

// Gives its size to another node whenever it changes.
class CustomImage final : public eng::Image {
public:
    eng::Ref<eng::Node> LinkRectTransform;

    void OnRect() override;
};
