/*
 * Drives the life of components. Register sorts each into lists by the hooks of its class; Create
 * and SetOn run the first hooks and queue it for RunStarts, after which RunStep calls it while it
 * is on. Ending takes two stages: Destroy marks and lists, and Cleanup later runs the closing
 * hooks, purges the lists and frees the memory. Hooks can create, switch and destroy in turn, so
 * state flags are set before the opening hooks and OnDisable are called.
 */
#include "engine/scene/world.h"

#include <algorithm>
#include <exception>

#include "engine/base/caught_errors.h"
#include "engine/base/error.h"
#include "engine/base/log.h"
#include "engine/loop/routine.h"
#include "engine/scene/widget.h"

namespace eng {
namespace {
World* s_World = nullptr;
}

World::World() {
    s_World = this;
}

World::~World() {
    // In order of creation; a hook may still make new nodes.
    while (!m_Roots.empty()) {
        // A copy, because Destroy takes each root out of m_Roots.
        const auto roots = m_Roots;
        for (Node* root : roots)
            eng::Destroy(root);
        Cleanup();
    }
    // Comes last, since the hooks and Destroy go through Instance().
    s_World = nullptr;
}

World& World::Instance() {
    if (!s_World) throw Error("there is no application: nodes need one");
    return *s_World;
}

void World::DestroyScene(uint32_t sceneToEnd) {
    std::vector<Node*> persistent;
    const auto collect = [&](const auto& self, Node* node) -> void {
        // Goes no deeper: what lies below a persistent node moves with it.
        if (node->m_Persistent) return persistent.push_back(node);
        for (Node* child : node->m_Children)
            self(self, child);
    };
    const auto roots = m_Roots;
    for (Node* root : roots) {
        if (root->m_Scene != sceneToEnd) continue;
        collect(collect, root);
        // Collected first, because SetParent changes the child lists being walked. Detach hands
        // over the old scene, hence the 0 afterwards.
        for (Node* node : std::exchange(persistent, {})) {
            node->SetParent(nullptr);
            node->m_Scene = 0;
        }
        if (!root->m_Persistent) eng::Destroy(root);
    }
}

// Must be called while an exception is being handled: the bare throw picks that one up, and ends
// the program when there is none.
void LogHookError(const Component* component, const char* hook) {
    try {
        throw;
    } catch (const std::exception& error) {
        ReportCaughtError(Format("{}: {} failed: {}", component->Describe(), hook, error.what()));
    } catch (...) {
        ReportCaughtError(Format("{}: {} failed", component->Describe(), hook));
    }
}

void World::Register(Component* component) {
    const uint32_t hooks = component->Class().hooks;
    if (hooks & kHookFixed) m_Fixed.push_back(component);
    if (hooks & kHookFrame) m_Frame.push_back(component);
    if (hooks & kHookLate) m_Late.push_back(component);
    if (hooks & kHookPause) m_Pause.push_back(component);
}

void World::Create(Component* component) {
    if (component->m_Created || component->Destroyed()) return;
    component->m_Created = true;
    WidgetBase::BindAll(component);
    if (component->Class().hooks & kHookCreate) Guard(component, "OnCreate", [&] { component->OnCreate(); });
}

void World::SetOn(Component* component, bool on) {
    if (component->m_On == on) return;
    component->m_On = on;
    ++m_TreeStamp;
    const uint32_t hooks = component->Class().hooks;
    if (!on) {
        if (hooks & kHookDisable) Guard(component, "OnDisable", [&] { component->OnDisable(); });
        return;
    }
    // RunStep skips a component whose m_OnSince isn't below its pass: switched on during pass 7,
    // it can first be called in pass 8, provided it has started.
    component->m_OnSince = m_Pass;
    if (!component->m_Started && !component->m_WaitsForStart) {
        component->m_WaitsForStart = true;
        m_Starts.push_back(component);
    }
    if (hooks & kHookEnable) Guard(component, "OnEnable", [&] { component->OnEnable(); });
}

void World::RunStarts() {
    // By index and with a fresh size, as OnStart may switch on others; these start in the same
    // run.
    for (size_t i = 0; i < m_Starts.size(); ++i) {
        Component* component = m_Starts[i];
        // Cleared even if skipped below, so switching on again puts it back in the queue.
        component->m_WaitsForStart = false;
        if (!component->m_On || component->Destroyed()) continue;
        component->m_Started = true;
        if (component->Class().hooks & kHookStart) Guard(component, "OnStart", [&] { component->OnStart(); });
    }
    m_Starts.clear();
}

void World::RunStep(Steps& steps, void (Component::*hook)()) {
    const char* name = hook == &Component::OnFixed ? "OnFixed" : hook == &Component::OnFrame ? "OnFrame" : "OnLate";
    const uint64_t pass = ++m_Pass;
    // Components added during the pass are left for a later one.
    const size_t count = steps.size();
    for (size_t i = 0; i < count; ++i) {
        Component* component = steps[i];
        if (!component->m_On || !component->m_Started || component->m_OnSince >= pass || component->Destroyed())
            continue;
        Guard(component, name, [&] { (component->*hook)(); });
    }
}

void World::RunPause(bool paused) {
    const Steps steps = m_Pause;
    for (Component* component : steps) {
        if (component->m_On && !component->Destroyed()) {
            Guard(component, "OnPause", [&] { component->OnPause(paused); });
        }
    }
}

void World::Bury(Component* component) {
    // OnDisable comes before OnDestroy; a component never created gets neither.
    SetOn(component, false);
    if (component->m_Created && component->Class().hooks & kHookDestroy) {
        Guard(component, "OnDestroy", [&] { component->OnDestroy(); });
    }
    component->m_Created = false;
    m_StepsChanged = true;
}

void World::Bury(Node* node) {
    for (Component* component : node->m_Components)
        Bury(component);
    for (size_t i = 0; i < node->m_Children.size(); ++i)
        Bury(node->m_Children[i]);
}

void World::Free(Node* node) {
    for (Node* child : node->m_Children)
        Free(child);
    for (Component* component : node->m_Components)
        delete component;
    delete node;
}

void World::Cleanup() {
    // Hooks may destroy more.
    size_t buriedComponents = 0;
    // Everything is buried before anything is freed, so a closing hook can still read other doomed
    // objects.
    while (m_BuriedNodes < m_DoomedNodes.size() || buriedComponents < m_DoomedComponents.size()) {
        if (m_BuriedNodes < m_DoomedNodes.size()) {
            Bury(m_DoomedNodes[m_BuriedNodes++]);
        } else {
            Bury(m_DoomedComponents[buriedComponents++]);
        }
    }
    // Has to come before the deletes, or the steps would keep pointers to freed components.
    if (m_StepsChanged) {
        const auto gone = [](const Component* component) { return component->Destroyed(); };
        for (Steps* steps : {&m_Fixed, &m_Frame, &m_Late, &m_Pause, &m_Starts})
            std::erase_if(*steps, gone);
        m_StepsChanged = false;
    }
    for (Component* component : m_DoomedComponents)
        delete component;
    for (Node* node : m_DoomedNodes)
        Free(node);
    m_DoomedComponents.clear();
    m_DoomedNodes.clear();
    m_BuriedNodes = 0;
}

}  // namespace eng
