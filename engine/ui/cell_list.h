// The common part of long lists and grids, which hold only the cells in view; see virtual_list.h. Cells lie in rows; a
// row is one cell in a list.
#pragma once

#include <vector>

#include "engine/anim/tween.h"
#include "engine/ui/scroll_view.h"

namespace eng {

class CellList : public ScrollView {
public:
    Ref<Node> cell;        // copied for each cell; the first child unless set
    float cellSize = 100;  // of a row, along the way that it scrolls
    float gap = 0;         // between rows
    float paddingHead = 0;
    float paddingTail = 0;

    virtual int Count() const = 0;

    Node* CellAt(int index) const;  // none while it is out of view

    // Binds the visible cells again.
    void Refresh();

    // After a change of cell size, paddings or gaps.
    void Relayout();

    // A fraction of 0, 0.5 or 1 puts the cell at the start, in the middle or at the end of the view.
    void ScrollTo(int index, float seconds, Ease ease = Ease::QuadOut, float fraction = 0, Callback<> done = {});
    void JumpTo(int index, float fraction = 0);

    void OnCreate() override;
    void OnEnable() override;
    void OnLate() override;
    void OnRect() override;
    void OnDragReady(PointerEvent& event) override;

protected:
    virtual float CellSize() const { return cellSize; }
    virtual Node* CellTemplate() { return cell.Get(); }

    // For grids: cells side by side, in the middle of the row.
    virtual int CellsPerRow() const { return 1; }
    virtual float StepAcross() const { return 0; }

    // What the typed lists do with their cells.
    virtual Component* PrepareCell(Node* made) = 0;
    virtual void BindCell(Component* bound, int index) = 0;
    virtual void MoveCell(Component* moved, float normalised, float local) = 0;

private:
    struct Cell {
        Ref<Node> node;
        Ref<Component> component;
        int index = -1;
    };

    float Step() const { return CellSize() + gap; }
    float StartOf(int index) const;
    float OffsetOf(int index, float fraction) const;
    float Along(Vec2 size) const { return vertical ? size.y : size.x; }
    Vec2 AsOffset(float along) const { return vertical ? Vec2{0, along} : Vec2{along, 0}; }
    void Arrange(bool bindAll);
    bool MakeCells(size_t count);
    void Place(Node* placed, int index) const;

    std::vector<Cell> m_Cells;  // the cell of an index is that of the same remainder
    Vec2 m_ArrangedAt;
    Tween m_Way;
};

}  // namespace eng
