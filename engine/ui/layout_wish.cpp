/*
 * Turns what a node's LayoutItem, its size-wishing components and its Fitter say into numbers for
 * one axis at a time. A size of 0 or more in an enabled LayoutItem wins over the components. A
 * negative number means no wish: PreferredSize lifts it to 0, while WishOf first reads it as a
 * sign to stretch and then lifts it to the least size.
 */
#include "engine/ui/layout_wish.h"

#include <algorithm>

namespace eng {
namespace {

const LayoutItem* ItemOf(const Node* node) {
    const auto* item = node->Get<LayoutItem>();
    return item && item->Enabled() ? item : nullptr;
}

// What the components of the node would like; a group among them decides alone. Below 0 when none minds.
float ContentSize(const Node* node, Axis axis) {
    float size = -1;
    for (const Component* component : node->Components()) {
        const auto* wish = component->Enabled() ? As<SizeWish>(component) : nullptr;
        if (!wish) continue;
        const float wanted = axis == Axis::X ? wish->PreferredWidth() : wish->PreferredHeight();
        // Returns even a negative wish, and drops larger ones found before it.
        if (As<LayoutGroup>(component)) return wanted;
        size = std::max(size, wanted);
    }
    return size;
}

}  // namespace

float PreferredSize(const Node* node, Axis axis) {
    const LayoutItem* item = ItemOf(node);
    const float said = !item ? -1 : axis == Axis::X ? item->preferredWidth : item->preferredHeight;
    return std::max(said >= 0 ? said : ContentSize(node, axis), 0.f);
}

LayoutWish WishOf(const Node* child, Axis axis) {
    const bool x = axis == Axis::X;
    const LayoutItem* item = ItemOf(child);
    const auto* fitter = child->Get<Fitter>();
    const bool fitted = fitter && fitter->Enabled() && (x ? fitter->width : fitter->height);

    const float said = !item ? -1 : x ? item->preferredWidth : item->preferredHeight;
    const float flexible = !item ? -1 : x ? item->flexibleWidth : item->flexibleHeight;
    LayoutWish wish;
    wish.given = said < 0 && item && (x ? item->givenWidth : item->givenHeight);
    if (said >= 0) {
        wish.preferred = said;
    } else if (wish.given || fitted) {
        wish.preferred = ContentSize(child, axis);
    } else {
        // Neither given nor fitted, so the size that the node has now counts as its wish.
        wish.preferred = x ? child->Width() : child->Height();
    }
    // Must come before the next two lines lift a negative wish. With no content and a minimum of
    // 40, preferred is -1 here, so flexible becomes 1, and preferred ends at 40.
    wish.flexible = flexible >= 0 ? flexible : wish.preferred < 0 ? 1 : 0;
    wish.least = item ? std::max(x ? item->minWidth : item->minHeight, 0.f) : 0;
    wish.preferred = std::max(wish.preferred, wish.least);
    return wish;
}

}  // namespace eng
