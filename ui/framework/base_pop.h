#pragma once

#include "ui/controls/custom_button.h"
#include "ui/framework/base_forms.h"

namespace CUI::View {

class Mask2Common;

// A pop-up over the dimmed screen. Its button "CloseBtn" and a tap beside it close it.
class BasePop : public BaseForms {
public:
    BasePop();

    // Runs once, after the player closed it; set it when the form is open.
    Callback<> OnCloseCallback;

    void ReleaseSelf() override;

protected:
    bool isMask = true;   // dims the screen and catches touches beside it
    bool isClick = true;  // these touches close it
    float alpha = 1;      // of the dimming

    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    virtual void OnClickCloseBtn(CustomButton* btn);
    virtual void OnClickMask(CustomButton* btn) { OnClickCloseBtn(btn); }

    // Showing and hiding see to these. A pop-up holds one mask, however often it asks.
    void SetMask();
    void ResetMask();

    Widget<CustomButton> m_CloseBtn{this, "CloseBtn", kOptional};

private:
    template <class>
    friend struct eng::ClassMembers;

    void Drop();
    void FlyAway();

    Widget<Node> m_PopFrame{this, "PopFrame", kOptional};
    Tween m_Drop;
    Ref<Mask2Common> m_Mask2Common;
};

}  // namespace CUI::View
