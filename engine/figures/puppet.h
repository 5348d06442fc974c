// The components of a puppet. All stand on its node; its layers and parameters are nodes below it, found by name.
#pragma once

#include "engine/anim/animated.h"
#include "engine/anim/clip_run.h"
#include "engine/figures/puppet_data.h"
#include "engine/gfx/renderer.h"

namespace eng {

// A value that layers follow.
class PuppetParameter final : public Component {
public:
    float value = 0;
    float look = 0;  // what the gaze adds to it
};

enum class PuppetOrder { BackToFront, FrontToBack };

// Draws the layers. `order` is its sorting order.
class PuppetRenderer final : public Renderer {
public:
    std::shared_ptr<PuppetData> data;

    // By depth, as seen from the camera: a puppet that is turned about shows its layers the right way with FrontToBack.
    PuppetOrder layerOrder = PuppetOrder::BackToFront;

    void OnCreate() override;

protected:
    void BuildMesh(Mesh& mesh) override;
    bool MeshIsOutdated() override { return true; }

private:
    float Follow(const PuppetLayer::Shift& shift) const;
    FigurePlace Movement(size_t layer) const;
    void AddLayer(size_t layer, Mesh& mesh) const;

    std::vector<Ref<Node>> m_Layers;
    std::vector<Ref<PuppetParameter>> m_Parameters;
    std::vector<FigurePlace> m_Places;  // how each layer was moved; its middle is where the puppet's origin went
};

// Plays one motion at a time.
class PuppetMotion final : public Component, public Animated {
public:
    // Gets the number of a clip that has ended; none for one that loops or was replaced.
    Callback<float> onEnd;

    void Play(std::shared_ptr<Clip> clip, bool loop, float speed = 1);
    void Stop() { m_Run.Stop(); }

    void OnEnable() override { JoinAnimation(this); }
    void Animate(float seconds) override;

private:
    ClipRun m_Run;
    float m_Speed = 1;
    bool m_Posed = false;  // by an earlier motion
};

class PuppetExpression final : public Component {
public:
    std::shared_ptr<PuppetExpressionList> expressions;
    int current = 0;  // nothing special beyond the list
};

class MouthController final : public Component {
public:
    float opening = 0;  // 0 to 1
};

// Moves the mouth as if the puppet talked.
class AutoMouth final : public Component, public Animated {
public:
    float timeScale = 0;  // 0 is off

    void Reset();

    void OnEnable() override { JoinAnimation(this); }
    void Animate(float seconds) override;

private:
    float m_Time = 0;
};

// Closes the eyes now and then.
class AutoBlink final : public Component, public Animated {
public:
    float timeScale = 10;  // how fast they close; 0 is off

    float Opening() const;  // of the eyes, 0 to 1
    void Reset();

    void OnEnable() override { JoinAnimation(this); }
    void Animate(float seconds) override;

private:
    float m_Wait = 0;
    float m_Blink = 0;  // 0 while open
};

}  // namespace eng
