/*
 * Measures the frame in which many red dots change at once, without drawing it. A bare app gets
 * the UI root and the tip manager first, then one dot per key.
 */
#include "bench/interface.h"

#include "engine/loop/app.h"
#include "engine/programs/stopwatch.h"
#include "engine/scene/node.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/reddot/red_tip_manager.h"
#include "ui/reddot/ui_red_tip.h"

namespace {

// Of items, of which each has a dot. The dots of their tab and of the entry follow.
double MillisecondsForRedDots(int changes) {
    eng::App app({.headless = true, .byHand = true});
    UINodesManager::InitRoot();
    RedTipManager& tips = RedTipManager::Instance();
    tips.Init();
    for (int key = 0; key < changes; ++key) {
        auto* dot = eng::Node::Create("Redpoint", UINodesManager::NormalUIRoot())->Add<UI_RedTip>();
        dot->tipType = TipType::PropItem;
        dot->key = key + 1;
    }
    // Work that new nodes do in their first frame stays out of the timing.
    app.RunFrame(0);
    bool on = false;
    return eng::Quickest(20, [&] {
        // Flipped in each run, so that every run changes all dots; repeating the same state would
        // measure notices that alter nothing.
        on = !on;
        for (int key = 0; key < changes; ++key)
            tips.Notice(TipType::PropItem, on, key + 1);
        app.RunFrame(0);
    });
}

}  // namespace

std::vector<eng::Figure> MeasureInterface() {
    return {{"frame in which 200 red dots change", MillisecondsForRedDots(200), "ms", 4}};
}
