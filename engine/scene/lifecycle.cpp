// How nodes and components come to life, are switched on and off, and end.
#include <algorithm>

#include "engine/base/log.h"
#include "engine/loop/routine.h"
#include "engine/scene/world.h"
#include "engine/ui/layout_mark.h"

namespace eng {

Node::~Node() = default;

// Only links the node into the tree. Scene, activity and tree stamp wait for Finish on the root,
// so a whole subtree can be built before a hook runs.
Node* Assembly::NewNode(std::string name, Node* parent) {
    Node* node = new Node;
    node->name = std::move(name);
    node->m_Parent = parent;
    if (parent) {
        parent->m_Children.push_back(node);
        if (parent->m_HasRect) node->MakeRect();
    }
    return node;
}

Component* Assembly::NewComponent(Node* node, const ClassInfo& type) {
    Component* component = type.create();
    component->node = node;
    component->m_Class = &type;
    node->m_Components.push_back(component);
    // Needs m_Class set above: Register reads the hooks from it.
    World::Instance().Register(component);
    return component;
}

void Assembly::Finish(Node* root, Node* parent, bool keepWorld) {
    World& world = World::Instance();
    root->m_Scene = world.scene;
    // The root has to be in m_Roots first, because SetParent detaches it from there.
    world.m_Roots.push_back(root);
    if (parent) root->SetParent(parent, keepWorld);
    ++world.m_TreeStamp;
    root->UpdateActivity();
}

Node* Node::Create(std::string name, Node* parent) {
    Node* node = Assembly::NewNode(std::move(name), nullptr);
    // Made before attaching, so the anchored position is 0 and Attach puts the node on its anchor
    // point: in a 200 x 100 parent with pivot (0, 0) that is (100, 50), not the parent's origin.
    if (parent && parent->m_HasRect) node->MakeRect();
    Assembly::Finish(node, parent, false);
    return node;
}

Component* Node::Add(const ClassInfo& type) {
    Component* component = Assembly::NewComponent(this, type);
    if (Destroyed()) {
        // Gets no hooks and is freed along with the node, as it stays in the node's list.
        World::Instance().Retire(component);
    } else if (m_ActiveInTree) {
        World& world = World::Instance();
        world.Create(component);
        // Asked after OnCreate, which may have disabled the component or switched the node off.
        if (component->ActiveAndEnabled()) world.SetOn(component, true);
    }
    return component;
}

void Node::SetActive(bool active) {
    if (m_ActiveSelf == active) return;
    m_ActiveSelf = active;
    UpdateActivity();
}

// Lists the nodes that change, parents before children, creates what was never active, then switches on or off.
void Node::UpdateActivity() {
    if (Destroyed()) return;
    const bool active = m_ActiveSelf && (!m_Parent || m_Parent->m_ActiveInTree);
    if (active == m_ActiveInTree) return;

    std::vector<Node*> changed;
    const auto list = [&](const auto& self, Node* node) -> void {
        node->m_ActiveInTree = active;
        changed.push_back(node);
        for (Node* child : node->m_Children) {
            // A child switched off itself is left out with all below it, which is inactive
            // already. No hook has run yet, so hooks meet the new flags of the whole subtree.
            if (child->m_ActiveSelf && child->m_ActiveInTree != active) self(self, child);
        }
    };
    list(list, this);

    World& world = World::Instance();
    ++world.m_TreeStamp;
    if (m_Parent && m_Parent->arrangesChildren) MarkLayout(m_Parent);

    if (active) {
        for (Node* node : changed) {
            // By index, as a hook may add components to this very node.
            for (size_t i = 0; i < node->m_Components.size(); ++i)
                world.Create(node->m_Components[i]);
        }
    }
    for (Node* node : changed) {
        for (size_t i = 0; i < node->m_Components.size(); ++i) {
            Component* component = node->m_Components[i];
            if (!active) {
                component->StopAll();
                // An earlier OnDisable may have switched the node on again; its components then
                // stay on.
                if (!node->m_ActiveInTree) world.SetOn(component, false);
            } else if (component->ActiveAndEnabled() && !component->Destroyed()) {
                world.SetOn(component, true);
            }
        }
    }
}

void Component::SetEnabled(bool enabled) {
    if (m_Enabled == enabled) return;
    m_Enabled = enabled;
    // Before creation only the flag changes; it is read when the component is created and switched
    // on.
    if (m_Created && !Destroyed()) World::Instance().SetOn(this, ActiveAndEnabled());
}

bool Component::ActiveAndEnabled() const {
    return m_Enabled && node->ActiveInTree();
}

Component::~Component() = default;

std::string Component::Describe() const {
    const std::string& type = m_Class->name;
    return (type.empty() ? "component" : type) + " " + (node ? node->Path() : "");
}

void World::Retire(Component* component) {
    component->StopAll();
    component->Object::Retire();
}

void World::Retire(Node* node) {
    for (Component* component : node->m_Components)
        Retire(component);
    node->Object::Retire();
    for (Node* child : node->m_Children)
        Retire(child);
}

// Leaves the parent's list, so the parent can't free it a second time. Only the top node is listed
// as doomed; Bury and Free reach the rest through m_Children.
void World::Destroy(Node* node) {
    Node* parent = node->m_Parent;
    node->Detach();
    node->m_Parent = parent;  // stays readable
    Retire(node);
    m_DoomedNodes.push_back(node);
}

void World::Destroy(Component* component) {
    Retire(component);
    // Otherwise Free would delete it again with its node.
    std::erase(component->node->m_Components, component);
    ++m_TreeStamp;
    m_DoomedComponents.push_back(component);
}

void Destroy(Node* node) {
    if (node && !node->Destroyed()) World::Instance().Destroy(node);
}

void Destroy(Component* component) {
    if (component && !component->Destroyed()) World::Instance().Destroy(component);
}

void DestroyNow(Node* node) {
    if (!node || node->Destroyed()) return;
    World::Instance().Destroy(node);
    // Cleanup buries this node again, which does nothing: the first time left its components off
    // and not created.
    World::Instance().Bury(node);
}

}  // namespace eng
