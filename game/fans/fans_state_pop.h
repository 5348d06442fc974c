#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// The history of the fans' changes, the newest first.
class FansStatePop final : public BasePop {
    Widget<Text> m_TxtDesc{this, "txtDesc"};
    Widget<Node> m_EmptyHint{this, "EmptyHint"};

    void OnDisplay() override;

    void CreatUI();
};

}  // namespace CUI::View
