/*
 * Lets the registered debug drawings describe their tools on a canvas that is made at first need
 * and kept. Drawings enter a common list in their constructor and leave it in their destructor;
 * Run passes one Gui to those that are active components, then has it remove what wasn't drawn
 * again.
 */
#include "engine/debug/gui.h"
#include "engine/gfx/camera.h"
#include "engine/loop/system.h"
#include "engine/scene/world.h"
#include "engine/ui/canvas.h"

namespace eng {
namespace {

constexpr int kAboveAll = 32000;

std::vector<DebugDrawing*>& Drawings() {
    static std::vector<DebugDrawing*> drawings;
    return drawings;
}

}  // namespace

DebugDrawing::DebugDrawing() {
    Drawings().push_back(this);
}
DebugDrawing::~DebugDrawing() {
    std::erase(Drawings(), this);
}

// Works when everything has moved, and before the panels are laid out and drawn with all else.
class DebugSystem final : public System {
public:
    void Run() override {
        // Once the canvas exists the work goes on without drawings too, so that Finish clears away
        // what the last one left.
        if (Drawings().empty() && !m_Canvas) return;
        Gui gui(Prepare());
        // A copy, because OnDebug may create components that add themselves to the list during the
        // loop.
        for (DebugDrawing* drawing : std::vector(Drawings())) {
            const auto* component = dynamic_cast<const Component*>(drawing);
            if (!component || component->Destroyed() || !component->ActiveAndEnabled()) continue;
            gui.color = {};
            Guard(component, "OnDebug", [&] { drawing->OnDebug(gui); });
            // Areas left open are closed here, or the next drawing would land inside them.
            while (gui.m_Levels.size() > 1)
                gui.EndScroll();
        }
        gui.Finish();
    }

private:
    // A unit is a pixel.
    Node* Prepare() {
        if (!m_Canvas) {
            Node* made = Node::Create("Debug");
            made->Persist();
            made->Add<Canvas>()->order = kAboveAll;
            m_Canvas = made;
        }
        auto* canvas = m_Canvas->Get<Canvas>();
        canvas->reference = {static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
        return m_Canvas.Get();
    }

    Ref<Node> m_Canvas;
};

std::unique_ptr<System> MakeDebug(const AppOptions&) {
    return std::make_unique<DebugSystem>();
}

}  // namespace eng
