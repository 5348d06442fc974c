#pragma once

#include "engine/base/event.h"
#include "engine/scene/node.h"

namespace eng::demo {

// The buttons below it are tabs, one of which is chosen. It shows the page that belongs to it.
class Tabs final : public Component {
public:
    int32_t chosen = 0;
    Ref<Node> pages;  // the parent of the pages, if there are any

    Event<int> onChoose;

    void Choose(int index);

    void OnCreate() override;
};

}  // namespace eng::demo
