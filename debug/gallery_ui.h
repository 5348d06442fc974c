#pragma once

#include "ui/controls/custom_button.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

// Shows every part of the look, for those who make forms. Opened by name only.
class GalleryUI final : public BaseFullScreen {
    Widget<CustomButton> m_Back{this, "Back"};
    Widget<CustomButton> m_OpenBtn{this, "OpenBtn"};

    void InitUI() override;
};

}  // namespace CUI::View
