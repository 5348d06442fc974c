/*
 * Draws a puppet and runs the components that animate it. The renderer finds its nodes by name
 * once, then works out the place of each layer and adds the pictures whenever the mesh is built.
 * Motions and the gaze reach it through nodes and parameters, while the mouth, the blink and the
 * expression are read from components on the same node.
 */
#include "engine/figures/puppet.h"

#include <cmath>

#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/base/random.h"

ENG_ENUM(eng::PuppetOrder, "backToFront", "frontToBack")
ENG_CLASS(eng::PuppetParameter, eng::Component, FIELD(value))
ENG_CLASS(eng::PuppetRenderer, eng::Renderer, FIELD(data), FIELD(layerOrder))
ENG_CLASS(eng::PuppetMotion, eng::Component)
ENG_CLASS(eng::PuppetExpression, eng::Component, FIELD(expressions), FIELD(current))
ENG_CLASS(eng::MouthController, eng::Component, FIELD(opening))
ENG_CLASS(eng::AutoMouth, eng::Component, FIELD(timeScale))
ENG_CLASS(eng::AutoBlink, eng::Component, FIELD(timeScale))

namespace eng {

// m_Layers and m_Parameters run parallel to the lists in `data`. They are filled only here, so
// data that is set later needs another call.
void PuppetRenderer::OnCreate() {
    m_Layers.clear();
    m_Parameters.clear();
    if (!data) return;
    for (const PuppetLayer& layer : data->layers)
        m_Layers.push_back(node->Find(layer.name));
    for (const std::string& name : data->parameters) {
        const Node* parameter = node->Find(name);
        // A missing parameter still takes up an entry, because the shifts of the layers refer to
        // parameters by index.
        m_Parameters.push_back(parameter ? parameter->Get<PuppetParameter>() : nullptr);
    }
}

float PuppetRenderer::Follow(const PuppetLayer::Shift& shift) const {
    const PuppetParameter* parameter =
        shift.parameter < 0 ? nullptr : m_Parameters[static_cast<size_t>(shift.parameter)].Get();
    return parameter ? (parameter->value + parameter->look) * shift.factor : 0;
}

// The node of a layer tells how far it is from rest.
FigurePlace PuppetRenderer::Movement(size_t index) const {
    const PuppetLayer& layer = data->layers[index];
    const Node* moved = m_Layers[index].Get();
    const float angle = Radians(moved->LocalAngles().z), c = std::cos(angle), s = std::sin(angle);
    const Vec2 scale = moved->LocalScale().Xy(), right = Vec2{c, s} * scale.x, up = Vec2{-s, c} * scale.y;
    const Vec2 shift = moved->LocalPosition().Xy() + Vec2{Follow(layer.followX), Follow(layer.followY)};
    // Chosen so that the joint itself lands on joint + shift, whatever the turn and scale. With
    // the joint at (0, 80) and a turn of 90 degrees, the middle becomes (80, 80), and the joint
    // maps back to (0, 80).
    const FigurePlace about{layer.joint + shift - right * layer.joint.x - up * layer.joint.y, right, up};
    return layer.on < 0 ? about : m_Places[static_cast<size_t>(layer.on)] * about;
}

void PuppetRenderer::BuildMesh(Mesh& mesh) {
    if (!data) return;
    m_Places.resize(data->layers.size());
    // Upwards from 0, whatever the drawing order: Movement reads the place of the carrying layer,
    // which must already be the one of this frame. Files can only name a carrier above the layer.
    for (size_t i = 0; i < m_Places.size(); ++i) {
        if (m_Layers[i]) m_Places[i] = Movement(i);
    }
    const bool seenFromBehind = node->Matrix().z.z < 0;
    // Two reversals cancel out: BackToFront from the front and FrontToBack from behind both draw
    // in file order, the other two cases in reverse.
    if (seenFromBehind == (layerOrder == PuppetOrder::FrontToBack)) {
        for (size_t i = 0; i < m_Places.size(); ++i)
            AddLayer(i, mesh);
    } else {
        // The test comes before the decrement, so the body sees size - 1 down to 0 and the
        // unsigned index is not used after it wraps.
        for (size_t i = m_Places.size(); i-- > 0;)
            AddLayer(i, mesh);
    }
}

void PuppetRenderer::AddLayer(size_t index, Mesh& mesh) const {
    const PuppetLayer& layer = data->layers[index];
    if (!m_Layers[index] || !m_Layers[index]->ActiveSelf()) return;
    const auto* face = node->Get<PuppetExpression>();
    const auto* eyes = node->Get<AutoBlink>();
    const auto* mouth = node->Get<MouthController>();
    // Without their components the eyes count as open and the mouth as shut, so a layer with a
    // bare `talk` stays squeezed.
    const float eyesOpen = eyes ? eyes->Opening() : 1, mouthOpen = mouth ? Clamp01(mouth->opening) : 0;

    // Later choices win: the layer's own picture, then the expression, then the open mouth, then
    // the closed eyes. An expression whose sprite was not found holds null, which hides the layer
    // unless talk or blink replaces it.
    const FigurePicture* picture = layer.picture.get();
    if (face && face->current >= 0 && static_cast<size_t>(face->current) < data->expressions.size()) {
        const auto& pictures = data->expressions[static_cast<size_t>(face->current)].pictures;
        const auto own = pictures.find(static_cast<int>(index));
        if (own != pictures.end()) picture = own->second.get();
    }
    if (layer.talk.picture && mouthOpen > 0.5f) picture = layer.talk.picture.get();
    if (layer.blink.picture && eyesOpen < 0.5f) picture = layer.blink.picture.get();
    if (!picture) return;

    constexpr float kClosed = 0.1f;  // what is left of its height
    float height = 1;
    if (layer.blink.squeezes) height *= Lerp(kClosed, 1, eyesOpen);
    if (layer.talk.squeezes) height *= Lerp(kClosed, 1, mouthOpen);
    // Squeezing works towards the middle of the whole sprite, so this moves the visible part back.
    // With its middle at 20 and a height of 0.1, it would sink to 2; adding 18 keeps it at 20.
    const Vec2 kept{0, picture->VisibleMiddle().y * (1 - height)};
    picture->AddTo(mesh, m_Places[index] * FigurePlace{layer.at + kept, {1, 0}, {0, height}}, Rgba::From(GetColor()),
                   1 / kTexelsPerUnit);
}

void PuppetMotion::Play(std::shared_ptr<Clip> clip, bool loop, float speed) {
    if (!clip) throw Error(Format("{}: there is no motion to play", Describe()));
    constexpr float kGlide = 0.3f;  // seconds from the present pose into the clip
    // The exchange returns the old flag, so the first motion starts at once and each later one
    // glides.
    m_Run.Start(node, std::move(clip), 0, std::exchange(m_Posed, true) ? kGlide : 0);
    m_Run.loop = loop;
    m_Speed = speed;
}

void PuppetMotion::Animate(float seconds) {
    m_Run.Advance(seconds * std::max(m_Speed, 0.f));
    if (!m_Run.AtEnd()) return;
    // The number is read while the clip is still set. Stopping comes before the call, so that a
    // motion started by onEnd is not stopped here.
    const auto number = static_cast<float>(m_Run.Playing()->Number());
    m_Run.Stop();
    onEnd.CallSafely(number);
}

void AutoMouth::Animate(float seconds) {
    if (timeScale <= 0) return;
    m_Time += seconds * timeScale;
    // The mouth opens and shuts once per pi of scaled time, about 0.31 seconds at a timeScale of
    // 10.
    if (auto* mouth = node->Get<MouthController>()) mouth->opening = std::abs(std::sin(m_Time));
}

void AutoMouth::Reset() {
    m_Time = 0;
    if (auto* mouth = node->Get<MouthController>()) mouth->opening = 0;
}

// One part of time to close, half of one closed, one and a half to open again.
float AutoBlink::Opening() const {
    if (m_Blink < 1) return 1 - m_Blink;
    return m_Blink < 1.5f ? 0 : (m_Blink - 1.5f) / 1.5f;
}

void AutoBlink::Reset() {
    m_Blink = 0;
    m_Wait = Random::Shared().Range(0.5f, 4.5f);
}

void AutoBlink::Animate(float seconds) {
    if (timeScale <= 0) return;
    // The wait runs in real seconds, only the blink is scaled: at 10 its three parts take 0.3
    // seconds. As m_Wait begins at 0, the first blink starts at once unless Reset was called
    // before.
    m_Wait -= seconds;
    if (m_Wait > 0) return;
    m_Blink += seconds * timeScale;
    if (m_Blink >= 3) Reset();
}

}  // namespace eng
