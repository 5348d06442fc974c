// What a payment has brought rises over the screen and fades.
#pragma once

#include <vector>

#include "engine/anim/tween.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class GuildContributeFloatUI final : public BasePop {
public:
    void SetUI(int fund, int contribution);

private:
    Widget<Node> m_Item1{this, "Item1"};
    Widget<Node> m_Item2{this, "Item2"};
    Widget<TextBase> m_GrowVal1{this, "GrowVal1"};
    Widget<TextBase> m_GrowVal2{this, "GrowVal2"};

    void InitUI() override;

    Vec2 m_Start1, m_Start2;
    std::vector<Tween> m_Motions;
};

}  // namespace CUI::View
