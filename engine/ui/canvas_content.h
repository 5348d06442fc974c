// The drawables of a canvas in the order of the tree, with the groups and masks that act on them. The list is made anew
// only when the tree has changed. For the engine's own use.
#pragma once

#include <optional>
#include <vector>

#include "engine/base/math.h"

namespace eng {

class Canvas;
class DrawList;
class Drawable;
class Graphic;
class Group;
class Node;
class RectMask;
struct View;

class CanvasContent {
public:
    struct Item {
        Drawable* drawable;
        Graphic* graphic;  // none for effects and figures of a stage
        int canvas;        // indices of the nearest ones above; -1 is none
        int group;
        int mask;
        bool hidden;  // by the mask that it belongs to; still takes touches
    };

    void Update(const Canvas& canvas);
    const std::vector<Item>& Items() const { return m_Items; }

    // Reads what all canvases, groups and masks say now.
    void Refresh(const View& view);
    int Order(const Item& item) const;
    float Alpha(const Item& item) const;
    bool TakesTouches(const Item& item) const;
    const Rect* Clip(const Item& item) const;  // in pixels; none when nothing clips it

private:
    struct CanvasState {
        const Canvas* canvas;
        int above;
        int order;
        bool takesTouches;
    };
    struct GroupState {
        const Group* group;
        int above;
        float alpha;
        bool takesTouches;
    };
    struct MaskState {
        const Node* node;
        int above;
        Rect area;
    };

    void Walk(const Node* node, int canvas, int group, int mask);

    uint32_t m_TreeStamp = 0;
    std::vector<Item> m_Items;
    std::vector<CanvasState> m_Canvases;
    std::vector<GroupState> m_Groups;
    std::vector<MaskState> m_Masks;
};

}  // namespace eng
