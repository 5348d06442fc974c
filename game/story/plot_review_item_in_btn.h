// A part of the story on the map of its chapter.
#pragma once

#include "engine/anim/tween.h"
#include "engine/scene/widget.h"
#include "ui/controls/custom_button.h"

namespace Velmark::Core::Model {
struct PlotReviewPartCfg;
}

namespace CUI::View {

enum class PlotReviewStatue { isLock = 1, isLight, isCanClick };  // isLight: it was seen

class PlotReviewItemInBtn final : public Component {
public:
    int ID = 0;  // a row of PlotReviewPartCfg
    PlotReviewStatue status = PlotReviewStatue::isLock;

    void SetCfg();
    void SetData(const std::vector<int>& finished);

private:
    using Part = Velmark::Core::Model::PlotReviewPartCfg;

    Widget<CustomButton> btn{this, "btn"};
    Widget<TextBase> txt{this, "txt"};
    Widget<Node> locki{this, "locki"};
    Widget<Node> arrowi{this, "arrowi"};

    void OnCreate() override;

    PlotReviewStatue Judge(const std::vector<int>& finished) const;
    void SetStatue();
    void DoMove();
    void DoMoveOver();
    void BtnClickHandler();
    static void OverPlotAction(const Part& part);

    const Part* cfg = nullptr;
    std::vector<int> trunkIDs;    // the parts that it follows
    std::vector<int> brotherIDs;  // the ways of its fork, itself among them
    Tween m_Bounce;
};

}  // namespace CUI::View
