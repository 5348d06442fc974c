/*
 * Declares a full-screen form that gathers toggle groups, a tree, a tree table, a scroll list, a
 * grid, a line pool and draggable cards. Each control is a member tied to the form by the string
 * in its initializer, so string and node name have to change together. Setup enters through
 * InitUI, and the private helpers take the toggles and cards they work on as arguments.
 */
#pragma once

#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_full_screen.h"
#include "ui/lists/common_scroll_list.h"
#include "ui/lists/drag2d_handler.h"
#include "ui/lists/ui_tree_table.h"
#include "ui/lists/ui_tree_view.h"

namespace CUI::View {

// Tabs, lists and trees with something in them, for those who make forms. Opened by name only.
class GalleryListsUI final : public BaseFullScreen {
    Widget<CustomButton> m_Back{this, "BackBtn"};
    Widget<CustomToggleGroup> m_Kinds{this, "Kinds"};
    Widget<CustomToggleGroup> m_Songs{this, "Songs"};
    Widget<UITreeView> m_Friends{this, "Friends"};
    Widget<UI_TreeTable> m_Ranks{this, "Ranks"};
    Widget<CommonScrollList<int>> m_Tickets{this, "Tickets"};
    Widget<CommonGridView<int>> m_Bag{this, "Bag"};
    Widget<ListPool> m_Lines{this, "Lines"};
    Widget<CustomButton> m_TalkBtn{this, "TalkBtn"};
    // One name covers a whole set of nodes here, where the single widgets above each stand for
    // one.
    WidgetList<Node> m_Places{this, "Place"};
    WidgetList<Drag2DHandler> m_Cards{this, "Card"};

    void InitUI() override;

    void NameKind(CustomToggle* kind);
    void ShowSongs(CustomToggle* kind);
    void AddFriends();
    void AddRanks();
    void FillStore();
    void Swap(int index, Drag2DHandler* card);
};

}  // namespace CUI::View
