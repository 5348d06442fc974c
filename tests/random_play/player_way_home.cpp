// How the player gets back to the main screen, from wherever she is.
#include <regex>

#include "engine/text/text.h"
#include "tests/random_play/player.h"
#include "tours/sight.h"
#include "ui/framework/ui_const.h"

// What she would try before anything else: a higher number comes first.
static int Promise(const eng::Node* control) {
    static const std::regex s_Leaves("close|back|cancel|skip|exit|quit", std::regex::icase);
    static const std::regex s_GoesOn("confirm|ok|next|resume|mask|send|ans|click", std::regex::icase);
    static const std::regex s_SaysSo("关闭|返回|取消|跳过|离开|退出|放弃|确定|知道了|继续");
    constexpr int kLeaves = 6, kGoesOn = 3;
    if (std::regex_search(control->name, s_Leaves)) return kLeaves;
    for (const eng::TextBase* text : control->Below<eng::TextBase>()) {
        if (std::regex_search(sight::PlainText(*text), s_SaysSo)) return kLeaves;
    }
    return std::regex_search(control->name, s_GoesOn) ? kGoesOn : 0;
}

// The main screen counts only when it takes taps.
bool Player::IsHome() const {
    const std::string front = m_Game.tour.FrontForm();
    if (front == UIConst::GameBeginUI) return true;
    return front == UIConst::MainUI && !ControlsInReach().empty();
}

void Player::GoHome() {
    constexpr int kMostTaps = 400;
    constexpr double kMostSeconds = 900;
    constexpr int kBeside = 5;  // one tap in so many goes beside all buttons, which closes some pop-ups
    m_Game.Say("she wants to go home");
    m_Game.SilenceServer(0);
    std::map<std::string, int> tries;
    const double begun = m_Game.Seconds();
    for (int taps = 0; !m_Game.HasFailed() && !IsHome(); ++taps) {
        if (taps == kMostTaps || m_Game.Seconds() > begun + kMostSeconds)
            return m_Game.Fail("no way leads home:" + m_Game.tour.Whereabouts());
        const eng::Node* way = m_Game.Chance(kBeside) ? nullptr : WayOut(tries);
        way ? Tap(way->Path(), sight::PixelOf(way)) : Tap("", AnyPlace());
        m_Game.Run(PlayedGame::kFramesPerSecond);
    }
}

// What hasn't helped a few times makes room for others.
const eng::Node* Player::WayOut(std::map<std::string, int>& tries) const {
    const std::string screen = m_Game.tour.FrontForm() + " ";
    const eng::Node* best = nullptr;
    int most = 0;
    for (const eng::Node* control : ControlsInReach()) {
        const int promise = Promise(control) - tries[screen + control->Path()];
        if (best && promise <= most) continue;
        best = control;
        most = promise;
    }
    if (best) ++tries[screen + best->Path()];
    return best;
}
