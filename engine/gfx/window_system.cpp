// The window: what the system tells about it, and what fingers, mouse and keys do there.
#include <SDL.h>

#include "engine/gfx/camera.h"
#include "engine/gfx/painter.h"
#include "engine/input/input.h"
#include "engine/loop/app.h"
#include "engine/loop/system.h"

namespace eng {
namespace {

struct KeyName {
    SDL_Keycode code;
    Key key;
    bool withControl = false;
};

// HandleKey takes the first entry that fits. The letters count only with control held, so that
// typing them doesn't select, copy, cut or paste.
constexpr KeyName kKeys[] = {
    {SDLK_ESCAPE, Key::Escape},  {SDLK_AC_BACK, Key::Escape},      {SDLK_RETURN, Key::Enter},
    {SDLK_KP_ENTER, Key::Enter}, {SDLK_BACKSPACE, Key::Backspace}, {SDLK_DELETE, Key::Delete},
    {SDLK_LEFT, Key::Left},      {SDLK_RIGHT, Key::Right},         {SDLK_UP, Key::Up},
    {SDLK_DOWN, Key::Down},      {SDLK_HOME, Key::Home},           {SDLK_END, Key::End},
    {SDLK_TAB, Key::Tab},        {SDLK_a, Key::SelectAll, true},   {SDLK_c, Key::Copy, true},
    {SDLK_x, Key::Cut, true},    {SDLK_v, Key::Paste, true},
};

// Owns the painter and carries the system's events to Input, App and Screen. Places go out in
// pixels from the lower left corner, while SDL counts from the upper left. Without a window it
// does nothing after the start.
class Window final : public System {
public:
    explicit Window(const AppOptions& options) : m_Painter(options) {
        // The size from the options stays when headless; otherwise the window's real size in
        // pixels replaces it at once.
        Screen::Resize(options.width, options.height);
        if (!m_Painter.Headless()) TakeSize();
    }

    void Run() override {
        if (m_Painter.Headless()) return;
        SDL_Event event;
        // The queue is emptied first, so that the state of the window and the place of the
        // keyboard below follow the newest events.
        while (SDL_PollEvent(&event))
            Handle(event);
        const bool hidden = SDL_GetWindowFlags(m_Painter.Window()) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED);
        // Told only when it changes. As m_Hidden starts as false, a window that begins hidden
        // pauses the application in the first run.
        if (hidden != m_Hidden) App::Instance().SetPaused(hidden);
        m_Hidden = hidden;
        PlaceKeyboard();
    }

private:
    void TakeSize() {
        int width = 0, height = 0;
        m_Painter.PixelSize(width, height);
        Screen::Resize(width, height);
    }

    // Shown while a text is typed, clear of the cursor.
    void PlaceKeyboard() {
        const auto place = Input::TypingPlace();
        // Nothing is told to SDL again while the place stays the same.
        if (place == m_TypingPlace) return;
        if (place) {
            const Vec2 scale = WindowScale();
            // From pixels to window units, and from the lower to the upper edge: with a height of
            // 800, a top at 300 and a scale of 2, y is (800 - 300) / 2 = 250.
            const SDL_Rect area{static_cast<int>(place->x / scale.x),
                                static_cast<int>((static_cast<float>(Screen::Height()) - place->Top()) / scale.y),
                                static_cast<int>(place->width / scale.x), static_cast<int>(place->height / scale.y)};
            SDL_SetTextInputRect(&area);
            // Typing begins only when there was no place before; a moved cursor just changes the
            // rectangle.
            if (!m_TypingPlace) SDL_StartTextInput();
        } else {
            SDL_StopTextInput();
        }
        m_TypingPlace = place;
    }

