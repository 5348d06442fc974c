// The three phases of the contest: when they are, and how many go on.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "ui/framework/sub_base_forms.h"

namespace CUI::View {

class Page_MatchIntro final : public SubBaseForms {
    WidgetList<Node> m_Places{this, "Pos"};
    Widget<Node> m_Arrow{this, "Arrow"};
    WidgetList<Text> m_Descs{this, "Desc"};
    WidgetList<Text> m_Dates{this, "Date"};

    void OnDisplay() override { RefreshUI(); }

    void RefreshUI();
};

}  // namespace CUI::View
