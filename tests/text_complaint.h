#pragma once

#include <string>

#include "engine/text/text.h"

// What is wrong with a text as it is shown; empty when nothing is.
inline std::string TextComplaint(const eng::TextBase& text) {
    constexpr float kSmallest = 14;  // that can be read
    if (text.GetText().empty()) return "";
    if (!text.Fits()) return "has no room for " + text.GetText();
    const float part = text.wrap ? 1 : text.node->Width() / text.PreferredWidth();
    const bool isTiny = text.fit == eng::TextFit::Shrink && text.size * part < kSmallest;
    return isTiny ? "shows " + text.GetText() + " too small" : "";
}
