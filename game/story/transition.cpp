/*
 * Moves the two covers, one by the alpha of its image and one along x, and keeps the tween in
 * m_Tween so that Stop can end it.
 */
#include "game/story/transition.h"

#include "engine/scene/node.h"
#include "engine/ui/image.h"

ENG_CLASS(TransitionFadeTo, eng::Component)
ENG_CLASS(TransitionR2L, eng::Component)

void Transition::Stop() {
    m_Tween.Kill();
    node->SetActive(false);
}

void TransitionFadeTo::ResetData() {
    auto* image = node->Get<eng::Image>();
    eng::Color color = image->GetColor();
    color.a = 0;
    image->SetColor(color);
}

void TransitionFadeTo::Fade(float alpha, eng::Callback<> done) {
    constexpr float kSeconds = 1;
    m_Tween = eng::FadeTo(eng::Ref<eng::Drawable>(node->Get<eng::Image>()), alpha, kSeconds).OnDone(std::move(done));
}

void TransitionR2L::ResetData() {
    // The cover goes from 2150 to 0 to -2150, so without this the next show would come in from the
    // left.
    node->SetLocalPosition({kAside, 0, 0});
}

void TransitionR2L::Fly(float x, eng::Callback<> done) {
    constexpr float kSeconds = 0.5f;
    m_Tween = eng::MoveXTo(node, x, kSeconds).OnDone(std::move(done));
}
