// The player's works by genre, those with something to do first.
#pragma once

#include "engine/ui/scroll_view.h"
#include "game/star_video/work_widgets.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

class StarVideoMainUI final : public BaseFullScreen {
public:
    static bool InfoComparison(const AVWorkPtr& a, const AVWorkPtr& b);  // a stands before b

private:
    Widget<CustomToggleGroup> m_TabNav{this, "TabNav"};
    Widget<ScrollView> m_Wall{this, "Wall"};
    Widget<ListPool> m_ItemGridsPool{this, "ItemsGrids"};
    Widget<Node> m_NoItems{this, "NoItems"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;
    void RemoveListeners() override { EndLoading(); }

    void OnTabSelected(CustomToggle* toggle);
    void RefreshUI() { ShowUI(m_LastToggle); }
    void ShowUI(int toggleId);
    void EndLoading();

    int m_LastToggle = 0;  // the genre; 0 for all
    bool m_IsLoading = false;
};

}  // namespace CUI::View
