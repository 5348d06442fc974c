/*
 * Declares the screen that owns the tab group and the three pages. They are all widgets of its own
 * tree, so changing tabs only turns nodes on and off.
 */
#pragma once

#include "engine/scene/widget.h"
#include "game/fans/fans_manager_bai_ke_ui.h"
#include "game/fans/fans_manager_operation_ui.h"
#include "game/fans/fans_manager_public_benefit.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

// The hall of the fans, with three pages: profile, club and good causes.
class FansManagerUI final : public BaseFullScreen {
public:
    // Tab 1 is the profile, 2 the club and 3 the causes, while the toggles beneath count from 0.
    void SetTabOn(int tabId) override;  // from 1

private:
    Widget<CustomToggleGroup> m_TabNav{this, "TabNav"};
    Widget<FansManagerBaiKeUI> m_Profile{this, "fansManagerBaiKeUI"};
    Widget<FansManagerOperationUI> m_Club{this, "fansManagerOperationUI"};
    Widget<FansManagerPublicBenefit> m_Causes{this, "fansManagerPublicBenefit"};

    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;
    void OnHide() override;

    void OnTabSelected(CustomToggle* toggle);
    void HidePages();
};

}  // namespace CUI::View
