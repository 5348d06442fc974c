// All live nodes, and the lists of components that wait for a hook. Belongs to the App; for the engine's own use.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/node.h"

namespace eng {

class World {
public:
    World();
    ~World();  // destroys everything with all hooks
    static World& Instance();

    std::span<Node* const> Roots() const { return m_Roots; }

    // The scene that new roots belong to; 0 for persistent ones.
    uint32_t scene = 1;
    void DestroyScene(uint32_t sceneToEnd);

    // The steps of a frame.
    void RunStarts();
    void RunFixed() { RunStep(m_Fixed, &Component::OnFixed); }
    void RunFrame() { RunStep(m_Frame, &Component::OnFrame); }
    void RunLate() { RunStep(m_Late, &Component::OnLate); }
    void RunPause(bool paused);
    void Cleanup();  // hooks and memory of what was destroyed

    void Destroy(Node* node);
    void Destroy(Component* component);
    void Bury(Node* node);  // runs the last hooks

    // Changes whenever nodes are added, removed, moved in the tree, shown or hidden, and components switched on or off.
    uint32_t TreeStamp() const { return m_TreeStamp; }

private:
    friend class Assembly;
    friend class Component;
    friend class Node;

    using Steps = std::vector<Component*>;

    void RunStep(Steps& steps, void (Component::*hook)());
    void Register(Component* component);
    void SetOn(Component* component, bool on);
    void Create(Component* component);
    void Retire(Component* component);
    void Retire(Node* node);
    void Bury(Component* component);
    void Free(Node* node);

    std::vector<Node*> m_Roots;
    Steps m_Fixed, m_Frame, m_Late, m_Pause;
    Steps m_Starts;
    std::vector<Node*> m_DoomedNodes;
    std::vector<Component*> m_DoomedComponents;
    size_t m_BuriedNodes = 0;
    uint64_t m_Pass = 1;
    static inline uint32_t m_TreeStamp = 1;  // goes on when the next application starts
    bool m_StepsChanged = false;
};

// Runs the call and logs what it raises, with the class, the node and the name of the hook.
template <class F>
bool Guard(const Component* component, const char* hook, F&& call);
void LogHookError(const Component* component, const char* hook);

template <class F>
bool Guard(const Component* component, const char* hook, F&& call) {
    try {
        call();
        return true;
    } catch (...) {
        LogHookError(component, hook);
        return false;
    }
}

// Builds trees whose hooks run only when everything is in place. Templates and copies are made with it.
class Assembly {
public:
    // Neither is active until Finish.
    static Node* NewNode(std::string name, Node* parent);
    static Component* NewComponent(Node* node, const ClassInfo& type);
    static void SetActiveSelf(Node* node, bool active) { node->m_ActiveSelf = active; }

    static void CopyEnabled(Component* to, const Component* from) { to->m_Enabled = from->m_Enabled; }

    // Puts the tree below its parent, or among the roots, and activates what is to be active.
    static void Finish(Node* root, Node* parent, bool keepWorld);
};

}  // namespace eng
