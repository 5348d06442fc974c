// Lists and grids of any length in which one entry can be selected; see engine/ui/virtual_list.h. A cell reads from its
// context whether it is the selected one, and says when it is tapped:
//
//     class GuildCell final : public VirtualCell<GuildInfo, CellContext>, public PointerClickHandler {
//         void UpdateContent(const GuildInfo& guild) override { m_Mark->SetActive(index == context->SelectedIndex); … }
//         void OnPointerClick(PointerEvent&) override { context->OnCellClicked(index); }
//     };
//     class GuildScrollView final : public CommonScrollList<GuildInfo> {};
//     ENG_CLASS(GuildCell, eng::Component)
//     ENG_CLASS(GuildScrollView, eng::CellList)
//
//     m_Guilds->OnCellClicked([this](int index) {
//         m_Guilds->ScrollTo(index, 0.2f, Ease::QuadOut, Alignment::Middle);
//     });
//     m_Guilds->UpdateData(guilds);
#pragma once

#include "engine/ui/virtual_list.h"
#include "ui/framework/names.h"

namespace CUI::UI {

// Where a cell comes to lie in the view.
enum class Alignment { Upper, Middle, Lower };

constexpr float FractionOf(Alignment alignment) {
    return alignment == Alignment::Upper ? 0 : alignment == Alignment::Lower ? 1 : 0.5f;
}

// What all cells of a list know.
struct CellContext {
    int SelectedIndex = -1;
    Callback<int> OnCellClicked;
};
using GridCellContext = CellContext;

// What lists and grids have in common.
template <class Base, class T>
class SelectableCells : public Base {
public:
    void UpdateData(std::vector<T> datas) { this->Update(std::move(datas)); }
    void UpdateContents(std::vector<T> datas) { this->Update(std::move(datas)); }
    int DataCount() const { return this->Count(); }

    void OnCellClicked(Callback<int> callback) { this->context.OnCellClicked = std::move(callback); }
    virtual void UpdateSelection(int index) = 0;

    // Both select the entry and bring it into view.
    void ScrollTo(int index, float duration, Ease easing, Alignment alignment) {
        UpdateSelection(index);
        Base::ScrollTo(index, duration, easing, FractionOf(alignment));
    }
    void JumpTo(int index, Alignment alignment) {
        UpdateSelection(index);
        Base::JumpTo(index, FractionOf(alignment));
    }

    float PaddingTop() const { return this->paddingHead; }
    void SetPaddingTop(float padding) { Change(this->paddingHead, padding); }
    float PaddingBottom() const { return this->paddingTail; }
    void SetPaddingBottom(float padding) { Change(this->paddingTail, padding); }

protected:
    void Select(int index) {
        this->context.SelectedIndex = index;
        this->Refresh();
    }
    void Change(float& measure, float value) {
        measure = value;
        this->Relayout();
    }
};

template <class T>
class CommonScrollList : public SelectableCells<VirtualList<T, CellContext>, T> {
public:
    float Spacing() const { return this->gap; }
    void SetSpacing(float spacing) { this->Change(this->gap, spacing); }

    void UpdateSelection(int index) override {
        if (index != this->context.SelectedIndex) this->Select(index);
    }
};

// Registered with the fields that say how wide it is:
//
//     ENG_CLASS(BackpackGridView, eng::CellList, FIELD(cellsPerRow), FIELD(cellAcross), FIELD(gapAcross))
template <class T>
class CommonGridView : public SelectableCells<VirtualGrid<T, GridCellContext>, T> {
public:
    bool IsUpdate = false;  // the next selection is reported also when it is the same

    void OnSelectionChanged(Callback<int> callback) { m_OnSelectionChanged = std::move(callback); }

    float SpacingY() const { return this->gap; }  // between rows
    void SetSpacingY(float spacing) { this->Change(this->gap, spacing); }
    float SpacingX() const { return this->gapAcross; }
    void SetSpacingX(float spacing) { this->Change(this->gapAcross, spacing); }

    void UpdateSelection(int index) override {
        if (!std::exchange(IsUpdate, false) && index == this->context.SelectedIndex) return;
        this->Select(index);
        m_OnSelectionChanged(index);
    }

private:
    Callback<int> m_OnSelectionChanged;
};

}  // namespace CUI::UI
