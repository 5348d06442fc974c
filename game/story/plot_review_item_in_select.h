// Where the story forks on the map of a chapter.
#pragma once

#include "engine/scene/widget.h"
#include "ui/controls/custom_button.h"

namespace Velmark::Core::Model {
struct PlotReviewPartCfg;
}

namespace CUI::View {

class PlotReviewItemInSelect final : public Component {
public:
    int ID = 0;  // the part before the fork

    void SetCfg();
    void SetData(const std::vector<int>& finished) { serList = finished; }

private:
    Widget<CustomButton> btn{this, "btn"};

    void OnCreate() override;

    void SelectHandler();
    void ClickFuc(const Value& data);

    const Velmark::Core::Model::PlotReviewPartCfg* cfg = nullptr;
    std::vector<int> serList;
};

}  // namespace CUI::View
