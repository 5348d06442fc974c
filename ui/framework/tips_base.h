#pragma once

#include "ui/framework/base_pop.h"

namespace CUI::View {

// A small pop-up beside the thing that it explains.
class TipsBase : public BasePop {
public:
    TipsBase();

    // Opens from there towards the middle of the screen. Without an anchor it is the tip's own place.
    void SetPosAndPivot(const Node* anchorPos, const Camera* targetCam);

protected:
    virtual Node* PivotNode() = 0;  // what is placed
};

}  // namespace CUI::View
