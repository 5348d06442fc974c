#include "tests/random_play/curiosity.h"

#include <algorithm>
#include <cctype>
#include <ranges>
#include <regex>

#include "engine/base/random.h"
#include "engine/scene/node.h"
#include "engine/ui/input_field.h"
#include "tours/sight.h"
#include "ui/framework/base_pop.h"
#include "ui/framework/ui_manager.h"
#include "ui/reddot/ui_red_tip.h"

namespace {

// What a button says: the only text on it, if that is short.
std::string CaptionOf(const eng::Node* control) {
    constexpr size_t kLongest = 24;  // bytes
    std::string caption;
    if (control->Get<eng::InputField>()) return caption;
    for (const eng::TextBase* text : control->Below<eng::TextBase>()) {
        const std::string words = sight::IsShown(text->node) ? sight::PlainText(*text) : "";
        if (words.empty()) continue;
        if (!caption.empty() || words.size() > kLongest) return "";
        caption = words;
    }
    return caption;
}

// Rows of a list are of one kind. A button that says something else, or has a red dot, is another.
std::string KindOf(const eng::Node* control) {
    std::string kind = control->Path() + " " + CaptionOf(control);
    std::erase_if(kind, [](unsigned char letter) { return std::isdigit(letter); });
    const auto dots = control->Below<UI_RedTip>();
    return std::ranges::any_of(dots, &UI_RedTip::IsActive) ? kind + " !" : kind;
}

// The game leads its players with such words, and they follow.
bool LeadsOn(const std::string& kind) {
    static const std::regex s_SaysSo("前往|领取|挑战|开始|完成|继续|下一");
    return std::regex_search(kind, s_SaysSo);
}

}  // namespace

// What a pop-up asks or offers depends on what has opened it.
Curiosity::Place& Curiosity::PlaceOf(const std::string& form) {
    if (!dynamic_cast<CUI::View::BasePop*>(UIManager::Instance().GetUIIfExist(form))) {
        m_Reasons.clear();
        return m_Places.try_emplace(form, form).first->second;
    }
    const std::string& reason = m_Reasons.try_emplace(form, m_LastKind).first->second;
    return m_Places.try_emplace(form + " after " + reason, form).first->second;
}

void Curiosity::Learn(Place& here) {
    if (m_Here != &here && (!m_Here || m_Here->before != &here)) here.before = m_Here;
    if (m_Last) {
        m_Last->leadsTo = &here;
        m_Last->outcomes.insert(&here);
        if (m_Here->before != &here) m_Last->kind->outcomes.insert(here.form);
    }
    m_Last = nullptr;
    m_Here = &here;
}

// In taps that she would rather make for something new. What leads to ever other things stays interesting.
float Curiosity::Boredom(const Control& control) {
    constexpr float kKnown = 3, kKnownElsewhere = 1, kMostElsewhere = 6, kNewsWear = 0.2f, kLed = 0.3f;
    const auto taps = static_cast<float>(control.taps), elsewhere = static_cast<float>(control.kind->taps) - taps;
    if (control.isNews) return kNewsWear * taps;
    const float here = kKnown * taps / std::max(1.f, static_cast<float>(control.outcomes.size()));
    const float there = kKnownElsewhere * elsewhere / std::max(1.f, static_cast<float>(control.kind->outcomes.size()));
    return (here + std::min(there, kMostElsewhere)) * (control.kind->leadsOn ? kLed : 1);
}

// One that has been taken often leads to new things less surely than it promises.
float Curiosity::WayThrough(const Control& control) {
    constexpr float kWear = 0.1f;
    const float boredom = Boredom(control);
    if (!control.leadsTo) return boredom;
    return std::min(boredom, 1 + kWear * static_cast<float>(control.taps) + control.leadsTo->way);
}

// With each tap the ways are known a step further.
void Curiosity::Measure() {
    constexpr float kFar = 1000;
    for (Place& place : m_Places | std::views::values) {
        place.way = kFar;
        for (const Control& control : place.controls | std::views::values) {
            if (control.looksWithout == 0) place.way = std::min(place.way, WayThrough(control));
        }
    }
}

const Tappable* Curiosity::Choose(const std::string& form, const std::vector<Tappable>& things, eng::Random& random) {
    constexpr int kGone = 3;  // looks; some controls only move or are covered for a moment
    Place& here = PlaceOf(form);
    Learn(here);
    for (Control& control : here.controls | std::views::values)
        ++control.looksWithout;
    std::vector<std::string> kinds;
    for (const Tappable& thing : things) {
        const std::string& kind = kinds.emplace_back(KindOf(thing.node));
        Control& control = here.controls[kind];
        control.kind = &m_Kinds[kind];
        control.kind->leadsOn = LeadsOn(kind);
        control.isNews |= control.looksWithout > kGone;
        control.looksWithout = 0;
    }
    Measure();

    const Tappable* chosen = nullptr;
    float least = 0;
    for (size_t i = 0; i < things.size(); ++i) {
        Control& control = here.controls[kinds[i]];
        const float rank = random.Range(0.f, 1.f) + WayThrough(control);
        if (chosen && rank >= least) continue;
        chosen = &things[i];
        least = rank;
        m_Last = &control;
        m_LastKind = kinds[i];
    }
    if (!m_Last) return nullptr;
    ++m_Last->taps;
    ++m_Last->kind->taps;
    m_Last->isNews = false;
    return chosen;
}
