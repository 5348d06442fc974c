// What links in texts do. Their value is a list of pairs, of which the first one names the action:
// "Module=GameBeginUI|id=888888".
#pragma once

#include <string>

enum class LinkFrom { Player, System };  // who wrote the text

struct AnalyticLinkHref {
    // Web addresses open only from the system's own texts. What is unknown or incomplete does nothing.
    static void Analytic(const std::string& value, LinkFrom from = LinkFrom::Player);
};
