// Tours against other servers and on bad lines.
#include <fstream>

#include "core/data_access.h"
#include "core/texts.h"
#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/text/text.h"
#include "engine/ui/selectable.h"
#include "game/battle/fight_model.h"
#include "tours/sight.h"
#include "tours/tour.h"
#include "ui/controls/custom_button.h"

namespace tours {

ServerWay ServerWay::Read(const std::string& name) {
    constexpr double kSlow = 1.5, kSoon = 0.3;  // seconds
    static const std::map<std::string, ServerWay> ways{
        {"order", {.manners{.pushesLast = true}}},
        {"order-late", {.manners{.pushesLast = true, .pushDelay = kSoon}}},
        {"order-login", {.manners{.pushesLast = true, .greetsLate = true}}},
        {"slow", {.manners{.delay = kSlow}}},
        {"impatient", {.manners{.delay = kSlow}, .isImpatient = true}},
        {"loss", {.endsLine = true, .waits = true}},
        {"loss-now", {.endsLine = true}},
        {"forget", {.endsLine = true, .waits = true, .forgets = true}},
    };
    const size_t colon = name.find(':');  // "slow:0.4"
    const auto found = ways.find(name.substr(0, colon));
    if (found == ways.end()) throw eng::Error("there is no way " + name);
    ServerWay way = found->second;
    way.name = found->first;
    if (colon != std::string::npos) way.manners.delay = ParseNumber<double>(name.substr(colon + 1)).value_or(kSlow);
    return way;
}

void Tour::Take(const ServerWay& way) {
    m_Way = way;
    Server().manners = way.manners;
}

Tour& Tour::NotOn(std::initializer_list<std::string_view> ways, const std::string&) {
    if (std::ranges::count(ways, m_Way.name)) Leave();
    return *this;
}

void Tour::EndLine() {
    if (!m_Way.endsLine || !Me().IsConnected() || !Me().playing) return;
    if (m_Way.forgets) Me().playing = false;
    Server().Disconnect();
    if (!m_Way.waits || DataAccess::fightModel->IsFightingStatus) return;  // a battle is played to its end first
    if (!Run(kPatience, [this] { return Me().IsConnected() && Me().playing; }))
        Complain("the client doesn't come back");
    Rest();
}

// A button that rests after a click must not ask for the same thing twice; others may.
void Tour::TapAgain(const Target& target, size_t received) {
    if (!m_Way.isImpatient) return;
    Run(0.7, [] { return false; });
    const eng::Node* node = CanTap(target) ? Reach(target) : nullptr;
    if (!node) return;
    const auto* button = node->InParents<CustomButton>();
    const bool rests = button && button->ClickInterval > 0;
    Touch(target);
    Rest();
    std::set<std::string> requests;
    for (; rests && received < Server().received.size(); ++received) {
        const google::protobuf::Message& request = *Server().received[received];
        const std::string text = NameOf(request.GetDescriptor()) + " " + request.ShortDebugString();
        if (!requests.insert(text).second) Complain("asks twice: " + text);
    }
}

void Tour::WriteSight(const std::string& stop) const {
    if (m_SightFile.empty()) return;
    std::multiset<std::string> lines;
    for (const std::string& form : sight::ShownForms())
        lines.insert("form " + form);
    for (const eng::Selectable* control : sight::AllShown<eng::Selectable>())
        lines.insert("control " + control->node->Path() + (control->IsInteractable() ? "" : " (off)"));
    for (const eng::TextBase* text : sight::AllShown<eng::TextBase>())
        lines.insert("text " + text->node->Path() + ": " + sight::PlainText(*text));
    std::ofstream file(m_SightFile, std::ios::app);
    file << "== " << stop << '\n';
    for (const std::string& line : lines)
        file << line << '\n';
}

}  // namespace tours
