/*
 * Shows a long list with a small pool of cells that are used again as the offset moves. Creation
 * sets up the node that holds the cells, and Relayout sizes it from the count and binds all anew.
 * After that OnLate compares the offset with the one last arranged and lets Arrange bind only the
 * cells whose index changed. JumpTo and ScrollTo turn an index into an offset and share that path.
 * Derived lists supply the count and the hooks that prepare, bind and move a cell.
 */
#include "engine/ui/cell_list.h"

#include <algorithm>
#include <cmath>

#include "engine/base/log.h"
#include "engine/scene/world.h"

ENG_CLASS(eng::CellList, eng::ScrollView, FIELD(cell), FIELD(cellSize), FIELD(gap), FIELD(paddingHead),
          FIELD(paddingTail))

namespace eng {

// The cells get a node of their own, which the template lies beside.
void CellList::OnCreate() {
    if (!viewport) viewport = node;
    if (!cell) cell = viewport->Child(0);
    if (cell) cell->SetActive(false);
    if (!content) {
        content = Node::Create("Content", viewport.Get());
        content->SetAnchors(vertical ? Vec2{0, 1} : Vec2{0, 0}, vertical ? Vec2{1, 1} : Vec2{0, 1});
        content->SetPivot(vertical ? Vec2{0.5f, 1} : Vec2{0, 0.5f});
    }
    // A copy of a live list brings cells along that nobody binds.
    const std::vector<Node*> copied(content->Children().begin(), content->Children().end());
    // Walks a copy of the children, so that destroying some can't disturb the loop.
    for (Node* child : copied) {
        if (child != cell.Get()) Destroy(child);
    }
    ScrollView::OnCreate();
}

void CellList::OnEnable() {
    Relayout();
}

void CellList::OnRect() {
    if (ActiveAndEnabled()) Relayout();
}

void CellList::OnDragReady(PointerEvent& event) {
    m_Way.Kill();
    ScrollView::OnDragReady(event);
}

void CellList::OnLate() {
    ScrollView::OnLate();
    // Drags and tweens only change the offset; the cells follow here.
    if (Offset() != m_ArrangedAt) Arrange(false);
}

void CellList::Refresh() {
    Arrange(true);
}

void CellList::Relayout() {
    if (!content) return;  // it isn't created yet
    // Rounds up, so that a row begun counts in full: 10 cells at 3 per row give 12 / 3 = 4 rows.
    const int rows = (Count() + CellsPerRow() - 1) / CellsPerRow();
    // No gap follows the last row: 4 rows of 100 with gaps of 10 take 4 * 110 - 10 = 430.
    const float cells = rows ? static_cast<float>(rows) * Step() - gap : 0;
    const float length = paddingHead + cells + paddingTail;
    vertical ? content->SetHeight(length) : content->SetWidth(length);
    // A list that got shorter may leave the old offset beyond its new end.
    if (Along(Offset()) > Along(Range())) SetOffset(Range());
    Arrange(true);
}

float CellList::StartOf(int index) const {
    const int row = index / CellsPerRow();
    return paddingHead + static_cast<float>(row) * Step();
}

float CellList::OffsetOf(int index, float fraction) const {
    const float start = StartOf(std::clamp(index, 0, std::max(Count() - 1, 0)));
    // The room that the cell leaves in the view. With a view of 500, a cell of 100 and a fraction
    // of 0.5, the cell starts 200 after the view does, unless an end of the list stops it.
    const float spare = Along(ViewSize()) - CellSize();
    return std::clamp(start - spare * fraction, 0.f, Along(Range()));
}

Node* CellList::CellAt(int index) const {
    const auto found = std::find_if(m_Cells.begin(), m_Cells.end(), [&](const Cell& at) { return at.index == index; });
    // Hidden cells carry -1, so a search for -1 could find one of them.
    return found == m_Cells.end() || index < 0 ? nullptr : found->node.Get();
}

void CellList::JumpTo(int index, float fraction) {
    m_Way.Kill();
    SetOffset(AsOffset(OffsetOf(index, fraction)));
    Arrange(false);
}

void CellList::ScrollTo(int index, float seconds, Ease ease, float fraction, Callback<> done) {
    m_Way.Kill();
    const auto move = [this](float along) { SetOffset(AsOffset(along)); };
    // The goal is worked out once, here; a Relayout on the way doesn't change it.
    m_Way = TweenFloat(Along(Offset()), OffsetOf(index, fraction), seconds, Callback<float>(this, move));
    m_Way.SetEase(ease).SetOwner(this).OnDone(std::move(done));
}

// The pool only grows. The template is asked for only when cells are missing, and a copy without
// the wanted component is destroyed and ends the attempt.
bool CellList::MakeCells(size_t count) {
    Node* model = m_Cells.size() < count ? CellTemplate() : nullptr;
    while (model && m_Cells.size() < count) {
        Node* made = Instantiate(model, content.Get());
        made->SetActive(true);
        Component* component = nullptr;
        Guard(this, "Initialize", [&] { component = PrepareCell(made); });
        if (!component) {
            Destroy(made);
            break;
        }
        m_Cells.push_back({made, component});
    }
    if (m_Cells.size() >= count) return true;
    LogOnce(LogLevel::Error, Describe(), Describe() + " has no template with its kind of cell");
    return false;
}

void CellList::Arrange(bool bindAll) {
    if (!content || !ActiveAndEnabled()) return;
    m_ArrangedAt = Offset();
    const float offset = Along(m_ArrangedAt);
    const float view = Along(ViewSize());
    const int perRow = CellsPerRow();
    // One row more than fit, as the view may begin in the middle of one: a view of 500 with cells
    // of 100 and gaps of 10 gives 5 + 1 = 6.
    const int rows = static_cast<int>(std::ceil((view + gap) / Step())) + 1;
    // The first index of the row at the head of the view; row 0 while the offset is still within
    // the padding.
    const int first = std::max(static_cast<int>((offset - paddingHead) / Step()), 0) * perRow;
    const int end = std::min(first + rows * perRow, Count());

    const size_t needed = static_cast<size_t>(std::min(rows * perRow, Count()));
    // The remainder depends on the size of the pool: index 7 is in cell 1 of 6, but in cell 0 of
    // 7.
    bindAll |= m_Cells.size() < needed;  // indices move to other cells
    if (!MakeCells(needed)) return;
    for (int index = first; index < first + static_cast<int>(m_Cells.size()); ++index) {
        // With 6 cells and indices from 4, cells 4, 5, 0, 1, 2, 3 are used. One row further, only
        // index 10 is new and takes the cell that 4 left; the others stay bound.
        Cell& shown = m_Cells[static_cast<size_t>(index) % m_Cells.size()];
        shown.node->SetActive(index < end);
        if (index >= end) {
            // Forgetting the index makes the cell bind again when it is next needed.
            shown.index = -1;
            continue;
        }
        if (shown.index != index || bindAll) {
            shown.index = index;
            Place(shown.node.Get(), index);
            Guard(shown.component.Get(), "UpdateContent", [&] { BindCell(shown.component.Get(), index); });
        }
        const float middle = StartOf(index) + CellSize() / 2 - offset;
        // Counted from the middle of the view, upwards if vertical: in a view of 500, a cell whose
        // middle is 100 from the head gets 150, or -150 if horizontal.
        const float local = vertical ? view / 2 - middle : middle - view / 2;
        Guard(shown.component.Get(), "UpdatePosition",
              [&] { MoveCell(shown.component.Get(), view > 0 ? middle / view : 0, local); });
    }
}

// In the middle of its row. In a list, the template says how it lies across.
void CellList::Place(Node* placed, int index) const {
    const int perRow = CellsPerRow();
    const float along = StartOf(index) + CellSize() / 2;
    // Columns lie evenly about the middle: 3 per row with a step of 120 gives -120, 0 and 120.
    const float across = (static_cast<float>(index % perRow) - static_cast<float>(perRow - 1) / 2) * StepAcross();
    Vec2 least = placed->AnchorMin();
    Vec2 most = placed->AnchorMax();
    // Reckons with the middle of the cell, whatever its pivot; the last line turns it back into a
    // position of the pivot.
    Vec2 middle = placed->AnchoredPosition() - (placed->Pivot() - Vec2{0.5f, 0.5f}) * placed->Size();
    if (vertical) {
        least.y = most.y = 1;
        middle.y = -along;
        if (StepAcross() > 0) {
            least.x = most.x = 0.5f;
            middle.x = across;
        }
    } else {
        least.x = most.x = 0;
        middle.x = along;
        if (StepAcross() > 0) {
            least.y = most.y = 0.5f;
            middle.y = -across;
        }
    }
    placed->SetAnchors(least, most);
    placed->SetAnchoredPosition(middle + (placed->Pivot() - Vec2{0.5f, 0.5f}) * placed->Size());
}

}  // namespace eng
