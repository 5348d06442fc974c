/*
 * Shows the score of one hit as a sign and a number that rise from the place of the hit and fade
 * away. SetData fills it in and FloatFrom starts the motion.
 */
#include "game/bar/whac_a_mole/hit_score_text_item.h"

#include "engine/ui/group.h"
#include "game/bar/mini_game_model.h"
#include "game/bar/whac_a_mole/mole_item.h"
#include "res/sprites/sprite_tool.h"
#include "ui/effects/atween.h"

ENG_CLASS(HitScoreTextItem, eng::Component)

namespace CUI::View {

void HitScoreTextItem::SetData(int num) {
    SpriteTool::SetSprite(MoleItem::kAtlas, num < 0 ? "Mole_ScoreMinus" : "Mole_ScoreAdd", m_AddOrSubImg.Get());
    // Zero counts as a gain here, as it does for the sign's sprite.
    m_NumTMP->SetText(MiniGameModel::NumToTMPStr(std::to_string(num), num >= 0));
}

void HitScoreTextItem::FloatFrom(Vec3 inWorld) {
    constexpr float kStaySeconds = 1, kFadeSeconds = 0.4f, kRise = 40;
    // Tweens left from an earlier hit would go on moving and fading the same node.
    KillTweens(node);
    node->SetPosition(inWorld);
    node->GetOrAdd<Group>()->alpha = 1;
    // The text stays opaque for 1 s and fades over 0.4 s, while the rise takes the full 1.4 s.
    Atween::ToAlpha(node, 0, kFadeSeconds).SetEase(Ease::Linear).SetDelay(kStaySeconds);
    Atween::RltToPosition(node, {0, kRise, 0}, kStaySeconds + kFadeSeconds).SetEase(Ease::QuadIn);
}

}  // namespace CUI::View
