// The order of nodes, and how they are found.
#include <algorithm>

#include "engine/scene/node.h"
#include "engine/scene/world.h"
#include "engine/ui/layout_mark.h"

namespace eng {

void Node::Detach() {
    World& world = World::Instance();
    std::erase(m_Parent ? m_Parent->m_Children : world.m_Roots, this);
    if (m_Parent && m_Parent->arrangesChildren) MarkLayout(m_Parent);
    // The last value taken is the root's, the one that DestroyScene compares.
    for (const Node* at = m_Parent; at; at = at->m_Parent)
        m_Scene = at->m_Scene;  // a root of its own still belongs to it
    m_Parent = nullptr;
    ++world.m_TreeStamp;
}

// Expects a node that is in no list. An index below 0 appends; others must not exceed the number
// of siblings.
void Node::Attach(Node* parent, int index) {
    World& world = World::Instance();
    m_Parent = parent;
    auto& siblings = parent ? parent->m_Children : world.m_Roots;
    siblings.insert(index < 0 ? siblings.end() : siblings.begin() + index, this);
    if (m_HasRect) UpdateRect();
    // UpdateRect marks only when the local position changes, but here the parent's matrix is
    // another one.
    MarkMatrix();
    if (parent && parent->arrangesChildren) MarkLayout(parent);
    ++world.m_TreeStamp;
}

Node* Node::Child(int index) const {
    return index >= 0 && index < ChildCount() ? m_Children[static_cast<size_t>(index)] : nullptr;
}

// A linear search. A node that Destroy took out of the list gives the number of siblings.
int Node::Index() const {
    const auto& siblings = m_Parent ? m_Parent->m_Children : World::Instance().m_Roots;
    return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

// The index counts after the move: in A B C D, moving A to 2 erases it and inserts it before D,
// giving B C A D. Values out of range go to the first or last place, which ToLast relies on.
void Node::SetIndex(int index) {
    if (Destroyed()) return;
    auto& siblings = m_Parent ? m_Parent->m_Children : World::Instance().m_Roots;
    const int last = static_cast<int>(siblings.size()) - 1;
    const int target = std::clamp(index, 0, last);
    const auto at = siblings.begin() + Index();
    if (at - siblings.begin() == target) return;
    siblings.erase(at);
    siblings.insert(siblings.begin() + target, this);
    if (m_Parent && m_Parent->arrangesChildren) MarkLayout(m_Parent);
    ++World::Instance().m_TreeStamp;
}

void Node::ToLast() {
    SetIndex(INT32_MAX);
}

bool Node::IsBelow(const Node* ancestor) const {
    for (const Node* at = this; at; at = at->m_Parent) {
        if (at == ancestor) return true;
    }
    return false;
}

// Starts at the direct children. When several share a name, a branch that lacks the rest of the
// path is given up and the next one tried.
Node* Node::Find(std::string_view path) const {
    const size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    for (Node* child : m_Children) {
        if (child->name != first) continue;
        if (slash == std::string_view::npos) return child;
        if (Node* found = child->Find(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

namespace {

template <class F>
Node* FirstBelow(std::span<Node* const> nodes, const F& matches) {
    for (Node* node : nodes) {
        if (matches(node)) return node;
        if (Node* found = FirstBelow(node->Children(), matches)) return found;
    }
    return nullptr;
}

}  // namespace

Node* Node::FindAnywhere(std::string_view nameOrPath) {
    const size_t slash = nameOrPath.find('/');
    const std::string_view first = nameOrPath.substr(0, slash);
    Node* found = nullptr;
    // The first name may match at any depth. FirstBelow returns the node where the path begins, so
    // the end of the path is kept in found.
    FirstBelow(World::Instance().Roots(), [&](Node* node) {
        if (node->name != first) return false;
        found = slash == std::string_view::npos ? node : node->Find(nameOrPath.substr(slash + 1));
        return found != nullptr;
    });
    return found;
}

Node* Node::FindByTag(std::string_view tag) {
    return FirstBelow(World::Instance().Roots(), [&](const Node* node) { return node->tag == tag; });
}

std::string Node::Path() const {
    return m_Parent ? m_Parent->Path() + "/" + name : name;
}

// Only sets the flag; DestroyScene reads it and spares the node with all below it.
void Node::Persist() {
    m_Persistent = true;
}

}  // namespace eng
