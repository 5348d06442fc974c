/*
 * Draws one grade's cup, marked as passed, current or next in relation to the player's grade, with
 * an optional effect. SetData can be called again for another grade; Arrive only plays the
 * entrance.
 */
#include "game/grade/grade_cup_item.h"

#include "core/tool_kit.h"
#include "res/sprites/sprite_tool.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_nodes_manager.h"

ENG_CLASS(GradeCupItem, UIBaseBehaviour)

namespace CUI::View {

void GradeCupItem::SetData(const Velmark::Core::Model::GradeCfg& gradeCfg, int grade) {
    const int id = gradeCfg.GradeID;
    m_Level->SetText(gradeCfg.Name);
    // For a player in grade 4, cups 1 to 3 show "Pass", 4 "Now" and 5 "Goal"; from 6 on the mark
    // is hidden.
    m_StageImg->node->SetActive(id - 1 <= grade);
    SpriteTool::SetGradeIcon(id < grade ? "Pass" : id == grade ? "Now" : "Goal", m_StageImg.Get());
    SpriteTool::SetSpriteByCfg(gradeCfg.GradeIcon, m_Cup.Get());
    SpriteTool::SetCommonSprite(gradeCfg.RankLabel, m_GradeBg.Get());

    // Comes before the return below, so a cup without an effect also loses the one of the cup
    // before it.
    ToolKit::RemoveAllChild(m_EffectPos.Get());
    const auto& offset = gradeCfg.CupEffectOffset;
    if (gradeCfg.CupEffect.empty() || !offset) return;
    const eng::Vec3 place{static_cast<float>(offset->A), static_cast<float>(offset->B), static_cast<float>(offset->C)};
    // An effect that is still loading ends with this holder when the item shows another cup.
    UIEffectManager::Instance().PlayEffect(gradeCfg.CupEffect, ToolKit::AddChildIn(m_EffectPos.Get()), place, 1,
                                           UINodesManager::kAboveScreens);
}

void GradeCupItem::Arrive(int step) {
    constexpr float kFirstScale = 0.6f, kSeconds = 0.24f, kSecondsApart = 0.05f;
    // Finishes a running entrance first, so the new one starts from the cup at its full size.
    m_Arrival.Complete();
    m_Arrival = ScaleTo(m_Cup->node, kFirstScale, kSeconds);
    // Each step waits 0.05 s longer, so step 3 starts after 0.15 s.
    m_Arrival.From().SetEase(Ease::BackOut).SetDelay(kSecondsApart * static_cast<float>(step));
}

}  // namespace CUI::View
