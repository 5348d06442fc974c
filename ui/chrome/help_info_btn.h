#pragma once

#include "engine/scene/component.h"
#include "ui/framework/names.h"

namespace CUI::View {

// Makes the button beside it open a help page.
class HelpInfoBtn final : public Component {
public:
    int32_t helpInfoID = 0;  // a row of HelpCfg

    void OnCreate() override;
};

}  // namespace CUI::View
