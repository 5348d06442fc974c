#pragma once

#include "engine/ui/image.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// How the tower is played, in pictures that the content server has.
class PlayClimbHelpIntroPop final : public BasePop {
    Widget<CustomToggleGroup> m_ToggleGroup{this, "toggleGroup"};
    WidgetList<Node> m_ContentList{this, "Content"};
    WidgetList<Image> m_ImageList{this, "Picture"};

    void InitUI() override;
    void OnDisplay() override;

    void OnSelect(CustomToggle* tab);
};

}  // namespace CUI::View
