// How a tour waits, looks and reports.
#include "tours/tour.h"

#include <cmath>
#include <cstdio>
#include <cstring>

#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/base/random.h"
#include "engine/gfx/camera.h"
#include "engine/gfx/texture.h"
#include "engine/host/files.h"
#include "engine/text/text.h"
#include "engine/ui/selectable.h"
#include "tours/sight.h"
#include "tours/whole_game.h"

namespace tours {

namespace {
struct TourIsLeft {};
}  // namespace

std::map<std::string, void (*)(Tour&)>& AllTours() {
    static std::map<std::string, void (*)(Tour&)> all;
    return all;
}

std::set<std::string>& Unopened() {
    static std::set<std::string> forms;
    return forms;
}

Register::Register(const std::string& file, const std::string& name, void (*steps)(Tour&)) {
    const size_t from = file.rfind("tours/") + std::strlen("tours/");
    const std::string fullName = file.substr(from, file.find('/', from) - from) + "." + name;
    if (!AllTours().emplace(fullName, steps).second) throw eng::Error("there are two tours " + fullName);
}

Register::Register(std::initializer_list<const char*> forms) {
    Unopened().insert(forms.begin(), forms.end());
}

template <class Texts>
static std::string Listed(const Texts& texts, const char* between) {
    std::string list;
    for (const std::string& text : texts)
        list += (list.empty() ? "" : between) + text;
    return list;
}

Tour::Tour(int width, int height, std::string pictureFolder) : m_PictureFolder(std::move(pictureFolder)) {
    eng::Random::Shared().Seed(1);
    m_Game = std::make_unique<WholeGame>(width, height);
}

Tour::~Tour() = default;

std::vector<std::string> Tour::Play(void (*steps)(Tour&)) {
    try {
        steps(*this);
        Step("end");
        TellLongestFrame("the end");
        for (const std::string& text : m_ExpectedErrors)
            Complain("no error line says: " + text);
    } catch (const TourIsLeft&) {
        ReadErrors();
    } catch (const server::Refusal& refusal) {
        Complain(eng::Format("the server refuses with {}", static_cast<int>(refusal.code)));
    } catch (const std::exception& error) {
        ReadErrors();
        Complain(error.what() + Whereabouts());
        if (m_Started) Save("Failure");
    }
    return m_Complaints;
}

std::string Tour::Whereabouts() const {
    constexpr ptrdiff_t kSteps = 8;
    if (!m_Started) return "";
    const std::vector<std::string> steps(m_Steps.end() - std::min(std::ssize(m_Steps), kSteps), m_Steps.end());
    std::set<std::string> controls, texts;
    for (const eng::Selectable* control : sight::AllShown<eng::Selectable>()) {
        if (sight::Obstacle(control->node).empty()) controls.insert(control->node->name);
    }
    for (const eng::TextBase* text : sight::AllShown<eng::TextBase>())
        texts.insert(sight::PlainText(*text));
    return eng::Format("\n    last steps: {}\n    forms: {}\n    to tap: {}\n    texts: {}", Listed(steps, "; "),
                       Listed(sight::ShownForms(), " "), Listed(controls, " "), Listed(texts, " | "));
}

void Tour::Leave() const {
    throw TourIsLeft();
}

void Tour::Complain(const std::string& text) {
    if (m_Told.insert(text).second) m_Complaints.push_back((m_Steps.empty() ? "" : m_Steps.back() + ": ") + text);
}

void Tour::ReadErrors() {
    for (const std::string& line : m_Game->TakeErrors()) {
        const auto expected = std::ranges::find_if(
            m_ExpectedErrors, [&](const std::string& text) { return line.find(text) != std::string::npos; });
        if (expected == m_ExpectedErrors.end()) {
            Complain("error line: " + line);
        } else {
            m_ExpectedErrors.erase(expected);
        }
    }
}

void Tour::Step(const std::string& what) {
    if (!m_Started) throw eng::Error("the tour hasn't begun before: " + what);
    m_Game->Settle();
    ReadErrors();
    m_Steps.push_back(what);
}

void Tour::Frame() {
    m_Game->Frame();
    ReadErrors();
    GoHomeWhenForgotten();
}

bool Tour::Run(double seconds, const std::function<bool()>& until) {
    for (long frames = std::lround(seconds * WholeGame::kFramesPerSecond); !until(); --frames) {
        if (frames <= 0) return false;
        Frame();
    }
    return true;
}

void Tour::Rest() {
    constexpr double kRest = 0.4;  // longer than forms and buttons move
    Run(kRest, [] { return false; });
}

Tour& Tour::Wait(double seconds) {
    Step(eng::Format("wait {} s", seconds));
    Run(seconds, [] { return false; });
    return *this;
}

Tour& Tour::Await(const std::string& what, const std::function<bool()>& condition, double seconds) {
    Step("expect " + what);
    if (!Run(seconds, condition)) throw eng::Error("it doesn't come");
    return *this;
}

Tour& Tour::Await(const Target& target, double seconds) {
    return Await(
        target.Describe(), [&] { return Shows(target); }, seconds);
}

Tour& Tour::Expect(const Target& target) {
    return Await(target, kPatience);
}

Tour& Tour::Expect(const Target& target, const std::string& text) {
    return Expect(target / Saying(text));
}

Tour& Tour::ExpectNo(const Target& target) {
    return Await("no " + target.Describe(), [&] { return !Shows(target); });
}

bool Tour::Shows(const Target& target) const {
    return !target.Find().empty();
}

eng::Node* Tour::Find(const Target& target) {
    Expect(target);
    return target.Find().front();
}

std::string Tour::TextOf(const Target& target) {
    const auto texts = Find(target)->Below<eng::TextBase>();
    return texts.empty() ? "" : sight::PlainText(*texts.front());
}

int Tour::Rows(const Target& list) {
    return CountRows(Find(list));
}

Tour& Tour::Stop(const std::string& name) {
    Step("a free view for " + name);
    const bool isFree = Run(kPatience, [] {
        const std::set<std::string> shown = sight::ShownForms();
        return !shown.contains("ToastTop") && !shown.contains("LoadingTips");
    });
    if (!isFree) throw eng::Error("a toast or the busy sign stays");
    Rest();
    return StopNow(name);
}

Tour& Tour::StopNow(const std::string& name) {
    Step("stop " + name);
    TellLongestFrame(name);
    m_Reached.merge(sight::ShownForms());
    for (const std::string& complaint : sight::Complaints()) {
        const auto allows = [&](const std::string& text) { return complaint.find(text) != std::string::npos; };
        if (std::ranges::none_of(m_Allowed, allows)) Complain(complaint);
    }
    Save(name);
    WriteSight(name);
    EndLine();
    if (m_Leaves && m_Leaves()) Leave();
    return *this;
}

void Tour::TimeFrames(const std::string& tour, bool roughly) {
    m_TimedAs = tour;
    m_Game->TimeFrames(roughly);
}

void Tour::TellLongestFrame(const std::string& before) {
    if (m_TimedAs.empty()) return;
    std::printf("%7.1f ms before %s/%s\n", m_Game->TakeLongestFrame(), m_TimedAs.c_str(), before.c_str());
    std::fflush(stdout);  // in one piece, since other tours may write, too
}

void Tour::Save(const std::string& name) const {
    if (m_PictureFolder.empty()) return;
    eng::Files::MakeFolder(m_PictureFolder);
    eng::Files::Write(eng::Format("{}/{}.png", m_PictureFolder, name), eng::Screen::Capture()->EncodePng());
}

Tour& Tour::ExpectError(const std::string& text) {
    m_ExpectedErrors.push_back(text);
    return *this;
}

Tour& Tour::Allow(const std::string& text) {
    m_Allowed.push_back(text);
    return *this;
}

}  // namespace tours
