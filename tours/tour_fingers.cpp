// What a tour does with its finger.
#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/input/input.h"
#include "engine/ui/canvas.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "tours/sight.h"
#include "tours/tour.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_full_screen.h"
#include "ui/framework/ui_manager.h"

namespace tours {
namespace {

// A button's text goes before a title that says the same.
eng::Node* FirstInReach(std::vector<eng::Node*> nodes) {
    std::ranges::stable_partition(nodes,
                                  [](const eng::Node* node) { return node->InParents<eng::Selectable>() != nullptr; });
    const auto found = std::ranges::find_if(nodes, [](const eng::Node* node) { return sight::Obstacle(node).empty(); });
    return found == nodes.end() || eng::Input::Locked() ? nullptr : *found;
}

// After a click; a tap would be lost.
bool Rests(const eng::Node* node) {
    const auto* button = node->InParents<CustomButton>();
    return button && button->IsLock();
}

void ScrollTo(const eng::Node* node) {
    for (const eng::Node* at = node->Parent(); at && sight::IsClipped(node); at = at->Parent()) {
        if (auto* view = at->Get<eng::ScrollView>()) view->Reveal(node);
    }
}

// The one that lies in front, of those that the game has opened by name.
BaseForms* TopForm() {
    for (const eng::Node* surface : sight::Surfaces()) {
        auto* form = surface->Get<BaseForms>();
        if (form && UIManager::Instance().IsUIShow(form->TemplateName) && form->TemplateName != "MarqueeTop" &&
            form->TemplateName != "NewGuideWeakUI")
            return form;
    }
    return nullptr;
}

}  // namespace

std::string Tour::FrontForm() const {
    const BaseForms* form = TopForm();
    return form ? form->TemplateName : "";
}

bool Tour::CanTap(const Target& target) const {
    return FirstInReach(target.Find());
}

eng::Node* Tour::Reach(const Target& target) {
    std::vector<eng::Node*> found;
    eng::Node* reached = nullptr;
    Run(kPatience, [&] {
        found = target.Find();
        reached = FirstInReach(found);
        if (!reached && !found.empty()) ScrollTo(found.front());
        return reached && !Rests(reached);
    });
    if (reached) return reached;
    if (found.empty()) throw eng::Error("it isn't shown");
    if (eng::Input::Locked()) throw eng::Error("touches are locked");
    throw eng::Error(found.front()->Path() + " " + sight::Obstacle(found.front()));
}

void Tour::Press(eng::Vec2 pixel) {
    m_Finger = pixel;
    eng::Input::FeedTouch(0, pixel, eng::TouchPhase::Began);
    Frame();
}

void Tour::Lift() {
    eng::Input::FeedTouch(0, m_Finger, eng::TouchPhase::Ended);
    Frame();
}

// The finger rests before it lifts, so that nothing flies on.
void Tour::Slide(eng::Vec2 from, eng::Vec2 to) {
    constexpr int kMoves = 10;
    Press(from);
    for (int i = 1; i <= kMoves; ++i) {
        m_Finger = eng::Lerp(from, to, static_cast<float>(i) / kMoves);
        eng::Input::FeedTouch(0, m_Finger, eng::TouchPhase::Moved);
        Frame();
    }
    Rest();
    Lift();
    Rest();
}

Tour& Tour::Tap(const Target& target, eng::Vec2 fromMiddle) {
    Step("tap " + target.Describe());
    const size_t received = Server().received.size();
    const eng::Ref<eng::Node> tapped = fromMiddle == eng::Vec2() ? Reach(target) : Find(target);
    const eng::Ref<eng::Node> asker = AskerOf(tapped.Get());
    RiskLine();
    Press(sight::PixelOf(tapped.Get(), fromMiddle));
    Lift();
    Rest();
    Server().losesNext = server::Loss::None;  // it has asked for nothing
    NoteAsker(tapped);
    asker ? ConfirmAgain(asker, received) : TapAgain(tapped, received);
    return *this;
}

Tour& Tour::Touch(const Target& target) {
    Step("touch " + target.Describe());
    Press(sight::PixelOf(Reach(target)));
    Lift();
    return *this;
}

Tour& Tour::TapAt(eng::Vec2 partOfScreen) {
    Step(eng::Format("tap at {} {}", partOfScreen.x, partOfScreen.y));
    Press({partOfScreen.x * static_cast<float>(eng::Screen::Width()),
           partOfScreen.y * static_cast<float>(eng::Screen::Height())});
    Lift();
    Rest();
    return *this;
}

Tour& Tour::Hold(const Target& target, double seconds) {
    Step("hold " + target.Describe());
    Press(sight::PixelOf(Reach(target)));
    Run(seconds, [] { return false; });
    return *this;
}

Tour& Tour::Release() {
    Step("release");
    Lift();
    Rest();
    return *this;
}

Tour& Tour::Drag(const Target& from, const Target& to) {
    const eng::Vec2 end = sight::PixelOf(Find(to));
    Step("drag " + from.Describe() + " to " + to.Describe());
    Slide(sight::PixelOf(Reach(from)), end);
    return *this;
}

Tour& Tour::DragBy(const Target& from, eng::Vec2 way) {
    Step("drag " + from.Describe());
    const eng::Node* node = Reach(from);
    const eng::Vec2 start = sight::PixelOf(node);
    Slide(start, start + way * eng::Canvas::Of(node)->Root()->Scale());
    return *this;
}

Tour& Tour::Type(const Target& input, const std::string& text) {
    Tap(input);
    Step("type " + text);
    if (!eng::Input::TypingPlace()) throw eng::Error(input.Describe() + " takes no text");
    for (const eng::Key key : {eng::Key::SelectAll, eng::Key::Backspace}) {
        eng::Input::FeedKey(key);
        Frame();
    }
    eng::Input::FeedText(text);
    Frame();
    eng::Input::Select(nullptr);
    Frame();
    return *this;
}

// A form that can't be left yet, or that goes by itself, is tried again.
Tour& Tour::Back() {
    constexpr int kTries = 20;
    constexpr eng::Vec2 kCorner(0.002f, 0.002f);
    Step("back");
    const eng::Ref<BaseForms> form = TopForm();
    if (!form) throw eng::Error("no form is open");
    const std::string name = form->node->name;
    const auto isGone = [&] { return !form || !UIManager::Instance().IsUIShow(form->TemplateName); };
    for (int i = 0; i < kTries && !isGone(); ++i) {
        const Target ways[] = {name + "/CloseBtn", name + "/BackBtn", name + "/CancelBtn", "HeaderUI/BackBtn"};
        const auto way = std::ranges::find_if(ways, [this](const Target& target) { return CanTap(target); });
        if (way != std::end(ways)) {
            Tap(*way);
        } else if (!form->node->Get<BaseFullScreen>()) {
            TapAt(kCorner);
        }
        Run(1, isGone);
    }
    if (!isGone()) throw eng::Error(name + " can't be left");
    return *this;
}

Tour& Tour::BackTo(const std::string& form) {
    constexpr int kMostForms = 30;
    Step("back to " + form);
    const auto isThere = [&] { return TopForm() && TopForm()->TemplateName == form; };
    for (int i = 0; i < kMostForms; ++i) {
        Run(kPatience, TopForm);
        if (!isThere()) {
            Back();
        } else if (Rest(); isThere()) {
            return *this;
        }
    }
    throw eng::Error("the way back doesn't lead to " + form);
}

Tour& Tour::Open(const std::string& form) {
    Step("open " + form);
    UIManager::Instance().OpenUI(form);
    Rest();
    return *this;
}

}  // namespace tours
