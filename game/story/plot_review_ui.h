// The main story, chapter by chapter. It is a new player's first screen, and plays the opening by itself.
#pragma once

#include "game/story/plot_review_level.h"
#include "game/story/plot_review_scroll_rect.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

class PlotReviewUI final : public BaseFullScreen {
public:
    void TaskSelectToChapter(int chapter);  // turns to it in a moment; chapters count from 1

private:
    Widget<PlotReviewScrollRect> ScrollHoriList{this, "ScrollHoriList"};
    Widget<Node> viewport{this, "viewport"};
    Widget<CustomButton> m_TargetFrontBtn{this, "TargetFrontBtn"};
    Widget<CustomButton> m_TargetNextBtn{this, "TargetNextBtn"};
    Widget<TextBase> txtCurSectionNum{this, "txtCurSectionNum"};
    Widget<TextBase> txtCurSectionRate{this, "txtCurSectionRate"};
    Widget<CustomButton> m_AllBtn{this, "AllBtn"};
    Widget<Node> ListPanel{this, "ListPanel"};
    Widget<CustomButton> m_ListPanelMask{this, "ListPanelMask"};
    Widget<CustomButton> m_FoldUp{this, "FoldUp"};
    Widget<CustomToggleGroup> m_ItemsSelectGroup{this, "ItemsGrids"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    void OnList();
    void PlayOpeningOnce();
    void Refresh();
    void RefreshMap();

    void ShowList(bool isShow);
    void Select(int index);
    void ShowChapter(int index);
    void ShowBackground();
    void LoadMap();
    void Previous();
    void Next();
    void OnEndDrag();

    Ref<PlotReviewLevel> plotReviewLevel;
    int menuSelectIndex = 0;
    int lastIndex = -1;  // the chapter whose map was built
    bool m_HasCheckedOpening = false;
};

}  // namespace CUI::View
