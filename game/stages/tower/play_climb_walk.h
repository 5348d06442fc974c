#pragma once

#include "engine/scene/widget.h"
#include "ui/effects/ui_sprite_animation.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// The player's figure on the tower's board.
class PlayClimbWalk final : public Component {
public:
    static PlayClimbWalk* Init(Node* parent);  // makes one

    void Show();
    void Pause();
    void Hide();

private:
    Widget<UiSpriteAnimation> m_Anim{this, "anim"};
};

}  // namespace CUI::View
