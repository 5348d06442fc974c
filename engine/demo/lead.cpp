/*
 * Makes the puppet, scales it to the wanted height and adds look parameters to those of four named
 * nodes that it has. The component is itself the target of the puppet's LookController and offers
 * the first touch as the place to look at. A click plays the motion named like the area it hit,
 * once, and the end of a motion starts the idle one again.
 */
#include "engine/demo/lead.h"

#include "engine/assets/assets.h"
#include "engine/figures/puppet_hits.h"
#include "engine/input/input.h"
#include "engine/ui/canvas.h"

ENG_CLASS(eng::demo::Lead, eng::Component, FIELD(figure), FIELD(height))

namespace eng::demo {

constexpr float kNaturalHeight = 9.2f;  // as the puppet is drawn
constexpr Vec3 kEyes{0, 7.9f};

void Lead::OnCreate() {
    // Without a figure m_Puppet stays empty, which OnPointerClick checks for.
    if (!figure) return;
    m_Puppet = figure->Make(node);
    const float scale = height / kNaturalHeight;
    m_Puppet->SetLocalScale({scale, scale, 1});
    for (const auto& [parameter, axis, factor] : {std::tuple{"ParamAngleX", LookAxis::X, 30.f},
                                                  {"ParamAngleY", LookAxis::Y, 30.f},
                                                  {"ParamEyeBallX", LookAxis::X, 1.f},
                                                  {"ParamEyeBallY", LookAxis::Y, 1.f}}) {
        Node* follows = m_Puppet->Find(parameter);
        if (!follows) continue;
        auto* look = follows->Add<LookParameter>();
        look->axis = axis;
        look->factor = factor;
    }
    auto* gaze = m_Puppet->Add<LookController>();
    gaze->center = Node::Create("Eyes", m_Puppet.Get());
    // In the puppet's own units, as a child of it: at a height of 600 the scale is about 65.2,
    // which puts the eyes some 515 units up.
    gaze->center->SetLocalPosition(kEyes);
    gaze->target = this;
    m_Puppet->Get<PuppetMotion>()->onEnd = Callback<float>(this, [this](float) { Play("idle", true); });
    Play("idle", true);
}

void Lead::Play(const std::string& motion, bool loop) {
    m_Puppet->Get<PuppetMotion>()->Play(Assets::Load<Clip>("Live2D/lead/motions/" + motion), loop);
}

void Lead::OnPointerClick(PointerEvent& event) {
    if (!event.camera || !m_Puppet) return;
    const auto area = m_Puppet->GetOrAdd<PuppetHits>()->Raycast(event.camera->ScreenRay(event.position));
    if (area) Play(*area, false);
}

bool Lead::IsActive() {
    return !Input::Touches().empty();
}

// Reads the first touch, so IsActive has to be asked before. A touch that can't be placed gives
// the origin.
Vec3 Lead::GetPosition() {
    const auto place = Canvas::ScreenToLocal(node, Input::Touches()[0].position);
    return place ? node->ToWorld(Vec3(*place)) : Vec3();
}

}  // namespace eng::demo
