// Somebody calls: the player answers or hangs up.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/story/interaction.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// Shows who is calling, with picture and name, over two buttons that each lead to a story of their
// own; Play fills all of it from the row.
class MobilePhone final : public Interaction {
    Widget<Image> m_mobBg1{this, "mobBg1"};
    Widget<Image> m_Photo{this, "photo"};
    Widget<TextBase> m_Caller{this, "caller"};
    Widget<CustomButton> m_answerBtn{this, "answerButton"};
    Widget<CustomButton> m_handupBtn{this, "handUpButton"};

    void Play(const Row& row, Callback<> endCall) override;
};

}  // namespace CUI::View
