#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/framework/base_event_pop.h"

namespace CUI::View {

// The badge of a new grade, above the change that has brought it.
class FansAddShowBigGradePop final : public BaseEventPop {
public:
    void SetData(int grade);
    void ReleaseSelf() override { BasePop::ReleaseSelf(); }  // further news wait until the change is closed, too

private:
    Widget<Node> m_EffectNode{this, "EffectNode"};
    Widget<Image> m_ImgGrade{this, "ImgGrade"};
};

}  // namespace CUI::View
