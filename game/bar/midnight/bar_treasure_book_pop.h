// The album of what guests have left behind.
#pragma once

#include "game/bar/midnight/letter_ui.h"
#include "ui/framework/base_pop.h"
#include "ui/reddot/ui_red_tip.h"

namespace CUI::View {

class TreasureBookItem final : public CustomToggle {
public:
    // Points at the config row without owning it, so the row must outlive the cell. Null until
    // BindCfg has run.
    const Velmark::Core::Model::PlayBarTreasureCfg* ItemCfg = nullptr;

    void BindCfg(const Velmark::Core::Model::PlayBarTreasureCfg& row);

private:
    Widget<TextBase> nameTxt{this, "Name"};
    Widget<Image> iconImg{this, "Icon"};
    Widget<Node> iconNoneImg{this, "IconNone"};
    Widget<UI_RedTip> redTip{this, "Redpoint"};
};

class BarTreasureBookPop final : public BasePop {
public:
    // To be called after the form is opened, as InitUI fills no cells.
    void OpenTreasureBook();

private:
    // The group and the pool below sit on the same node, so the pooled cells are also the toggles
    // to choose from.
    Widget<CustomToggleGroup> m_ItemSelectGroup{this, "Entries"};
    Widget<ListPool> m_ItemGridsPool{this, "Entries"};
    Widget<LetterUI> LetterPage{this, "LetterPage"};

    void InitUI() override;

    void UpdateItemGrid();
    void OnItemSelected(CustomToggle* toggle);
};

}  // namespace CUI::View
