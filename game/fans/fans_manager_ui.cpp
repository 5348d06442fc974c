/*
 * Runs a full screen whose tabs switch between three pages. A chosen toggle ends in OnTabSelected,
 * which hides every page and enables one; AskServer then passes the request on to whichever page
 * is active. The backdrop is opened on display and hidden again with the screen.
 */
#include "game/fans/fans_manager_ui.h"

#include "core/tool_kit.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/framework/ui_utils.h"

ENG_CLASS(FansManagerUI, BaseFullScreen)

namespace CUI::View {

void FansManagerUI::InitUI() {
    m_TabNav->E_OnNotifyToggleOn = Bind<&FansManagerUI::OnTabSelected>(this);
    m_TabNav->LabelNormalColor = UIUtils::tabNormalColor;
    m_TabNav->LabelSelectColor = UIUtils::tabSelectedColor;
    HidePages();
}

void FansManagerUI::OnDisplay() {
    constexpr int kCheerSound = 13;
    BaseFullScreen::OnDisplay();
    ToolKit::PlayUISound(kCheerSound);
    BackgroudUI::Instance()->OpenBackgroupUI("112029");
}

void FansManagerUI::AskServer() {
    // The profile page has no request here, so nothing is sent while it is the active one.
    if (m_Club->node->ActiveSelf()) m_Club->AskServer();
    if (m_Causes->node->ActiveSelf()) m_Causes->AskServer();
}

void FansManagerUI::OnHide() {
    BaseFullScreen::OnHide();
    BackgroudUI::Instance()->Show(false);
}

void FansManagerUI::SetTabOn(int tabId) {
    m_TabNav->SetToggleOn(tabId - 1);
}

void FansManagerUI::OnTabSelected(CustomToggle* toggle) {
    HidePages();
    if (toggle->ToggleId() == 0) return m_Profile->Enable();
    // AskServer goes by which page is active, so the page must be enabled before the server is
    // asked.
    toggle->ToggleId() == 1 ? m_Club->Enable() : m_Causes->Enable();
    AskAgain();
}

void FansManagerUI::HidePages() {
    m_Profile->Disable();
    m_Club->Disable();
    m_Causes->Disable();
}

}  // namespace CUI::View
