#include "engine/assets/template.h"

#include <gtest/gtest.h>

#include "engine/assets/assets.h"
#include "engine/scene/widget.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"

namespace {

using namespace eng;

// Stand-ins for a game's own controls.
class TapButton : public Component {
public:
    Ref<Component> label;
    int interval = 0;
    Event<> onClick;
};
class NumberBox : public Component {
public:
    int min = 0;
};

}  // namespace

ENG_CLASS(TapButton, eng::Component, FIELD(label), FIELD(interval), FIELD(onClick))
ENG_CLASS(NumberBox, eng::Component, FIELD(min))

TEST(Template, PutsFragmentsIntoForms) {
    const TestFiles files{{"res/UI/shop.ui", R"(
object Btn 160x56: TapButton label=@Label interval=3
  node Label fill + NumberBox

form SellPop 600x420
  Btn ConfirmBtn at=b(0,24) 180x64 interval=1000
    .Label min=7
)"}};
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    Node* form = Assets::Load<Template>("UI/SellPop")->Make();
    EXPECT_EQ(TestApp::Tree(form), "SellPop off\n  ConfirmBtn TapButton\n    Label NumberBox\n");
    Node* confirm = form->Find("ConfirmBtn");
    const TapButton* button = confirm->Get<TapButton>();
    EXPECT_EQ(button->interval, 1000);
    EXPECT_EQ(button->label, confirm->Find("Label")->Get<NumberBox>());
    EXPECT_EQ(confirm->Find("Label")->Get<NumberBox>()->min, 7);
    EXPECT_EQ(confirm->LocalPosition(), Vec3(0, -186));
    EXPECT_EQ(confirm->Find("Label")->Size(), Vec2(180, 64));
}
