/*
 * Puts up the badge of a grade, plays the effect for its quality and keeps the pop-up locked
 * meanwhile. The effect's callback or the timer unlocks it, whichever comes first.
 */
#include "game/fans/fans_add_show_big_grade_pop.h"

#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "res/sprites/sprite_tool.h"
#include "ui/effects/ui_effect_manager.h"

ENG_CLASS(FansAddShowBigGradePop, BaseEventPop)

namespace CUI::View {

void FansAddShowBigGradePop::SetData(int grade) {
    constexpr int kEffectOrder = 12200;
    constexpr float kLongestLock = 1;  // seconds; an effect that can't be loaded never calls back
    // Locked before the effect is asked for: if the callback came at once, locking afterwards
    // would undo it until the timer ran out.
    UILock = true;
    SpriteTool::SetFansGradeIcon(Format("AgentGrade{0}_1", grade), m_ImgGrade.Get());
    UIEffectManager::Instance().PlayEffect(UIEffectManager::GetQualityEffect(grade), m_EffectNode.Get(), {}, 1,
                                           kEffectOrder, {this, [this](Node*) { UILock = false; }});
    ToolKit::DelayCall(kLongestLock, Callback<>(this, [this] { UILock = false; }));
}

}  // namespace CUI::View
