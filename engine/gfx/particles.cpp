/*
 * Simulates small pictures and builds one quad for each. Restart empties the list, emits the first
 * burst and takes a step of no length; after that each Step moves and ages what is flying, removes
 * what is too old, adds new ones and marks the mesh. BuildMesh then reads place, age and turn from
 * the same list. The time, the fraction of a particle still due and the end of emission are
 * carried from step to step.
 */
#include "engine/gfx/particles.h"

#include "engine/base/random.h"

ENG_ENUM(eng::AtEnd, "stay", "off")
ENG_CLASS(eng::Particles, eng::Renderer, FIELD(rate), FIELD(burst), FIELD(duration), FIELD(loop), FIELD(area),
          FIELD(life), FIELD(speed), FIELD(direction), FIELD(spread), FIELD(gravity), FIELD(drag), FIELD(spin),
          FIELD(size), FIELD_AS(color, colors), FIELD(picture), FIELD(atEnd), FIELD(keepSize), METHOD(Restart))

namespace eng {
namespace {

constexpr size_t kMost = 5000;

// All users share one dot. The weak pointer lets it go with the last of them, and the next request
// draws it again.
std::shared_ptr<Sprite> Dot() {
    static std::weak_ptr<Sprite> s_Dot;
    auto dot = s_Dot.lock();
    if (!dot) {
        dot = Sprite::Whole(Texture::FromBytes(
            "<svg width='32' height='32'><radialGradient id='a' cx='16' cy='16' r='16' gradientUnits='userSpaceOnUse'>"
            "<stop offset='0.4' stop-color='#FFF'/><stop offset='1' stop-color='#FFF' stop-opacity='0'/>"
            "</radialGradient><circle cx='16' cy='16' r='16' fill='url(#a)'/></svg>"));
        s_Dot = dot;
    }
    return dot;
}

void Turn(std::span<Vertex> corners, Vec2 middle, float degrees) {
    const float sine = std::sin(Radians(degrees)), cosine = std::cos(Radians(degrees));
    for (Vertex& corner : corners) {
        const Vec2 way = corner.at - middle;
        corner.at = middle + Vec2{way.x * cosine - way.y * sine, way.x * sine + way.y * cosine};
    }
}

}  // namespace

bool Particles::Playing() const {
    return !m_Flying.empty() || !m_Over;
}

void Particles::Restart() {
    // An estimate of how many fly at once, to reserve room. With burst=10, rate=20, duration=0.5,
    // a longest life of 1.2 and loop, three bursts overlap: 3 * 10 + 20 * 1.2 = 54.
    const float longest = std::max(life.x, life.y);
    const float count =
        static_cast<float>(burst) * (loop ? std::ceil(longest / std::max(duration, 0.01f)) : 1) + rate * longest;
    m_Flying.clear();
    m_Flying.reserve(static_cast<size_t>(std::clamp(count + 1, 0.f, static_cast<float>(kMost))));
    m_Time = m_Due = 0;
    m_Over = false;
    if (!picture) picture = Dot();
    Emit(burst);
    // A step of no length moves nothing, but it settles whether emission is already over and marks
    // the mesh.
    Step(0);
}

void Particles::Step(float seconds) {
    if (keepSize) node->SetLocalScale({1, 1, 1});
    // The exponential makes the slowing independent of the step length: two steps of 0.01 keep as
    // much speed as one of 0.02.
    const float kept = std::exp(-drag * seconds);
    for (Particle& particle : m_Flying) {
        particle.age += seconds;
        particle.place += particle.speed * seconds - Vec2{0, gravity * seconds * seconds / 2};
        particle.speed.y -= gravity * seconds;
        particle.speed *= kept;
        particle.turn += particle.spin * seconds;
    }
    // The old go before new ones come, which makes room below the limit; new ones aren't aged in
    // the step that emits them.
    std::erase_if(m_Flying, [](const Particle& particle) { return particle.age >= particle.life; });

    if (!m_Over) {
        // Without loop only the time within the duration counts. At 0.95 of 1 second, a step of
        // 0.1 with rate=100 adds about 5, not 10.
        const float left = std::min(seconds, duration - m_Time);
        m_Due += rate * (loop ? seconds : std::max(left, 0.f));
        Emit(static_cast<int>(m_Due));
        // The fraction waits for the next steps: 30 per second in steps of 1/60 gives one particle
        // every second step.
        m_Due -= std::floor(m_Due);
        m_Time += seconds;
        // A long step may pass several rounds, each with its burst. A duration of 0 would never
        // end this loop, hence the test.
        while (loop && duration > 0 && m_Time >= duration) {
            m_Time -= duration;
            Emit(burst);
        }
        m_Over = !loop && (rate <= 0 || m_Time >= duration);
    }
    MarkMesh();
}

void Particles::Emit(int count) {
    Random& random = Random::Shared();
    // With four particles and spread=360, each gets a random direction within its own quarter of
    // the circle.
    for (int i = 0; i < count && m_Flying.size() < kMost; ++i) {
        // Those that come together share the directions evenly.
        const float part = (static_cast<float>(i) + random.Range(0.f, 1.f)) / static_cast<float>(count);
        const float angle = Radians(direction + spread * (part - 0.5f));
        const float pace = random.Range(speed.x, speed.y);
        const Vec2 place = area * Vec2{random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f)};
        Particle particle{place, Vec2{std::cos(angle), std::sin(angle)} * pace, 0, random.Range(life.x, life.y), 0, 0};
        // Without spin the turn stays 0, and BuildMesh skips the rotation.
        if (spin != Vec2()) {
            particle.turn = random.Range(0.f, 360.f);
            particle.spin = random.Range(spin.x, spin.y) * (random.Range(0, 2) ? 1.f : -1.f);
        }
        m_Flying.push_back(particle);
    }
}

Color Particles::ColorAt(float part) const {
    if (colors.empty()) return GetColor();
    // With three colours, part 0.75 gives place 1.5, halfway between the second and the third. A
    // single colour stays as it is.
    const float place = part * static_cast<float>(colors.size() - 1);
    const size_t index = std::min(static_cast<size_t>(place), colors.size() - 1);
    const Color& next = colors[std::min(index + 1, colors.size() - 1)];
    return Lerp(colors[index], next, place - static_cast<float>(index)) * GetColor();
}

void Particles::BuildMesh(Mesh& mesh) {
    if (m_Flying.empty() || !picture) return;
    const float largest = std::max(size.x, size.y), longer = std::max(picture->size.x, picture->size.y);
    // The size sets the longer side: a picture of 64 x 32 has the form (1, 0.5), so size 10 draws
    // 10 x 5.
    const Vec2 form = picture->size / std::max(longer, 1.f);
    mesh.Use(picture, form * largest);
    for (const Particle& particle : m_Flying) {
        const float part = particle.age / particle.life;
        const Vec2 extent = form * Lerp(size.x, size.y, part);
        const Vec2 corner = particle.place - extent / 2;
        mesh.AddQuad({corner.x, corner.y, extent.x, extent.y}, {0, 0, 1, 1}, Rgba::From(ColorAt(part)));
        if (particle.turn != 0) Turn(std::span(mesh.vertices).last(4), particle.place, particle.turn);
    }
}

// Comes from the settings alone, not from what is flying: speed 140 and life 0.6 reach 84 units to
// each side.
Rect Particles::MeshArea() const {
    const float reach = std::max(speed.x, speed.y) * std::max(life.x, life.y);
    return {-reach, -reach, reach * 2, reach * 2};
}

}  // namespace eng
