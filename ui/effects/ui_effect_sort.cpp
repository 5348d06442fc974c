/*
 * Collects the drawables below its node once, at creation, and gives them one order; ChangeSort
 * applies a new order to this same list.
 */
#include "ui/effects/ui_effect_sort.h"

#include "engine/gfx/material.h"

ENG_CLASS(UIEffectSort, eng::Component, FIELD(sortingOrder))

void UIEffectSort::OnCreate() {
    const auto all = node->Below<eng::Drawable>(true);
    m_EffectRend.assign(all.begin(), all.end());
    Sort();
}

void UIEffectSort::ChangeSort(int order) {
    sortingOrder = order;
    Sort();
}

void UIEffectSort::Sort() {
    for (const auto& part : m_EffectRend) {
        // Drawables destroyed since creation are skipped.
        if (!part) continue;
        part->order = sortingOrder;
        part->OwnMaterial().queue = sortingOrder;  // in front of a canvas of the same order
    }
}
