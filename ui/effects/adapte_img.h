// Makes its node as high as a text that hangs on it: `AdapteImg Target=@Content BtmOffset=16`.
#pragma once

#include "engine/scene/node.h"

class AdapteImg final : public eng::Component {
public:
    float BtmOffset = 20;  // below the text
    eng::Ref<eng::Node> Target;

    void InitSize();
    void OnDimensionChanged(const eng::Node* rect);

    void OnCreate() override { InitSize(); }
};
