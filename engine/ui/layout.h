// Rows, columns and grids place their active children in sibling order, once per frame and only where something
// changed.
//
// A child keeps the size that it has, unless its LayoutItem says that the group gives it (`_` in templates) or how
// large it is to be. A given size follows from the content: texts, pictures, inner groups. Children without such
// content share what is left over of a row or column, and so does everything flexible.
//
// A layout runs in four passes: preferred widths upwards, widths downwards, preferred heights upwards, heights
// downwards. Components that take part in the downward passes implement LayoutHandler; what they change there is laid
// out again in the same frame, three times at most.
#pragma once

#include <span>

#include "engine/scene/node.h"
#include "engine/ui/align.h"
#include "engine/ui/layout_mark.h"
#include "engine/ui/size_wish.h"

namespace eng {

// Lays out at once, with everything below.
void LayoutNow(Node* node);

// The size that the node's content would like to have, without waiting for the frame's layout.
Vec2 PreferredSize(Node* node);

enum class Axis { X, Y };

// Parents run before their children. A component that is no group itself stands below one, or asks for its first layout
// with MarkLayout.
struct LayoutHandler {
    virtual void SetLayoutHorizontal() = 0;
    virtual void SetLayoutVertical() = 0;
};

// What a group above should know about this node. Sizes below 0 are not set. Code that changes a field at run time
// calls Changed afterwards.
class LayoutItem : public Component {
public:
    bool ignore = false;  // the group leaves this node alone
    bool givenWidth = false;
    bool givenHeight = false;
    float minWidth = -1, minHeight = -1;
    float preferredWidth = -1, preferredHeight = -1;
    float flexibleWidth = -1, flexibleHeight = -1;  // share of what is left over

    void Changed();

    void OnEnable() override { Changed(); }
    void OnDisable() override { Changed(); }
    void OnAnimated() override { Changed(); }
};

// Lists ask whether a node has one. Code that changes a field at run time calls Changed afterwards.
class LayoutGroup : public Component, public SizeWish, public LayoutHandler {
public:
    Align align = Align::TopLeft;                                // of the children in what is left over
    float padding = 0;                                           // between the edges and the children
    float padLeft = 0, padRight = 0, padTop = 0, padBottom = 0;  // beyond that

    void Changed();

    float PreferredWidth() const final { return m_Preferred.x; }
    float PreferredHeight() const final { return m_Preferred.y; }

    void OnEnable() override { Changed(); }
    void OnAnimated() override { Changed(); }

protected:
    friend class Layouter;

    // How much room the children need.
    virtual float RoomFor(std::span<Node* const> children, Axis axis) const = 0;

    float Room(Axis axis) const;                                        // of the node, without the padding
    void Place(Node* child, Axis axis, float start, float size) const;  // from the left or upper edge of that room
    std::vector<Node*> PlacedChildren() const;

private:
    void Measure(Axis axis);  // the upward passes
    float Padding(Axis axis) const;

    Vec2 m_Preferred;
};

// The common base of rows and columns.
class Line : public LayoutGroup {
public:
    float gap = 0;
    bool stretch = false;  // all given sizes grow until the line is full

    void SetLayoutHorizontal() override { Arrange(Axis::X); }
    void SetLayoutVertical() override { Arrange(Axis::Y); }

protected:
    explicit Line(Axis along) : m_Along(along) {}
    float RoomFor(std::span<Node* const> children, Axis axis) const override;

private:
    void Arrange(Axis axis);

    Axis m_Along;
};

class Row : public Line {
public:
    Row() : Line(Axis::X) {}
};

class Column : public Line {
public:
    Column() : Line(Axis::Y) {}
};

class Grid : public LayoutGroup {
public:
    Vec2 cell{100, 100};
    Vec2 gap;
    int columns = 0;  // 0: as many as fit

    void SetLayoutHorizontal() override { Arrange(Axis::X); }
    void SetLayoutVertical() override { Arrange(Axis::Y); }

protected:
    float RoomFor(std::span<Node* const> children, Axis axis) const override;

private:
    void Arrange(Axis axis);
    int ColumnCount() const;
};

// Gives its own node the preferred size, per axis.
class Fitter : public Component, public LayoutHandler {
public:
    bool width = true;
    bool height = true;

    void SetLayoutHorizontal() override;
    void SetLayoutVertical() override;

    void OnEnable() override { MarkLayout(node); }
    void OnAnimated() override { MarkLayout(node); }
};

}  // namespace eng
