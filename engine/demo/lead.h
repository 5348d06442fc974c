#pragma once

#include "engine/assets/template.h"
#include "engine/figures/puppet.h"
#include "engine/figures/puppet_look.h"
#include "engine/input/pointer.h"

namespace eng::demo {

// A puppet on a screen: it rests on the lower edge of its node, looks at the finger and answers touches.
class Lead final : public Component, public LookTarget, public PointerClickHandler {
public:
    std::shared_ptr<Template> figure;
    float height = 600;  // in units of the screen

    void OnCreate() override;
    void OnPointerClick(PointerEvent& event) override;

    Vec3 GetPosition() override;
    bool IsActive() override;

private:
    void Play(const std::string& motion, bool loop);

    Ref<Node> m_Puppet;
};

}  // namespace eng::demo
