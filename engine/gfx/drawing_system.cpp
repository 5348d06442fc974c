/*
 * Turns what the cameras see into pictures, in each run or on request. For each camera the draw
 * sources fill one shared list, which is sorted and handed to the pass; the overlay follows after
 * all other cameras. With a window, a run draws and presents everything. Headless, a run only
 * collects the lists, and drawing waits until one of the functions at the end asks for it. Those
 * forward to the one living instance and throw when there is none.
 */
#include "engine/base/error.h"
#include "engine/gfx/camera.h"
#include "engine/gfx/draw_pass.h"
#include "engine/gfx/drawing.h"
#include "engine/gfx/ready_memory.h"
#include "engine/gfx/stage.h"
#include "engine/loop/clock.h"
#include "engine/loop/system.h"

namespace eng {
namespace {

class Drawing final : public System {
public:
    Drawing() : m_Painter(Painter::Instance()), m_Pass(m_Painter) {
        s_Instance = this;
        if (!m_Painter.Headless()) ExpectEveryFrame();
    }
    ~Drawing() override { s_Instance = nullptr; }

    static Drawing& Instance() {
        if (!s_Instance) throw Error("pictures are drawn only while there is an application");
        return *s_Instance;
    }

    void Run() override {
        if (m_Painter.Headless()) {
            // Builds all meshes, so that their errors show.
            for (const Camera* camera : Camera::All())
                Collect(*camera);
            Collect(Camera::Overlay());
            // Only DrawAll runs plans. When it hasn't run in this frame or the one before, they
            // would pile up here.
            if (!IsWatched()) m_Plans.clear();
        } else {
            DrawAll();
            m_Painter.Present();
        }
    }

    void ExpectEveryFrame() {
        // DrawAll tops this memory up after the plans, as the last step of a picture; a graphics
        // card gets none.
        if (m_Painter.Software()) m_Memory.emplace(m_Painter.GetCrew());
    }

    void DrawAll() {
        m_Pass.BeginFrame();
        m_Painter.SetTarget(nullptr);
        // SetTarget has just reset the clip, and Clear fills no more than the clip, so the whole
        // screen has to be set in between.
        m_Painter.SetClip({0, 0, Screen::Width(), Screen::Height()});
        if (!m_Pass.onlyPrepares) m_Painter.Clear({0, 0, 0, 255});
        for (const Camera* camera : Camera::All())
            Draw(*camera);
        Draw(Camera::Overlay());
        m_Painter.SetTarget(nullptr);
        // Set before the plans run, so that HasPlans already counts this frame as watched when
        // they ask.
        m_LastDrawn = Clock::Frame();
        // The list is emptied before the first plan runs. A plan that calls Plan again thus adds
        // to the next picture, not to the list being walked.
        for (const auto& plan : std::exchange(m_Plans, {}))
            plan();
        if (m_Memory) m_Memory->TopUp();
    }

    void PrepareAll() {
        m_Pass.onlyPrepares = true;
        DrawAll();
        m_Pass.onlyPrepares = false;
    }

    void Plan(std::function<void()> plan) { m_Plans.push_back(std::move(plan)); }
    bool HasPlans() const { return IsWatched() && (!m_Plans.empty() || m_Pass.HasOrders()); }

    void Order(const Camera& camera, const DrawItem& item, float zoom) {
        // Gives the pass the same view and size as Draw would, but leaves the painter's target
        // alone.
        Begin(camera);
        m_Pass.OrderAhead(item, zoom);
    }

    std::shared_ptr<Texture> Capture() {
        DrawAll();
        const int width = Screen::Width(), height = Screen::Height();
        return std::make_shared<Texture>(width, height, m_Painter.Read({0, 0, width, height}));
    }

    std::vector<Rgba> Read(const RenderTexture& target) {
        // Headless, no run has filled the target, so the cameras that draw into it do so now, in
        // their usual order.
        if (m_Painter.Headless()) {
            m_Pass.BeginFrame();
            for (const Camera* camera : Camera::All()) {
                if (camera->target.get() == &target) Draw(*camera);
            }
            m_Painter.SetTarget(nullptr);
        }
        m_Painter.SetTarget(&target);
        auto pixels = m_Painter.Read({0, 0, target.Width(), target.Height()});
        m_Painter.SetTarget(nullptr);
        return pixels;
    }

    void Keep(const Camera& camera) {
        // With a window, each run draws into the targets anyway.
        if (!m_Painter.Headless()) return;
        m_Pass.BeginFrame();
        Draw(camera);
        m_Painter.SetTarget(nullptr);
    }

private:
    // In frame 10, a picture from frame 9 or 10 counts. The initial -2 keeps frame 0 unwatched
    // until something is drawn.
    bool IsWatched() const { return m_LastDrawn >= Clock::Frame() - 1; }

    void Begin(const Camera& camera) {
        m_Pass.Begin(camera.GetView(), camera.target ? camera.target->Width() : Screen::Width(),
                     camera.target ? camera.target->Height() : Screen::Height());
    }

    void Collect(const Camera& camera) {
        // All cameras share the list, so what the last one left has to go first.
        m_List.items.clear();
        for (DrawSource* source : DrawSources())
            source->Collect(camera, m_List);
    }

    void Draw(const Camera& camera) {
        if (camera.target && camera.target->Released()) return;
        Collect(camera);
        m_List.Sort();
        // The target comes before the clearing and drawing, which go to whatever is set at that
        // time.
        m_Painter.SetTarget(camera.target.get());
        Begin(camera);
        if (camera.clear == ClearKind::Color && camera.node) m_Pass.Clear(Rgba::From(camera.background));
        m_Pass.Draw(m_List);
    }

    inline static Drawing* s_Instance = nullptr;

    // Must stay above m_Pass, which is constructed from it.
    Painter& m_Painter;
    Stage m_Stage;
    DrawPass m_Pass;
    DrawList m_List;
    std::optional<ReadyMemory> m_Memory;
    std::vector<std::function<void()>> m_Plans;
    int64_t m_LastDrawn = -2;  // the frame
};

}  // namespace

std::unique_ptr<System> MakeDrawing(const AppOptions&) {
    return std::make_unique<Drawing>();
}

void ExpectEveryFrame() {
    Drawing::Instance().ExpectEveryFrame();
}

void PrepareScreen() {
    Drawing::Instance().PrepareAll();
}

void PaintScreen() {
    Drawing::Instance().DrawAll();
}

std::shared_ptr<Texture> CaptureScreen() {
    return Drawing::Instance().Capture();
}

std::vector<Rgba> ReadTarget(const RenderTexture& target) {
    return Drawing::Instance().Read(target);
}

void PlanAhead(std::function<void()> plan) {
    Drawing::Instance().Plan(std::move(plan));
}

void OrderPictures(const Camera& camera, const DrawItem& item, float zoom) {
    Drawing::Instance().Order(camera, item, zoom);
}

bool HasPlansAhead() {
    return Drawing::Instance().HasPlans();
}

void KeepPicture(const Camera& camera) {
    Drawing::Instance().Keep(camera);
}

}  // namespace eng
