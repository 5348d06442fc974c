// Lists and grids of any length. The concrete list names its entry and its context, which all of its cells share, and
// is registered with CellList as its base:
//
//     struct ScoreCell : VirtualCell<Score, ScoreContext> { void UpdateContent(const Score& item) override; };
//     struct ScoreList : VirtualList<Score, ScoreContext> {};
//     ENG_CLASS(ScoreList, eng::CellList)
//
//     list->Update(items);
#pragma once

#include "engine/ui/cell_list.h"

namespace eng {

template <class T, class Context>
class VirtualCell : public Component {
public:
    int index = -1;  // set before every binding
    Context* context = nullptr;

    virtual void Initialize() {}  // once, when the cell is made
    virtual void UpdateContent(const T& entry) = 0;

    // At every movement: where its middle is in the view, from 0 at the start to 1 at the end, and in units from the
    // middle of the view.
    virtual void UpdatePosition(float, float) {}
};

template <class T, class Context>
class VirtualList : public CellList {
public:
    Context context;

    // Copies the list and binds the visible cells again. The context stays as it is.
    void Update(std::vector<T> entries) {
        m_Entries = std::move(entries);
        Relayout();
    }
    const std::vector<T>& Entries() const { return m_Entries; }
    int Count() const override { return static_cast<int>(m_Entries.size()); }

protected:
    using CellOf = VirtualCell<T, Context>;

    Component* PrepareCell(Node* made) override {
        auto* prepared = made->Get<CellOf>();
        if (!prepared) return nullptr;
        prepared->context = &context;
        prepared->Initialize();
        return prepared;
    }
    void BindCell(Component* bound, int index) override {
        auto* target = static_cast<CellOf*>(bound);
        target->index = index;
        target->UpdateContent(m_Entries[static_cast<size_t>(index)]);
    }
    void MoveCell(Component* moved, float normalised, float local) override {
        static_cast<CellOf*>(moved)->UpdatePosition(normalised, local);
    }

private:
    std::vector<T> m_Entries;
};

template <class T, class Context>
class VirtualGrid : public VirtualList<T, Context> {
public:
    int cellsPerRow = 1;
    float cellAcross = 100;  // size and gap of the cells side by side
    float gapAcross = 0;

protected:
    // Once, before the first cell is made.
    virtual void SetupCellTemplate() = 0;

    Node* CellTemplate() override {
        if (!m_IsSetUp) {
            m_IsSetUp = true;
            SetupCellTemplate();
        }
        return VirtualList<T, Context>::CellTemplate();
    }
    int CellsPerRow() const override { return cellsPerRow; }
    float StepAcross() const override { return cellAcross + gapAcross; }

private:
    bool m_IsSetUp = false;
};

}  // namespace eng
