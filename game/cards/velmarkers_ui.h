/*
 * Declares the gallery screen and its list item. The screen gives each item a card row to draw and
 * a reference to the scroll area, which the item asks about dragging before it opens a card.
 */
#pragma once

#include <functional>

#include "config/rows/cards.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_progress.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_full_screen.h"
#include "ui/lists/scroll_behaviours.h"
#include "ui/texts/gradient_ui.h"

namespace CUI::View {

class VelmarkerItem final : public Component, public IPoolItem<const Velmark::Core::Model::CardCfg*> {
public:
    // Set by the screen when it creates the list. While it is null, a press opens the card without
    // asking about dragging.
    Ref<ScrollClickRect> Gallery;

    void BindData(const Velmark::Core::Model::CardCfg* const& card) override;

private:
    Widget<Image> m_Frame{this, "itembg"};
    // Picture and button are two components of the same node, and so are the name and its gradient
    // below.
    Widget<Image> m_Picture{this, "roleimg"};
    Widget<CustomButton> m_Button{this, "roleimg"};
    Widget<Node> m_OwnedMark{this, "mark"};
    Widget<Image> m_Profession{this, "profession"};
    Widget<TextBase> m_Name{this, "rolename"};
    Widget<GradientUI> m_NameGradient{this, "rolename"};

    void OpenDetail();

    int m_CardId = 0;
};

// The gallery: every card that can be collected, and which of them the player has.
class VelmarkersUI final : public BaseFullScreen {
public:
    // The filter returns true for the rows to keep. It runs only within the call.
    void RefreshUI(const std::function<bool(const Velmark::Core::Model::CardCfg&)>& filter);

private:
    Widget<ScrollClickRect> m_ScrollGrids{this, "ScrollGrids"};
    Widget<ListPool> m_ItemsGrids{this, "ItemsGrids"};
    Widget<CustomProgress> m_ColProgress{this, "ColProgress"};
    Widget<CustomToggleGroup> m_FilterTabs{this, "FilterTabs"};  // each is named as its quality; "0" shows all

    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    void ShowTab(CustomToggle* tab);
    void ShowProgress();
};

}  // namespace CUI::View
