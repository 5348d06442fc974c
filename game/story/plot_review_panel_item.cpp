/*
 * Fills a chapter's entry with cover, title and progress, and recolours it whenever its toggle
 * changes.
 */
#include "game/story/plot_review_panel_item.h"

#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(PlotReviewPanelItem, CustomToggle)

namespace CUI::View {

void PlotReviewPanelItem::OnCreate() {
    CustomToggle::OnCreate();
    onValueChanged.Add(Bind<&PlotReviewPanelItem::OnClickValue>(this));
}

void PlotReviewPanelItem::InitData(int index, const std::string& name, int percent) {
    curIndex = index;
    SetToggleId(index);
    // Index 0 gives cover_101 and index 1 gives cover_201, as chapters count from one.
    SpriteTool::SetPlotIcon(Format("cover_{0}01", index + 1), m_Cover.Get());
    txtName->SetText(Format("第{0}章-{1}", ToolKit::GetChineseDigit(index + 1), name));
    ChangeRate(percent);
    // Filling the entry needn't change the toggle, so the look for its present state is applied by
    // hand. Without this a new entry would keep its default colours until first switched.
    OnClickValue(IsOn());
}

void PlotReviewPanelItem::ChangeRate(int percent) {
    txtRate->SetText(Format("{0}%", percent));
}

void PlotReviewPanelItem::OnClickValue(bool isOn) {
    const Color selectNameColor{1, 1, 1, 1};
    const Color selectRateColor = Color::FromBytes(207, 255, 213);
    const Color unSelectColor = Color::FromBytes(189, 181, 188);
    SpriteTool::SetHookIcon(isOn ? "ChapterLine1" : "ChapterLine2", line.Get());
    txtName->SetColor(isOn ? selectNameColor : unSelectColor);
    txtRate->SetColor(isOn ? selectRateColor : unSelectColor);
}

}  // namespace CUI::View
