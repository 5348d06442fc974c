/*
 * Times the engine without a window and gathers the results in one table. Each measurement builds
 * an App of its own through Show, which also makes a canvas with a camera, and runs its frames by
 * hand in steps of kFrame. Measure divides the quickest round by its calls, whereas the cold
 * battle keeps the longest of its single frames. MeasureEngine calls them in turn, so one App is
 * gone before the next is made.
 */
#include "engine/programs/bench.h"

#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/gfx/drawing.h"
#include "engine/gfx/renderer.h"
#include "engine/loop/app.h"
#include "engine/programs/bare_loop.h"
#include "engine/programs/stopwatch.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"

namespace eng {
namespace {

constexpr double kFrame = 1.0 / 30;
constexpr int kMoves = 32;  // the list goes down and up again in so many frames

// Milliseconds of one call, on the average of the quickest round.
template <class F>
double Measure(int rounds, int calls, const F& call) {
    // The index starts again at 0 in each round, so that the rounds do the same work.
    const double best = Quickest(rounds, [&] {
        for (int i = 0; i < calls; ++i)
            call(i);
    });
    return best / calls;
}

// An application with one screen of the demo.
class Show {
public:
    Show(int width, int height)
        : m_App({.dataFolder = DEMO_DATA,
                 .builtFolder = BUILT_DATA,
                 .width = width,
                 .height = height,
                 .headless = true,
                 .byHand = true}) {
        canvas = Node::Create("Canvas")->Add<Canvas>();
        canvas->node->layer = 5;
        canvas->camera = Node::Create("Camera")->Add<Camera>();
        // The layers are a bit mask, and bit 5 is the layer given to the canvas above.
        canvas->camera->layers = 1u << 5;
        canvas->Fit();
        ExpectEveryFrame();
    }

    explicit Show(const std::string& name) : Show(1280, 720) {
        screen = Open(name);
        // A few frames pass here, so that the cost of the first ones stays out of what is measured
        // later.
        for (int i = 0; i < 5; ++i)
            Draw();
    }

    Node* Open(const std::string& name) const {
        const auto found = Assets::Load<Template>("UI/" + name);
        if (!found) throw Error("there is no screen " + name);
        Node* made = found->Make(canvas->node);
        made->SetActive(true);
        return made;
    }

    void Frame() { m_App.RunFrame(kFrame); }

    void Draw() {
        Frame();
        PaintScreen();
    }

