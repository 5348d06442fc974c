/*
 * Plays an effect where the hammer strikes, then leaves the hit to the base form. At most five
 * effects are ordered; from then on the oldest is moved to the new place and switched on again.
 */
#include "game/bar/whac_a_mole/whac_a_mole_tower_ui.h"

#include "core/log.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_nodes_manager.h"

ENG_CLASS(WhacAMoleTowerUI, WhacAMoleUI)

namespace CUI::View {

void WhacAMoleTowerUI::WhacAMole(const GEvent& event) {
    Log::Info("play effect");
    PlayHitEffect(m_HammerItem->hammerFrame->LocalPosition());
    WhacAMoleUI::WhacAMole(event);
}

void WhacAMoleTowerUI::PlayHitEffect(Vec3 place) {
    constexpr int kMostEffects = 5;
    if (m_EffectsOrdered < kMostEffects) {
        // Counted when ordered and not when loaded, or quick hits during loading would order more
        // than five.
        ++m_EffectsOrdered;
        return UIEffectManager::Instance().PlayEffect(
            "ui_qingxuguanli_zadan_01", m_EffectNode.Get(), place, 1, UINodesManager::kAbovePops,
            {this, [this](Node* made) { m_HitEffectQueue.emplace_back(made); }});
    }
    // All five may still be loading; this hit then goes without.
    if (m_HitEffectQueue.empty()) return;
    // The oldest goes to the back: a, b, c becomes b, c, a, and a is used again.
    std::ranges::rotate(m_HitEffectQueue, m_HitEffectQueue.begin() + 1);
    const Ref<Node>& effect = m_HitEffectQueue.back();
    if (!effect) return;
    effect->SetActive(false);
    effect->SetLocalPosition(place);
    effect->SetActive(true);
}

}  // namespace CUI::View
