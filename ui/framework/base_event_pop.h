#pragma once

#include "ui/framework/base_pop.h"

namespace CUI::View {

// A pop-up for something that happened, such as a new level. The queue of these events shows one at a time and goes on
// when it is gone.
class BaseEventPop : public BasePop {
public:
    BaseEventPop() { IsHideWhenNewOpen = false; }

    void ReleaseSelf() override;

protected:
    void OnDisplay() override;
    void OnHide() override;
};

}  // namespace CUI::View
