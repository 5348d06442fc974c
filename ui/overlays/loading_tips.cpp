/*
 * Shows a turning wheel over a mask and counts the clicks on it. Showing and hiding both reset the
 * count.
 */
#include "ui/overlays/loading_tips.h"

ENG_CLASS(LoadingTips, eng::Component)

namespace CUI::View {

constexpr int kMostClicks = 4;
constexpr float kTurnSeconds = 1.2f;

void LoadingTips::OnCreate() {
    m_Btn->onClickCustom = Bind<&LoadingTips::OutMaskClick>(this);
}

void LoadingTips::ShowLoadingTips() {
    // It may be shown while already turning; the old turn is ended so that two don't drive the
    // wheel.
    m_Turning.Kill();
    m_Wheel->SetLocalAngles({});
    m_Turning = TurnTo(m_Wheel, {0, 0, -360}, kTurnSeconds).SetEase(Ease::Linear).SetRepeat(kForever);
    node->SetActive(true);
    m_MaskClickCount = 0;
}

void LoadingTips::HideLoadingTips() {
    m_Turning.Kill();
    node->SetActive(false);
    m_MaskClickCount = 0;
}

void LoadingTips::OutMaskClick() {
    // The count is raised first, so the fifth click hides it: 5 > 4.
    if (++m_MaskClickCount > kMostClicks) HideLoadingTips();
}

}  // namespace CUI::View
