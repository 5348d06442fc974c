// What an author does with the engine on the first day, and what must not go wrong then.
#include <gtest/gtest.h>

#include "engine/anim/tween.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/host/web_request.h"
#include "engine/loop/calls.h"
#include "engine/loop/routine.h"
#include "engine/scene/widget.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"
#include "engine/test/test_http.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"

namespace {

using namespace eng;

// Counts what arrives after the box is gone. Timer, movement, routine and web request would each
// add one, and nothing sets it back.
int s_Late = 0;

// Starts four things that end later and destroys itself in the same click. They are all tied to
// the component, by Callback, Bind or Start, and must fall silent with it.
class GiftBox final : public Component {
public:
    std::string address;

    void OnCreate() override { m_Open->onClick.Add(Bind<&GiftBox::Open>(this)); }

private:
    void Open() {
        After(0.1f, Callback<>(this, [] { ++s_Late; }));
        MoveTo(node, {0, 40}, 0.2f).OnDone(Callback<>(this, [] { ++s_Late; }));
        Start(Wait());
        std::make_shared<WebRequest>(address)->Send(Bind<&GiftBox::Arrived>(this));
        Destroy(node);
        EXPECT_EQ(m_Open->node->name, "OpenBtn");  // still readable until the frame ends
    }
    Routine Wait() {
        co_await Seconds(0.1f);
        ++s_Late;
    }
    void Arrived(WebRequest&) { ++s_Late; }

    Widget<Button> m_Open{this, "OpenBtn"};
};

}  // namespace

ENG_CLASS(GiftBox, eng::Component, FIELD(address))

TEST(Trial, AFormClosesItselfWhileEverythingIsPending) {
    // The answer is held until Release, so the request is still open when the box goes. Server and
    // files are declared before the app and so outlive it.
    TestHttp http{{"/gift", {.body = "ribbon", .held = true}}};
    const TestFiles files{{"res/UI/GiftBox.ui", "form GiftBox\n  Image OpenBtn 200x80 + Button\n"}};
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    auto* canvas = Node::Create("Canvas")->Add<Canvas>();
    canvas->camera = Node::Create("Camera")->Add<Camera>();
    Node* box = Assets::Load<Template>("UI/GiftBox")->Make(canvas->node);
    box->Get<GiftBox>()->address = http.Address("/gift");
    box->SetActive(true);
    app.Frame();

    app.Tap("OpenBtn");
    EXPECT_EQ(canvas->node->ChildCount(), 0);
    // Without this wait the answer could be released before the request had arrived.
    app.WaitFor([&] { return !http.Requests().empty(); });
    http.Release();
    // One second is well beyond the 0.1 and 0.2 seconds that the other three needed.
    app.Run(1);
    EXPECT_EQ(s_Late, 0);
}
