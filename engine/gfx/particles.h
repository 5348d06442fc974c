// Many small pictures that fly apart: bursts, sparks, snow. They move in game time and in the units of their node.
//
//   object ui_burst
//     Particles burst=24 life=0.6 speed=(80,140) size=(12,2) color=[#FFE080,#FFE08000] atEnd=off
#pragma once

#include <vector>

#include "engine/gfx/renderer.h"

namespace eng {

enum class AtEnd { Stay, Off };

// They begin afresh whenever the node is shown.
class Particles final : public Renderer {
public:
    float rate = 0;                   // new ones per second,
    int burst = 0;                    // and at once at the beginning
    float duration = 1;               // seconds in which new ones come
    bool loop = false;                // begins again after that time
    Vec2 area;                        // around the node, where they begin
    Vec2 life{1, 1};                  // seconds, from the shortest to the longest
    Vec2 speed;                       // units per second, from the slowest to the fastest
    float direction = 90;             // degrees; 0 is to the right, 90 upwards
    float spread = 360;               // degrees around the direction
    float gravity = 0;                // units per second and second, downwards
    float drag = 0;                   // the part of the speed that the air takes in a second; may be above 1
    Vec2 spin;                        // degrees per second, from the slowest to the fastest, to either side
    Vec2 size{10, 10};                // at the beginning and the end of a life
    std::vector<Color> colors;        // over a life, multiplied with the colour of the whole
    std::shared_ptr<Sprite> picture;  // a soft dot without one
    AtEnd atEnd = AtEnd::Stay;        // the last one may switch the node off
    bool keepSize = false;            // the node stays at scale 1, whatever its callers set

    // False when none are left and none will come.
    bool Playing() const;

    void Restart();
    void Step(float seconds);

    void OnEnable() override { Restart(); }
    void OnDisable() override { m_Flying.clear(); }

protected:
    void BuildMesh(Mesh& mesh) override;
    Rect MeshArea() const override;

private:
    struct Particle {
        Vec2 place, speed;
        float age, life;
        float turn, spin;
    };

    void Emit(int count);
    Color ColorAt(float part) const;

    std::vector<Particle> m_Flying;
    float m_Time = 0;
    float m_Due = 0;  // a part of the next one
    bool m_Over = true;
};

}  // namespace eng
