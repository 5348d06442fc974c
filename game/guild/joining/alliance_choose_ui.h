// The two platforms. A player chooses once; afterwards it only introduces them.
#pragma once

#include <array>

#include "engine/anim/tween.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

class AllianceChooseUI final : public BaseFullScreen {
public:
    static void OpenUI();  // after a story, the first time

private:
    Widget<Node> m_Poster1{this, "Poster1"};
    Widget<Node> m_Poster2{this, "Poster2"};
    Widget<Node> m_ChooseNode{this, "ChooseNode"};
    Widget<CustomButton> m_Choose1Btn{this, "Choose1Btn"};
    Widget<CustomButton> m_Choose2Btn{this, "Choose2Btn"};
    Widget<CustomButton> m_RandomBtn{this, "RandomBtn"};
    Widget<TextBase> m_Caption{this, "Caption2"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    void DropPosters();
    void Choose(CustomButton* btn);
    void OnChosen();

    std::array<Tween, 2> m_Drops;
};

}  // namespace CUI::View
