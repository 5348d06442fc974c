#pragma once

#include "engine/text/text.h"
#include "ui/controls/dimension_changed.h"

// A text whose background follows its size; see AdapteImg.
class CustomText final : public eng::Text, public IDimensionChanged {
public:
    void OnRect() override;
};

// Ends what code writes into it with "..." behind so many characters.
class OmitText final : public eng::Text {
public:
    int32_t LimitCount = 10;

    void SetText(std::string text) override;
};
