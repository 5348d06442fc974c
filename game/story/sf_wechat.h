// A chat on the phone, whose four pages stand in its template.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/page_view.h"
#include "game/story/interaction.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

class SFWechat final : public Interaction {
    Widget<PageView> snap{this, "snap"};
    Widget<CustomButton> m_SendBtn{this, "SendBtn"};

    void OnCreate() override;

    void OnClickBtn();

    int count = 0;  // pages turned
};

}  // namespace CUI::View
