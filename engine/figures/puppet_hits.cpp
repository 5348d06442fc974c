/*
 * Brings a ray into the puppet's own space, meets it with the plane z = 0 and looks up the area
 * there.
 */
#include "engine/figures/puppet_hits.h"

#include "engine/figures/puppet.h"

ENG_CLASS(eng::PuppetHits, eng::Component)

namespace eng {

std::optional<std::string> PuppetHits::Raycast(const Ray& ray) const {
    const auto* puppet = node->Get<PuppetRenderer>();
    const auto inverse = node->Matrix().Inverse();
    if (!puppet || !puppet->data || !inverse || !node->ActiveInTree()) return {};
    const Vec3 from = *inverse * ray.origin, along = inverse->Direction(ray.direction);
    if (along.z == 0) return {};
    // From z = -10 with a step of 2 the way is 5; a negative way means that the plane lies behind
    // the ray's start.
    const float way = -from.z / along.z;
    if (way < 0) return {};
    const Vec2 place = (from + along * way).Xy() * kTexelsPerUnit;
    for (const PuppetData::Area& area : puppet->data->areas) {
        if (area.area.Contains(place)) return area.name;
    }
    return {};
}

}  // namespace eng
