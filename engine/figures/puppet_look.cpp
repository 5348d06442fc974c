/*
 * Eases a gaze towards the target and writes it into the `look` of parameters directly below the
 * node, apart from the `value` that motions can set.
 */
#include "engine/figures/puppet_look.h"

#include <cmath>

#include "engine/figures/puppet.h"

ENG_ENUM(eng::LookAxis, "x", "y", "z")
ENG_CLASS(eng::LookPoint, eng::Component)
ENG_CLASS(eng::LookParameter, eng::Component, FIELD(axis), FIELD(factor))
ENG_CLASS(eng::LookController, eng::Component, FIELD(center), FIELD(target))

namespace eng {

void LookController::Animate(float seconds) {
    // Stays at zero without an active target, which brings the gaze back to the front.
    Vec3 goal;
    if (target && target->IsActive()) {
        const Node* from = center ? center.Get() : node;
        goal = node->ToLocal(target->GetPosition()) - node->ToLocal(from->Position());
        goal = {std::clamp(goal.x, -1.f, 1.f), std::clamp(goal.y, -1.f, 1.f), std::clamp(goal.z, -1.f, 1.f)};
    }
    constexpr float kHalfWay = 0.06f;  // seconds until half of the way is done
    // The old gaze keeps 1/2 after 0.06 seconds and 1/4 after 0.12, however the time is split into
    // frames.
    m_Gaze = Lerp(goal, m_Gaze, std::exp2(-seconds / kHalfWay));
    for (const Node* child : node->Children()) {
        const auto* look = child->Get<LookParameter>();
        auto* parameter = look ? child->Get<PuppetParameter>() : nullptr;
        if (!parameter) continue;
        const float side = look->axis == LookAxis::X ? m_Gaze.x : look->axis == LookAxis::Y ? m_Gaze.y : m_Gaze.z;
        parameter->look = side * look->factor;
    }
}

}  // namespace eng