    Canvas* canvas;
    Node* screen = nullptr;

private:
    // Members are built before the constructor's body, so the App is there when the body creates
    // nodes.
    App m_App;
};

void MeasureList(std::vector<Figure>& figures) {
    Show show("Crowd");
    auto* list = show.screen->Below<ScrollView>().at(0);
    const auto move = [&](int frame) {
        const int step = frame % kMoves;
        // Steps 0 to 16 move the list by 3 each, up to 48, and the others bring it back. Step 31
        // stands at 3, so the next round begins at 0 without a jump.
        list->SetOffset({0, static_cast<float>(std::min(step, kMoves - step) * 3)});
    };
    size_t letters = 0;
    for (TextBase* text : show.screen->Below<TextBase>())
        letters += text->GetMesh().QuadCount();
    const std::string what = Format("{} widgets, {} letters, moving", show.screen->Below<Graphic>().size(), letters);

    const double logic = Measure(20, kMoves, [&](int i) {
        move(i);
        show.Frame();
    });
    // Recorded outside of the timing, one frame for each step of the list, so that Draw(i) shows
    // what move(i) sets.
    BareLoop bare(1280, 720);
    for (int i = 0; i < kMoves; ++i) {
        move(i);
        show.Frame();
        bare.Add(*show.canvas->camera);
    }
    // In turns, so that both see the same machine.
    double drawn = 1e9, alone = 1e9;
    for (int round = 0; round < 10; ++round) {
        drawn = std::min(drawn, Measure(1, kMoves, [&](int i) {
                             move(i);
                             show.Draw();
                         }));
        alone = std::min(alone, Measure(1, kMoves, [&](int i) { bare.Draw(static_cast<size_t>(i)); }));
    }
    figures.push_back({what, logic, "ms", 0.5});
    figures.push_back({"  and drawn", drawn, "ms"});
    figures.push_back({"  the same by the library alone", alone, "ms"});
    // The engine's share includes moving the list and running the frame, the library's only the
    // drawing. This is the one figure here whose limit is binding.
    figures.push_back({"  times as long", drawn / alone, "", 1.3, true});
}

void MeasureOpening(std::vector<Figure>& figures) {
    Show show("Crowd");
    const double opening = Measure(20, 1, [&](int) {
        // The new form is made before the old one is destroyed, and both are part of the time.
        Destroy(std::exchange(show.screen, show.Open("Crowd")));
        show.Frame();
    });
    figures.push_back({"open a form of 300 widgets", opening, "ms", 4});
}

void MeasureBattle(std::vector<Figure>& figures) {
    Show show("Battle");
    figures.push_back({"battle with ten figures", Measure(10, 30, [&](int) { show.Frame(); }), "ms"});
    figures.push_back({"  and drawn", Measure(5, 30, [&](int) { show.Draw(); }), "ms"});
}

// Nothing was drawn before. The camera then goes to a fighter, stays there and comes back, and the backdrop with it.
void MeasureColdBattle(std::vector<Figure>& figures, int width, int height, double most) {
    constexpr int kWay = 8, kStay = 10;  // frames
    constexpr Vec3 kFar{0, 0, -20}, kNear{-2, -1.5f, -9};
    Show show(width, height);
    show.Draw();
    double longest = 0;
    // One round only: a second would find everything prepared and hide the cost that is looked
    // for.
    const auto draw = [&] { longest = std::max(longest, Quickest(1, [&] { show.Draw(); })); };
    longest = Quickest(1, [&] {
        show.Open("Battle");
        show.Draw();
    });
    for (int i = 0; i < kStay; ++i)
        draw();
    figures.push_back({Format("longest frame of a first battle at {} x {}", width, height), longest, "ms", most});

    Node* hall = Node::FindAnywhere("Hall");
    auto* backdrop = Node::Create("Backdrop")->Add<SpriteRenderer>();
    backdrop->SetSprite(hall->Below<Image>().at(0)->GetSprite());
    backdrop->order = -10;
    backdrop->node->SetLocalPosition({0, 0, 4});
    // The hall's picture is shown again as a sprite in the world, where the cameras move past it.
    // A picture 1050 wide gets a scale of 2.
    backdrop->node->SetLocalScale(Vec3{1, 1, 1} * (2100 / backdrop->GetSprite()->size.x));
    hall->SetActive(false);
    // Pays for the change of the backdrop; the longest time is set back only after it.
    show.Draw();
    longest = 0;
    for (int i = 0; i < 2 * (kWay + kStay); ++i) {
        // The way rises from 0 to 1 until frame 8, stays there until 18 and is back at 0 in frame
        // 26. From then on the quotient is negative, and Clamp01 holds it at 0.
        const float way = Clamp01(static_cast<float>(std::min(i, 2 * kWay + kStay - i)) / kWay);
        for (const char* camera : {"StageCamera", "EffectCamera"})
            Node::FindAnywhere(camera)->SetLocalPosition(Lerp(kFar, kNear, way));
        draw();
    }
    figures.push_back({"  of its first close-up", longest, "ms", most});
}

// The viewer also packs its picture into a file, for which nobody waits.
void MeasureStart(std::vector<Figure>& figures) {
    // Encoding is timed in this process and subtracted from the viewer's time below. The lambda
    // also ends its Show before the viewer is started.
    const double packing = [] {
        const Show show("Main");
        const auto picture = Screen::Capture();
        return Measure(5, 1, [&](int) { picture->EncodePng(); });
    }();
    // The process id keeps two benchmarks that run at once from sharing a file.
    const auto picture = std::filesystem::temp_directory_path() / Format("first_picture_{}.png", getpid());
    const std::string command = Format("{} Main --after 0 --png {}", ENGINE_VIEW, picture.native());
    const double start = Measure(10, 1, [&](int) {
        if (std::system(command.c_str()) != 0) throw Error(command + " failed");
    });
    std::filesystem::remove(picture);
    figures.push_back({"start the viewer, until its first picture", start - packing, "ms", 200});
}

}  // namespace

std::vector<Figure> MeasureEngine() {
    std::vector<Figure> figures;
    MeasureList(figures);
    MeasureOpening(figures);
    MeasureStart(figures);
    MeasureBattle(figures);
    MeasureColdBattle(figures, 1280, 720, 33);
    // The larger screen is only reported, since a limit of 0 is not checked.
    MeasureColdBattle(figures, 2340, 1080, 0);
    return figures;
}

}  // namespace eng
