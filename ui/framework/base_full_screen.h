#pragma once

#include "ui/framework/base_forms.h"

namespace CUI::View {

// A form that fills the screen. Its header bar comes from its row in UIFormsTableCfg.
class BaseFullScreen : public BaseForms {
public:
    BaseFullScreen();

    bool IsHideMainUI = true;  // the main screen gives way, too

protected:
    void OnDisplay() override;
    void OnHide() override;

    virtual void SetHeaderUI();

    // Seconds from its display to the event that says so, for forms that first come into place.
    virtual float ShowEventDelay() const { return 0; }
};

}  // namespace CUI::View
