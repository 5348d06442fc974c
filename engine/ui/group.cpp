/*
 * Answers what the groups above a node say by walking up to the root at each call, with nothing
 * stored. Disabled groups don't count. Changes are told to the listeners below, which then ask
 * again if they need to.
 */
#include "engine/ui/group.h"

ENG_CLASS(eng::Group, eng::Component, FIELD(alpha), FIELD(takesTouches), FIELD_AS(interactable, m_Interactable))

namespace eng {
namespace {

template <class F>
void ForEachAbove(const Node* node, const F& use) {
    for (const Node* at = node; at; at = at->Parent()) {
        const Group* group = at->Get<Group>();
        if (group && group->Enabled()) use(*group);
    }
}

}  // namespace

void Group::SetInteractable(bool interactable) {
    if (interactable == m_Interactable) return;
    m_Interactable = interactable;
    Tell();
}

void Group::Tell() {
    for (GroupListener* listener : node->Below<GroupListener>())
        listener->OnGroupChanged();
}

float Group::AlphaAt(const Node* node) {
    float alpha = 1;
    // Each factor is clamped by itself, so an alpha of 2 can't make up for a 0.5 above it: the
    // result is 0.5.
    ForEachAbove(node, [&](const Group& group) { alpha *= Clamp01(group.alpha); });
    return alpha;
}

bool Group::InteractableAt(const Node* node) {
    bool interactable = true;
    ForEachAbove(node, [&](const Group& group) { interactable &= group.m_Interactable; });
    return interactable;
}

}  // namespace eng
