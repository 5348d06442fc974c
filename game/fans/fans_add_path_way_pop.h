#pragma once

#include "engine/scene/widget.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// The four places where fans are won.
class FansAddPathWayPop final : public BasePop {
    WidgetList<CustomButton> m_PathBtns{this, "PathBtn"};

    void InitUI() override;

    void OpenPathWay(CustomButton* button);
};

}  // namespace CUI::View
