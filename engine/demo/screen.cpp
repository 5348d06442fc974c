/*
 * Swaps the screens of the demo and builds what stands behind them. Creation may make a stage and
 * stop the screen's camera from clearing colour; destruction undoes both. Opening another screen
 * ends with the destruction of this one.
 */
#include "engine/demo/screen.h"

#include "engine/assets/assets.h"
#include "engine/media/sound.h"
#include "engine/ui/canvas.h"

ENG_CLASS(eng::demo::Screen, eng::Component, FIELD(stage), METHOD(Open))
ENG_CLASS(eng::demo::SoundButton, eng::Button)

namespace eng::demo {

void Screen::OnCreate() {
    Sound::LoadBank("demo");
    node->GetOrAdd<SoundInit>();
    if (!stage) return;
    m_Stage = stage->Make();
    ShowBehind(true);
}

void Screen::OnDestroy() {
    if (!m_Stage) return;
    Destroy(m_Stage);
    ShowBehind(false);
}

// The cameras of a stage draw before the one of the screen, which then leaves their picture.
void Screen::ShowBehind(bool visible) const {
    if (const Canvas* canvas = Canvas::Of(node); canvas && canvas->camera)
        canvas->camera->clear = visible ? ClearKind::Depth : ClearKind::Color;
}

// The template is loaded before anything is destroyed, so a name without one leaves the present
// screen standing.
void Screen::Open(const std::string& name) {
    const auto screen = Assets::Load<Template>("UI/" + name);
    if (!screen) return;
    screen->Make(node->Parent())->SetActive(true);
    Destroy(node);
}

void SoundButton::OnPointerClick(PointerEvent& event) {
    if (IsInteractable()) Sound::Post(SoundId("click"), node->Parent());
    Button::OnPointerClick(event);
}

}  // namespace eng::demo
