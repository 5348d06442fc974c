/*
 * Writes a score at once, or lets it count up or down from the previous one if the same player is
 * still shown and the text is visible.
 */
#include "game/faction_show/counting_score.h"

#include <cmath>
#include <utility>

#include "engine/base/format.h"
#include "engine/scene/node.h"

namespace CUI::View {

// The running count keeps pattern as a bare pointer, so the string must outlive it, as a literal
// does.
void CountingScore::Show(eng::Text* text, uint64_t playerId, int64_t score, const char* pattern) {
    constexpr float kSeconds = 0.4f, kSwollen = 1.15f;
    const bool isSamePlayer = std::exchange(m_PlayerId, playerId) == playerId;
    // Both values are stored before the early return below, so the next call compares with this
    // score even if nothing was animated.
    const int64_t before = std::exchange(m_Score, score);
    m_Count.Kill();
    m_Swell.Complete();
    // wayLeft runs from 1 to 0. From 100 to 150 it writes 100 at 1, 125 at 0.5 and exactly 150 at
    // 0.
    const auto write = [=](float wayLeft) {
        text->SetText(eng::Format(pattern, score - std::llround(static_cast<double>(score - before) * wayLeft)));
    };
    if (!isSamePlayer || score == before || !text->ActiveAndEnabled()) return write(0);

    m_Count = eng::TweenFloat(1, 0, kSeconds, {text, write});
    m_Swell = eng::Sequence()
                  .Append(eng::ScaleTo(text->node, kSwollen, kSeconds / 2))
                  .Append(eng::ScaleTo(text->node, 1.f, kSeconds / 2));
}

void CountingScore::Clear(eng::Text* text) {
    m_PlayerId = 0;
    m_Count.Kill();
    m_Swell.Complete();
    text->SetText("");
}

}  // namespace CUI::View
