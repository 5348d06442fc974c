/*
 * Holds the tree of red dot types as a map from child to parent, so climbing is a lookup, while
 * finding children goes through the whole map.
 */
#include "ui/reddot/tip_type.h"

#include <map>

namespace {

struct Link {
    TipType parent;
    bool withId = false;
};
std::map<TipType, Link> s_Trees;  // by child

}  // namespace

void TipTypeTree::SetParent(TipType tip, TipType parent, bool withId) {
    // Two types can't be each other's parent: RedTipManager::Notice climbs until None and would
    // circle between them forever.
    if (tip == TipType::None || GetParent(parent) == tip) return;
    Link& link = s_Trees[tip];
    link.parent = parent;
    // Once set, it survives later calls without it.
    link.withId |= withId;
}

TipType TipTypeTree::GetParent(TipType tip) {
    const auto found = s_Trees.find(tip);
    return found == s_Trees.end() ? TipType::None : found->second.parent;
}

std::vector<TipType> TipTypeTree::GetAllChild(TipType tip) {
    std::vector<TipType> children;
    for (const auto& [child, link] : s_Trees) {
        if (link.parent == tip) children.push_back(child);
    }
    return children;
}

bool TipTypeTree::IsWithId(TipType tip) {
    const auto found = s_Trees.find(tip);
    return found != s_Trees.end() && found->second.withId;
}
