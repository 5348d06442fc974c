// The choice at a fork of the story.
#pragma once

#include "engine/ui/image.h"
#include "ui/overlays/confirm_top.h"

namespace Velmark::Core::Model {
struct PlotReviewPartCfg;
}

namespace CUI::View {

class PlotReviewReSelectUI final : public BasePop {
public:
    using Part = Velmark::Core::Model::PlotReviewPartCfg;

    static void OpenUI(const Part& fork);

private:
    Widget<RawImage> rawImage1{this, "rawImage1"};
    Widget<TextBase> text{this, "text"};
    WidgetList<Node> m_Ways{this, "Way"};
    WidgetList<Image> m_Covers{this, "Cover"};
    WidgetList<CustomButton> m_CustomBtns{this, "CustomBtn"};

    void InitUI() override;
    void OnHide() override;

    void SetCfg(const Part& row);
    void CustomBtnHandler(CustomButton* button);

    const Part* cfg = nullptr;
    int useCost = 0;  // silver; it is reported with every choice, and the server says which ones cost it
};

// Asks before the player chooses again. Its text is the price.
class PlotReviewReSelectPop final : public ConfirmTop {};

}  // namespace CUI::View
