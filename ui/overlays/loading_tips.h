#pragma once

#include "engine/scene/widget.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// Shown while the player has to wait. It keeps touches from everything behind it; five of them end a wait that doesn't
// end by itself.
class LoadingTips final : public Component {
public:
    void ShowLoadingTips();
    void HideLoadingTips();

    void OnCreate() override;

private:
    Widget<CustomButton> m_Btn{this, "Btn"};
    Widget<Node> m_Wheel{this, "Wheel"};

    void OutMaskClick();

    int m_MaskClickCount = 0;
    Tween m_Turning;
};

}  // namespace CUI::View
