// A participant's score in a text. When it changes before the player's eyes, it counts there and swells meanwhile.
#pragma once

#include <cstdint>

#include "engine/anim/tween.h"
#include "engine/text/text.h"

namespace CUI::View {

class CountingScore {
public:
    void Show(eng::Text* text, uint64_t playerId, int64_t score, const char* pattern = "{0}");
    void Clear(eng::Text* text);  // the next score is simply there

private:
    uint64_t m_PlayerId = 0;
    int64_t m_Score = 0;
    eng::Tween m_Count, m_Swell;
};

}  // namespace CUI::View
