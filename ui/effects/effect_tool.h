// Shows an effect on a node that holds nothing else, or removes it.
//
//     Start(EffectTool::ShowEffect(true, node, "ui_quanquan_3", {}, 1, UINodesManager::kAbovePops));
#pragma once

#include "engine/loop/routine.h"
#include "engine/scene/node.h"

struct EffectTool {
    static eng::Routine ShowEffect(bool isShow, eng::Ref<eng::Node> parent, std::string effectName, eng::Vec3 pos,
                                   float scale, int sortNum, eng::Callback<eng::Node*> action = {});
};
