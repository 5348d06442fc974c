// Whac-a-mole in the tower: eggs that crack, no combo to see, and as many restarts as the player likes.
#pragma once

#include "game/bar/whac_a_mole/whac_a_mole_ui.h"

namespace CUI::View {

class WhacAMoleTowerUI final : public WhacAMoleUI {
    Widget<Text> m_ScoreText{this, "scoreText"};
    Widget<Node> m_EffectNode{this, "effectNode"};

    bool CountsRestarts() const override { return false; }
    void InitHammerItemSound() override {}
    void PlayMoleAppearSound() override {}
    void WhacAMole(const GEvent& event) override;
    void ComboUpdate(const GEvent&) override {}
    void ScoreTMPUpdate(const std::string& score) override { m_ScoreText->SetText(score); }

    void PlayHitEffect(Vec3 place);

    std::deque<Ref<Node>> m_HitEffectQueue;  // the oldest first
    int m_EffectsOrdered = 0;                // with those that are still loading
};

}  // namespace CUI::View