    void Handle(const SDL_Event& event) {
        switch (event.type) {
            case SDL_QUIT:
                return App::Quit();
            case SDL_WINDOWEVENT:
                if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) TakeSize();
                return;
            case SDL_MOUSEBUTTONDOWN:
            case SDL_MOUSEBUTTONUP:
                // SDL also reports touches as mouse events. They are dropped, or each touch would
                // arrive twice.
                if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button != SDL_BUTTON_LEFT) return;
                m_MouseDown = event.type == SDL_MOUSEBUTTONDOWN;
                // The left button acts as finger 0, the number that the first slot of m_Fingers
                // has too.
                return Input::FeedTouch(0, FromWindow(event.button.x, event.button.y),
                                        m_MouseDown ? TouchPhase::Began : TouchPhase::Ended);
            case SDL_MOUSEMOTION:
                // Without the button held, a moving mouse touches nothing.
                if (event.motion.which == SDL_TOUCH_MOUSEID || !m_MouseDown) return;
                return Input::FeedTouch(0, FromWindow(event.motion.x, event.motion.y), TouchPhase::Moved);
            case SDL_MOUSEWHEEL:
                return HandleWheel(event.wheel);
            case SDL_FINGERDOWN:
            case SDL_FINGERUP:
            case SDL_FINGERMOTION:
                return HandleFinger(event.tfinger);
            case SDL_KEYDOWN:
                return HandleKey(event.key.keysym);
            case SDL_TEXTINPUT:
                return Input::FeedText(event.text.text);
            case SDL_TEXTEDITING:
                return Input::FeedComposition(event.edit.text);
        }
    }

    void HandleWheel(const SDL_MouseWheelEvent& event) const {
        int x = 0, y = 0;
        SDL_GetMouseState(&x, &y);
        // The sign of y is turned: SDL counts a wheel rolled away from the user as positive.
        Input::FeedWheel(FromWindow(x, y), {static_cast<float>(event.x), static_cast<float>(-event.y)});
    }

    void HandleFinger(const SDL_TouchFingerEvent& event) {
        // SDL gives fingers as parts of the window from 0 to 1, so no window scale is needed. With
        // a height of 800, y = 0.25 becomes 600.
        const Vec2 place{event.x * static_cast<float>(Screen::Width()),
                         (1 - event.y) * static_cast<float>(Screen::Height())};
        // Gives each finger a small number, its slot, that stays the same while it is down. If
        // fingers 7 and 9 hold slots 0 and 1 and 7 is lifted, the next one gets 0 and 9 keeps 1.
        auto slot = std::find(m_Fingers.begin(), m_Fingers.end(), event.fingerId);
        if (slot == m_Fingers.end()) {
            // Moves and lifts of a finger that was never seen going down are ignored.
            if (event.type != SDL_FINGERDOWN) return;
            slot = std::find(m_Fingers.begin(), m_Fingers.end(), kNoFinger);
            if (slot == m_Fingers.end()) slot = m_Fingers.insert(slot, kNoFinger);
            *slot = event.fingerId;
        }
        const auto finger = static_cast<int>(slot - m_Fingers.begin());
        // The slot is freed but not removed, which would change the numbers of the fingers behind
        // it.
        if (event.type == SDL_FINGERUP) *slot = kNoFinger;
        Input::FeedTouch(finger, place,
                         event.type == SDL_FINGERDOWN ? TouchPhase::Began
                         : event.type == SDL_FINGERUP ? TouchPhase::Ended
                                                      : TouchPhase::Moved);
    }

    static void HandleKey(const SDL_Keysym& pressed) {
        // The GUI key counts as control as well.
        const bool control = pressed.mod & (KMOD_CTRL | KMOD_GUI);
        for (const KeyName& name : kKeys) {
            if (name.code == pressed.sym && (!name.withControl || control)) return Input::FeedKey(name.key);
        }
    }

    // Pixels per unit of the window, which can be larger.
    Vec2 WindowScale() const {
        // Starts at 1 so that the division below has a usable value. 1600 pixels on 800 units give
        // a scale of 2.
        int width = 1, height = 1;
        SDL_GetWindowSize(m_Painter.Window(), &width, &height);
        return {static_cast<float>(Screen::Width()) / static_cast<float>(width),
                static_cast<float>(Screen::Height()) / static_cast<float>(height)};
    }

    Vec2 FromWindow(int x, int y) const {
        const Vec2 place = WindowScale() * Vec2{static_cast<float>(x), static_cast<float>(y)};
        return {place.x, static_cast<float>(Screen::Height()) - place.y};
    }

    static constexpr SDL_FingerID kNoFinger = -1;

    // Made before the constructor's body, which already asks it for the size.
    Painter m_Painter;
    bool m_Hidden = false;
    bool m_MouseDown = false;
    // The place SDL was last told; empty while nothing is typed.
    std::optional<Rect> m_TypingPlace;
    std::vector<SDL_FingerID> m_Fingers;
};

}  // namespace

std::unique_ptr<System> MakeWindow(const AppOptions& options) {
    return std::make_unique<Window>(options);
}

}  // namespace eng
