/*
 * Shows a change of the player's power as a number that counts up or down. OpenUI hands the values
 * over and SetUI draws the start; then the clip drives it through OnPlayEnd, whose step 1 starts
 * Count. When the count is done, Shrink folds the background away and ReleaseSelf closes the
 * pop-up and runs the callback.
 */
#include "game/account/pow_grow_ui.h"

#include <cstdlib>

#include "core/data_access.h"
#include "core/tool_kit.h"
#include "engine/anim/clip_player.h"
#include "engine/base/format.h"
#include "game/account/player_info_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(PowGrowUI, BasePop, METHOD(OnPlayEnd))

namespace CUI::View {

constexpr int kRiseSound = 37;
constexpr Color kRiseEdge = Color::FromBytes(0x48, 0x6C, 0x98);
constexpr Color kFallEdge = Color::FromBytes(0x8B, 0x08, 0x6B);

constexpr int64_t kSteps = 25;
constexpr float kStepSeconds = 0.02f;
constexpr float kStaySeconds = 0.5f;
constexpr float kShrinkSeconds = 0.2f;

void PowGrowUI::OpenUI(int32_t oldval, int32_t grow, const Callback<>& callback) {
    // Told once: the next growth may leave the power as it is, and then the server sends none.
    DataAccess::playerInfoModel->LastPowVal = DataAccess::playerInfoModel->NewPowVal;
    if (grow == 0 || IsPlaying()) return;
    auto* form = UIManager::Instance().OpenUI<PowGrowUI>();
    if (!form) return;
    s_Playing = form;
    form->m_OldVal = oldval;
    form->m_Grow = grow;
    form->m_Callback = callback;
    form->SetUI();
}

void PowGrowUI::SetUI() {
    const bool rises = m_Grow > 0;
    SpriteTool::SetCommonSprite(rises ? "Powerup" : "PowerDown", m_Sign.Get());
    m_PowVal->SetText(std::to_string(m_OldVal));
    // Shown without a minus; the sign's picture and the colour tell the direction.
    m_GrowPowVal->SetText(Format(rises ? "<color=#74FCF4>{}</color>" : "<color=#FF6D93>{}</color>", std::abs(m_Grow)));
    m_GrowPowVal->node->GetOrAdd<Outline>()->SetColor(rises ? kRiseEdge : kFallEdge);
    if (rises) ToolKit::PlayUISound(kRiseSound);
}

void PowGrowUI::OnPlayEnd(int32_t step) {
    if (step == 1) {
        // Ends a count that is still running, or two would write the same text.
        Stop(m_Counting);
        m_Counting = Start(Count());
    } else if (step == 2) {
        ReleaseSelf();
    }
}

// In equal steps; what they leave over comes last.
Routine PowGrowUI::Count() {
    const int64_t steps = std::min(std::abs(m_Grow), kSteps);
    // Rounds toward zero, for falls too. A growth of 60 makes 25 steps of 2, and the extra round
    // adds the remaining 10; a fall of 7 makes 7 steps of -1 and a last one of 0.
    const int64_t step = m_Grow / steps;
    int64_t value = m_OldVal;
    for (int64_t i = 0; i <= steps; ++i) {
        co_await Seconds(kStepSeconds);
        value += i < steps ? step : m_Grow - step * steps;
        m_PowVal->SetText(std::to_string(value));
    }
    Shrink();
}

void PowGrowUI::Shrink() {
    // A clip still running could call step 2 and cut the shrinking short.
    node->Get<ClipPlayer>()->Stop();
    SizeTo(m_PowBg, {m_PowBg->Width(), 0}, kShrinkSeconds)
        .SetDelay(kStaySeconds)
        .OnDone(Bind<&PowGrowUI::ReleaseSelf>(this));
}

void PowGrowUI::ReleaseSelf() {
    // Taken out before the release, so a second ReleaseSelf finds it empty and the caller is told
    // once.
    const Callback<> ended = std::exchange(m_Callback, {});
    BasePop::ReleaseSelf();
    ended();
}

}  // namespace CUI::View
