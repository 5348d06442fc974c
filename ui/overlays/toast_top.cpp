#include "ui/overlays/toast_top.h"

#include <algorithm>
#include <array>

#include "engine/loop/calls.h"
#include "engine/ui/group.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(ToastItem, eng::Component)
ENG_CLASS(ToastTop, eng::Component)

namespace CUI::View {

constexpr float kRise = 100;
constexpr float kRiseSeconds = 0.2f;
constexpr float kFadeSeconds = 0.15f;

constexpr float kHeight = -180;            // the first comes to rest below the title of the smallest pop-up
constexpr float kHeightBelowForms = -440;  // that are to be read at the same time

constexpr float kWidestText = 800;
constexpr Vec2 kTextMargin{32, 14};

void ToastItem::ShowInfo(const std::string& desc, float duration) {
    IsDuration = true;
    node->SetActive(true);
    m_Text->SetText(desc);
    FitText();
    m_Rise = MoveBy(node, {0, kRise, 0}, kRiseSeconds).SetEase(Ease::QuadInOut);
    After(duration, Bind<&ToastItem::ToAlpha>(this));
}

// The text fills the item, which is as wide as one line needs, or else as high as several do.
void ToastItem::FitText() {
    node->SetWidth(std::min(m_Text->PreferredWidth(), kWidestText) + 2 * kTextMargin.x);
    node->SetHeight(m_Text->PreferredHeight() + 2 * kTextMargin.y);
}

void ToastItem::ToAlpha() {
    FadeTo(node->Get<Group>(), 0, kFadeSeconds).SetEase(Ease::Linear).OnDone(Bind<&ToastItem::ResetUI>(this));
}

void ToastItem::ResetUI() {
    m_Rise.Kill();  // a very short message still rises
    node->SetLocalPosition(m_Rest);
    node->SetActive(false);
    node->Get<Group>()->alpha = 1;
    IsDuration = false;
}

void ToastTop::Place() {
    if (!s_Instance) return;
    const bool isBelow = std::ranges::any_of(std::array{"RewardsUI", "AlertTop", "AlertWithNeverTipToggleTop"},
                                             [](const char* form) { return UIManager::Instance().IsUIShow(form); });
    s_Instance->m_Items->SetAnchoredPosition({0, isBelow ? kHeightBelowForms : kHeight});
    s_Instance->node->ToLast();
}

void ToastTop::ShowInfo(const std::string& desc, float duration) {
    Place();
    for (size_t i = 0; i < m_ItemList.Size(); ++i) {
        ToastItem* item = m_ItemList[i];
        if (item->IsDuration) continue;
        item->ShowInfo(desc, duration);
        item->node->ToLast();
        return;
    }
}

}  // namespace CUI::View
