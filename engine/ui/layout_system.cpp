// Runs the marked layouts, once per frame or at once.
#include <algorithm>

#include "engine/loop/system.h"
#include "engine/scene/world.h"
#include "engine/ui/canvas.h"
#include "engine/ui/layout_wish.h"

namespace eng {
namespace {

constexpr int kRounds = 3;  // what a layout changes is laid out again in the same frame

std::vector<Ref<Node>> s_Marked;

}  // namespace

class Layouter {
public:
    static bool Running() { return s_Running; }

    // The outermost node whose layout depends on that of the given one.
    static Node* RootOf(Node* node) {
        while (node->Parent() && node->Parent()->arrangesChildren)
            node = node->Parent();
        return node;
    }

    // With everything below, also while nothing of it is shown yet.
    static void Run(Node* root) {
        Layouter layouter;
        layouter.List(root);
        s_Running = true;
        layouter.RunAxis(Axis::X);
        layouter.RunAxis(Axis::Y);
        s_Running = false;
    }

private:
    struct Part {
        Component* component;
        LayoutHandler* handler;
        LayoutGroup* group;
    };

    // Parents before children; on one node, what sets its size before the group that fills it.
    void List(Node* node) {
        const auto first = static_cast<ptrdiff_t>(m_Parts.size());
        for (Component* component : node->Components()) {
            auto* handler = component->Enabled() ? As<LayoutHandler>(component) : nullptr;
            if (!handler) continue;
            const Part part{component, handler, As<LayoutGroup>(component)};
            m_Parts.insert(part.group ? m_Parts.end() : m_Parts.begin() + first, part);
            node->arrangesChildren = true;
        }
        for (Node* child : node->Children()) {
            if (child->ActiveSelf()) List(child);
        }
    }

    void RunAxis(Axis axis) {
        for (size_t i = m_Parts.size(); i > 0; --i) {
            LayoutGroup* group = m_Parts[i - 1].group;
            if (group) Guard(group, "Measure", [&] { group->Measure(axis); });
        }
        for (const Part& part : m_Parts) {
            if (part.component->Destroyed()) continue;
            if (axis == Axis::X) {
                Guard(part.component, "SetLayoutHorizontal", [&] { part.handler->SetLayoutHorizontal(); });
            } else {
                Guard(part.component, "SetLayoutVertical", [&] { part.handler->SetLayoutVertical(); });
            }
        }
    }

    static inline bool s_Running = false;
    std::vector<Part> m_Parts;
};

namespace {

// The marked layouts, those inside another one left out.
std::vector<Node*> MarkedRoots() {
    std::vector<Node*> roots;
    for (const Ref<Node>& node : s_Marked) {
        if (node && node->ActiveInTree()) roots.push_back(Layouter::RootOf(node.Get()));
    }
    const auto older = [](const Node* a, const Node* b) { return a->Id() < b->Id(); };
    std::sort(roots.begin(), roots.end(), older);
    roots.erase(std::unique(roots.begin(), roots.end()), roots.end());
    const std::vector<Node*> all = roots;
    std::erase_if(roots, [&](const Node* root) {
        for (Node* above = root->Parent(); above; above = above->Parent()) {
            if (std::binary_search(all.begin(), all.end(), above, older)) return true;
        }
        return false;
    });
    return roots;
}

class LayoutSystem final : public System {
public:
    ~LayoutSystem() override { s_Marked.clear(); }

    void Run() override {
        for (Canvas* canvas : Canvas::Roots())
            canvas->Fit();
        for (int round = 0; round < kRounds && !s_Marked.empty(); ++round) {
            const std::vector<Node*> roots = MarkedRoots();
            s_Marked.clear();
            for (Node* root : roots)
                Layouter::Run(root);
        }
    }
};

}  // namespace

std::unique_ptr<System> MakeLayout(const AppOptions&) {
    return std::make_unique<LayoutSystem>();
}

void MarkLayout(Node* node) {
    if (s_Marked.empty() || s_Marked.back() != node) s_Marked.push_back(node);
}

void LayoutNow(Node* node) {
    if (Layouter::Running()) return;  // it is laid out again for whatever changes meanwhile
    Node* root = Layouter::RootOf(node);
    const auto isInside = [&](const Ref<Node>& marked) { return marked && marked->IsBelow(root); };
    for (int round = 0; round < kRounds; ++round) {
        std::erase_if(s_Marked, isInside);
        Layouter::Run(root);
        if (std::none_of(s_Marked.begin(), s_Marked.end(), isInside)) return;
    }
}

Vec2 PreferredSize(Node* node) {
    LayoutNow(node);
    return {PreferredSize(node, Axis::X), PreferredSize(node, Axis::Y)};
}

}  // namespace eng
