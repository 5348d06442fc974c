// The bar's list of drinks.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"

namespace Velmark::Core::Model {
struct PlayBarWineCfg;
}

namespace CUI::View {

class WineItem final : public CustomToggle {
public:
    const Velmark::Core::Model::PlayBarWineCfg* WineCfg = nullptr;

    void BindCfg(const Velmark::Core::Model::PlayBarWineCfg& row);

private:
    Widget<Image> iconImg{this, "Icon"};
};

class WinePageUI final : public Component {
public:
    void UpdateWineInfo();  // once it is shown

private:
    Widget<CustomToggleGroup> wineNav{this, "wineNav"};
    Widget<TextBase> wineDescTxt{this, "wineDescTxt"};
    Widget<CustomButton> ChooseWineBtn{this, "ChooseWineBtn"};
    Widget<CustomButton> GuildBtn{this, "GuildBtn"};  // lies over the drink that the first hint points at

    void OnCreate() override;

    void Select(const WineItem& item);
    void OnWineSelected(CustomToggle* toggle);
    void OnChooseWineBtn();
    bool PointAt(const WineItem& item);  // once
    void PointAtServing();

    int32_t CurWineChooseId = 0;
    std::string CurWineName;
};

}  // namespace CUI::View
