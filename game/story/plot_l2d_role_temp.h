// A puppet that stands in for somebody who isn't drawn yet, with that one's name on a label.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/story/plot_l2d_npc_ctrler.h"

class PlotL2dRoleTemp final : public PlotL2dNpcCtrler {
    eng::Widget<eng::TextBase> NameLabel{this, "NameLabel", eng::kOptional};

    void Init() override;
    void BodyTo(bool isRefresh, int flag) override;
    void StartBlink() override {}
    void StopBlink() override {}
    void StartTalk() override {}
    void StopTalk() override {}
};
