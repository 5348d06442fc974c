// A grade's cup, and whether the player has it.
#pragma once

#include "config/rows/grades.h"
#include "engine/anim/tween.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

class GradeCupItem final : public UIBaseBehaviour {
public:
    void SetData(const Velmark::Core::Model::GradeCfg& gradeCfg, int grade);
    void Arrive(int step);  // the lowest one first

private:
    Widget<Text> m_Level{this, "Level"};
    Widget<Image> m_GradeBg{this, "BgB"};
    Widget<Image> m_StageImg{this, "StageImg"};
    Widget<Image> m_Cup{this, "Cup"};
    Widget<Node> m_EffectPos{this, "EffectPos"};

    Tween m_Arrival;
};

}  // namespace CUI::View
