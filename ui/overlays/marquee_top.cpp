#include "ui/overlays/marquee_top.h"

#include <algorithm>
#include <cmath>

ENG_CLASS(MarqueeTop, BasePop)

namespace CUI::View {

constexpr float kWay = 700;  // from the middle to where a text begins, and to where it ends
constexpr float kSeconds = 12;

void MarqueeTop::ShowInfo(const std::string& str, int pri) {
    const auto behind = std::find_if(m_MarqueeList.begin(), m_MarqueeList.end(),
                                     [&](const MarqueeMsg& other) { return other.priority < pri; });
    m_MarqueeList.insert(behind, {str, pri});
    if (!m_Tweener.Active()) ShowUI();
}

void MarqueeTop::ShowUI() {
    if (m_MarqueeList.empty()) return Show(false);
    m_Text->SetText(m_MarqueeList.front().msgInfo);
    m_MarqueeList.erase(m_MarqueeList.begin());

    // A long text begins and ends further out, so that all of it can be read at the same speed.
    const float outside = (m_Text->node->Parent()->Width() + m_Text->PreferredWidth()) / 2;
    const float way = std::max(kWay, outside);
    m_Outside = outside;
    m_Text->node->SetLocalPosition({way, 0, 0});
    m_Tweener = MoveXTo(m_Text->node, -way, kSeconds * way / kWay);
    m_Tweener.SetEase(Ease::Linear).OnDone(Bind<&MarqueeTop::ShowUI>(this));
}

// The strip is only there while something can be read on it.
void MarqueeTop::OnFrame() {
    constexpr float kFade = 60;
    const float left = m_Outside - std::abs(m_Text->node->LocalPosition().x);
    m_Bar->alpha = std::clamp(left / kFade + 1, 0.f, 1.f);
}

}  // namespace CUI::View
