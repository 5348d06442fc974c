#pragma once

#include "ui/controls/custom_button.h"
#include "ui/framework/sub_base_forms.h"

namespace CUI::View {

// Dims the screen behind a pop-up and keeps touches from it. Of several only the topmost is seen.
class Mask2Common final : public SubBaseForms {
public:
    // A free one, or else a new one below that node; none when it can't be made.
    static Mask2Common* GetMask(Node* parent);

    void SetMask(bool isClick, float alpha, Callback<CustomButton*> onClickMask);
    void HideMask();

    bool IsTop() const { return m_IsTop; }

protected:
    void Hide() override;

private:
    void SetIsTop(bool top);

    float m_Alpha = 1;
    bool m_IsTop = false;
};

}  // namespace CUI::View
