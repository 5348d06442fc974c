// Screens that lead to each other, and buttons that are heard.
#pragma once

#include "engine/assets/template.h"
#include "engine/ui/button.h"

namespace eng::demo {

class Screen : public Component {
public:
    std::shared_ptr<Template> stage;  // a world of its own behind the screen

    void OnCreate() override;
    void OnDestroy() override;

    // Takes the place of this one.
    void Open(const std::string& name);

private:
    void ShowBehind(bool visible) const;

    Ref<Node> m_Stage;
};

class SoundButton : public Button {
public:
    void OnPointerClick(PointerEvent& event) override;
};

}  // namespace eng::demo
