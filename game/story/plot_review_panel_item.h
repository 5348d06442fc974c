// A chapter in the list of PlotReviewUI.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_toggle.h"

namespace CUI::View {

// A toggle whose id equals curIndex, the chapter counted from zero. InitData has to set that index
// before the percentage is refreshed, because PlotReviewUI uses it to look up each item's value.
class PlotReviewPanelItem final : public CustomToggle {
public:
    int curIndex = 0;

    void InitData(int index, const std::string& name, int percent);
    void ChangeRate(int percent);

private:
    Widget<Image> m_Cover{this, "Cover"};
    Widget<TextBase> txtName{this, "txtName"};
    Widget<TextBase> txtRate{this, "txtRate"};
    Widget<Image> line{this, "line"};

    void OnCreate() override;

    void OnClickValue(bool isOn);
};

}  // namespace CUI::View
