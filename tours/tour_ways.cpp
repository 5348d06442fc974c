// Tours against other servers and on bad lines.
#include <fstream>
#include <ranges>

#include "core/data_access.h"
#include "core/texts.h"
#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/input/input.h"
#include "engine/text/text.h"
#include "engine/ui/selectable.h"
#include "game/battle/fight_model.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "tours/sight.h"
#include "tours/tour.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_const.h"
#include "ui/overlays/question_pop.h"

using namespace Velmark;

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
        {"lost-answer", {.loses = server::Loss::Answer}},
        {"lost-request", {.loses = server::Loss::Request}},
    };
    const size_t colon = name.find(':');  // "slow:0.4", "lost-answer:5"
    const auto found = ways.find(name.substr(0, colon));
    if (found == ways.end()) throw eng::Error("there is no way " + name);
    ServerWay way = found->second;
    way.name = found->first;
    if (colon == std::string::npos) return way;
    const std::string number = name.substr(colon + 1);
    way.manners.delay = way.loses != server::Loss::None ? 0 : ParseNumber<double>(number).value_or(kSlow);
    way.losingTap = ParseNumber<int>(number).value_or(way.losingTap);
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
    m_Game->Settle();  // the client notices, or what it asks next would be lost
    m_IsAway = true;
    if (!m_Way.waits) return;
    AwaitReturn();
    Rest();
}

// A battle is played to its end first.
void Tour::AwaitReturn() {
    const auto isBack = [this] {
        return (Me().IsConnected() && Me().playing) || DataAccess::fightModel->IsFightingStatus;
    };
    if (std::exchange(m_IsAway, false) && !Run(kPatience, isBack)) Complain("the client doesn't come back");
}

// What the server has said by now.
void Tour::Hear() {
    Run(Server().manners.delay + Server().manners.pushDelay, [] { return false; });
}

Tour& Tour::AwaitAnswers() {
    if (m_Way.name.empty()) return *this;  // they are there
    Step("expect the server's answers");
    AwaitReturn();
    Hear();
    Run(kPatience, [] { return !NetManager::Instance->Owes(0, NetManager::Instance->SentCount()); });
    return *this;
}

// Whether she has chosen her role again without having signed out.
static bool HasBegunAnew(const server::GameServer& server) {
    int choices = 0;
    for (const auto& request : server.received | std::views::reverse) {
        if (request->GetDescriptor() == CS_LOGOUT::descriptor()) break;
        choices += request->GetDescriptor() == CS_SELECT_PLAYER::descriptor();
    }
    return choices > 1;
}

// A server may forget who was playing, and does when she has missed something. All that was open is gone then, and the
// tour is over once the main screen is there as after any login.
void Tour::GoHomeWhenForgotten() {
    if (m_Way.name.empty() || m_IsAtHome || !HasBegunAnew(Server())) return;
    m_IsAtHome = true;
    m_Way.endsLine = false;
    m_Way.loses = server::Loss::None;
    eng::Input::FeedTouch(0, m_Finger, eng::TouchPhase::Cancelled);
    BackTo(UIConst::MainUI).Stop("Home");
    Leave();
}

// What the next tap asks for, or its answer, may get lost with the line. Who logs in is told, and taps again.
void Tour::RiskLine() {
    if (m_Way.loses == server::Loss::None || !Me().playing || ++m_Taps % m_Way.losingTap != 0) return;
    Server().losesNext = m_Way.loses;
    m_IsAway = true;
}

bool Tour::PressAgain(const eng::Ref<eng::Node>& node) {
    if (!node || !sight::IsShown(node.Get()) || !sight::Obstacle(node.Get()).empty()) return false;
    Press(sight::PixelOf(node.Get()));
    Lift();
    return true;
}

// What was asked since `received` must not be asked for by what she does again.
void Tour::ExpectNoRepeat(size_t received, const std::function<void()>& again) {
    const auto textOf = [this](size_t index) {
        const google::protobuf::Message& request = *Server().received[index];
        return NameOf(request.GetDescriptor()) + " " + request.ShortDebugString();
    };
    std::set<std::string> asked;
    for (; received < Server().received.size(); ++received)
        asked.insert(textOf(received));
    again();
    for (; received < Server().received.size(); ++received) {
        if (asked.contains(textOf(received))) Complain("asks twice: " + textOf(received));
    }
    Rest();
}

// A button that rests after a click must not ask for the same thing twice. Others may, and are tapped once.
void Tour::TapAgain(const eng::Ref<eng::Node>& tapped, size_t received) {
    const auto* button = tapped ? tapped->InParents<CustomButton>() : nullptr;
    if (!m_Way.isImpatient || !button || !button->ClickInterval || received == Server().received.size()) return;
    constexpr double kPause = 0.7;  // seconds
    Run(kPause, [] { return false; });
    ExpectNoRepeat(received, [&] { PressAgain(tapped); });
}

static bool Confirms(const eng::Node* node) {
    const auto* button = node->InParents<CustomButton>();
    return button && button->node->name == "ConfirmBtn" && button->node->InParents<QuestionPop>();
}

// The button that says yes to the question that is shown; none without one.
static eng::Node* ShownYes() {
    const auto buttons = sight::AllShown<CustomButton>();
    const auto yes = std::ranges::find_if(buttons, Confirms, &CustomButton::node);
    return yes == buttons.end() ? nullptr : (*yes)->node;
}

eng::Ref<eng::Node> Tour::AskerOf(const eng::Node* answer) const {
    return Confirms(answer) ? m_Asker : nullptr;
}

// After each tap. An answer may lead to the next question.
void Tour::NoteAsker(const eng::Ref<eng::Node>& tapped) {
    if (!m_Asker) m_Asker = tapped;
    if (!ShownYes()) m_Asker = nullptr;
}

// Who sees nothing happen taps what led to the question once more, and confirms again.
void Tour::ConfirmAgain(const eng::Ref<eng::Node>& asker, size_t received) {
    constexpr int kMostQuestions = 3;
    constexpr double kPause = 0.3;  // seconds
    if (!m_Way.isImpatient || received == Server().received.size()) return;
    Run(kPause, [] { return false; });
    ExpectNoRepeat(received, [&] {
        if (!PressAgain(asker)) return;
        for (int i = 0; i < kMostQuestions; ++i) {
            Rest();
            PressAgain(ShownYes());
        }
    });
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
