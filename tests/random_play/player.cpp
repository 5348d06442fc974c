/*
 * Turns chance into touches and keys, one action for each call of Act. Taps go mostly where
 * Curiosity finds something new; the rest are blind taps, drags, scrolling, typing and strokes of
 * luck. Actions run frames between their own steps but leave the last input to the frames that the
 * caller runs next.
 */
#include "tests/random_play/player.h"

#include "engine/input/input.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "tests/random_play/luck.h"
#include "tours/sight.h"
#include "tours/social/links.h"
#include "ui/texts/link_image_text.h"

std::vector<eng::Node*> ControlsInReach() {
    std::vector<eng::Node*> controls;
    for (const eng::Selectable* control : sight::AllShown<eng::Selectable>()) {
        if (sight::Obstacle(control->node).empty()) controls.push_back(control->node);
    }
    return controls;
}

template <class T>
static const T& AnyOf(const std::vector<T>& things, eng::Random& random) {
    // The list must not be empty, and it must outlive the reference that is returned.
    return things[static_cast<size_t>(random.Range(0, static_cast<int>(things.size())))];
}

void Player::Act() {
    // One time in five she does something else although a field is being edited, or she might
    // never leave it.
    if (eng::Input::TypingPlace() && !m_Game.Chance(5)) return Type();
    const int choice = m_Game.random.Range(0, 100);
    if (choice < 85) return TapSomething();
    if (choice < 88) return Tap("", AnyPlace());
    if (choice < 92) return Drag();
    if (choice < 98) return Scroll();
    TryLuck(m_Game);
}

void Player::TapSomething() {
    std::vector<Tappable> things;
    for (const eng::Node* control : ControlsInReach())
        things.push_back({control, sight::PixelOf(control)});
    for (LinkImageText* text : sight::AllShown<LinkImageText>()) {
        if (const auto pixel = tours::PixelOfLink(*text)) things.push_back({text->node, *pixel});
    }
    const Tappable* chosen = m_Curiosity.Choose(m_Game.tour.FrontForm(), things, m_Game.random);
    // Choose answers with a pointer into things, so the list has to live until here.
    chosen ? Tap(chosen->node->Path(), chosen->pixel) : Tap("", AnyPlace());
}

void Player::Tap(const std::string& control, eng::Vec2 pixel) {
    m_Game.Say("tap {} {} {}", pixel.x, pixel.y, control);
    eng::Input::FeedTouch(0, pixel, eng::TouchPhase::Began);
    // One tap in 20 is held for a full second, the others for 1 to 3 frames. With no frame in
    // between, the game would get press and release at once.
    m_Game.Run(m_Game.Chance(20) ? PlayedGame::kFramesPerSecond : m_Game.random.Range(1, 4));
    eng::Input::FeedTouch(0, pixel, eng::TouchPhase::Ended);
}

void Player::Drag() {
    Slide(AnyPlace(), AnyPlace());
}

// A list, forwards or back.
void Player::Scroll() {
    std::vector<eng::ScrollView*> lists = sight::AllShown<eng::ScrollView>();
    std::erase_if(lists, [](const eng::ScrollView* list) { return list->Range() == eng::Vec2(); });
    if (lists.empty()) return Drag();
    const eng::ScrollView& list = *AnyOf(lists, m_Game.random);
    const eng::Rect area = sight::AreaOf(list.node);
    // Four tenths to each side of the middle keep both ends inside the list: at a width of 500 the
    // finger goes from 450 to 50, or back one time in four. A direction that doesn't scroll gets
    // 0.
    const eng::Vec2 reach = eng::Vec2(list.horizontal ? area.width : 0, list.vertical ? area.height : 0) * 0.4f;
    const eng::Vec2 middle = area.Center();
    const float way = m_Game.Chance(4) ? -1.f : 1.f;
    Slide(middle + eng::Vec2(reach.x, -reach.y) * way, middle + eng::Vec2(-reach.x, reach.y) * way);
}

void Player::Slide(eng::Vec2 from, eng::Vec2 to) {
    const int steps = m_Game.random.Range(2, 15);
    m_Game.Say("drag from {} {} to {} {}", from.x, from.y, to.x, to.y);
    eng::Input::FeedTouch(0, from, eng::TouchPhase::Began);
    for (int i = 1; i <= steps; ++i) {
        m_Game.Run(1);
        // Reaches exactly 1 in the last step, so the finger is already at its goal a frame before
        // it lifts.
        const float part = static_cast<float>(i) / static_cast<float>(steps);
        eng::Input::FeedTouch(0, from + (to - from) * part, eng::TouchPhase::Moved);
    }
    m_Game.Run(1);
    eng::Input::FeedTouch(0, to, eng::TouchPhase::Ended);
}

// In place of what stands in the field that is being edited: mostly something that makes sense there.
void Player::Type() {
    const auto* field = eng::Input::Selected() ? eng::Input::Selected()->Get<eng::InputField>() : nullptr;
    std::vector<std::string> texts{"星光", "后门见。", " ", "<size=90>大", "一二三四五六七八", "110101200901010011"};
    for (const eng::TextBase* shown : sight::AllShown<eng::TextBase>())
        texts.push_back(sight::PlainText(*shown));
    // Each text is equally likely, so the more the screen shows, the more often she types
    // something from it: with 30 shown, 30 times in 36.
    std::string text = AnyOf(texts, m_Game.random);
    if (field && field->digitsOnly) text = std::to_string(m_Game.random.Range(0, m_Game.Chance(5) ? 1000000 : 20));
    m_Game.Say("type \"{}\"", text);
    // The selection gets a frame of its own, so that the text that follows replaces the old one.
    eng::Input::FeedKey(eng::Key::SelectAll);
    m_Game.Run(1);
    eng::Input::FeedText(text);
    m_Game.Run(1);
    eng::Input::FeedKey(eng::Key::Enter);
}

eng::Vec2 Player::AnyPlace() {
    // Braces fix the order, x before y, so the same random numbers give the same place.
    return {m_Game.random.Range(0.f, float{PlayedGame::kWidth}), m_Game.random.Range(0.f, float{PlayedGame::kHeight})};
}
