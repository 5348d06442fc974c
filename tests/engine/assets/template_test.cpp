/*
 * Writes templates as text, makes nodes from them and checks the tree, the field values and the
 * error messages. The component classes below are registered by name with their fields and
 * methods, which is how the text can create them, fill them in and connect their events. Correct
 * templates are compared through a printed tree or through single values. Wrong ones are either
 * loaded one at a time, where the first mistake is thrown, or checked all together, where every
 * expected complaint is listed. Places in messages count lines from 1, and a raw string that opens
 * with a line break has an empty first line.
 */
#include "engine/assets/template.h"

#include <gmock/gmock.h>

#include "engine/assets/assets.h"
#include "engine/assets/check_templates.h"
#include "engine/base/format.h"
#include "engine/scene/widget.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"

namespace {

using namespace eng;

// Stand-ins for a game's own classes.
enum class Mood { Calm, Wild };

class TapButton : public Component {
public:
    Ref<Text> label;
    int interval = 0;
    // Carries a number, which a handler gets unless the template gives it an argument of its own.
    Event<int> onClick;
};
class NumberBox : public Component {
public:
    int min = 0;
    Mood mood = Mood::Calm;
    // Wider than 32 bits, for values such as 9000000000.
    uint64_t id = 0;
    Vec3 speed;
    std::vector<Color> colors;
    std::vector<Ref<Node>> pages;
    std::string heard;
    // Takes text, so the number of a click has to be converted on its way here: 7 arrives as "7".
    void Hear(std::string text) { heard = std::move(text); }
};
class Counter : public Component {
public:
    // The same field name as in NumberBox, to tell which component of a node a value goes to.
    int min = 0;
};
// Its two widgets are looked up by node name, so a form of this class needs both nodes or has to
// point the widget elsewhere.
class SellPop : public NumberBox {
public:
    Widget<TapButton> confirm{this, "ConfirmBtn"};
    Widget<TapButton> other{this, "OtherBtn"};
};

}  // namespace

// The words follow the order of the enumerators; templates and error messages use these words.
ENG_ENUM(Mood, "calm", "wild")
ENG_CLASS(TapButton, eng::Component, FIELD(label), FIELD(interval), FIELD(onClick))
ENG_CLASS(NumberBox, eng::Component, FIELD(min), FIELD(mood), FIELD(id), FIELD(speed), FIELD(colors), FIELD(pages),
          METHOD(Hear))
ENG_CLASS(Counter, eng::Component, FIELD(min))
ENG_CLASS(SellPop, NumberBox)

namespace {

// Every node with its rectangle and components.
std::string Print(const Node* node, int depth = 0) {
    const Vec3 at = node->LocalPosition();
    std::string text(static_cast<size_t>(depth) * 2, ' ');
    text += Format("{} ({},{}) {}x{}{}", node->name, at.x, at.y, node->Width(), node->Height(),
                   node->ActiveSelf() ? "" : " off");
    for (const Component* component : node->Components())
        text += " " + component->Class().name;
    text += "\n";
    for (const Node* child : node->Children())
        text += Print(child, depth + 1);
    return text;
}

std::string TextOf(const Node* root, std::string_view path) {
    // The path must lead to a node that has a Text, as nothing is checked on the way.
    return root->Find(path)->Get<Text>()->GetText();
}

}  // namespace

TEST(Template, MakesAFormWithRowsAndFragments) {
    const TestFiles files{{"res/UI/shop.ui", R"(
style Title: Text size=28 color=#8B086B align=c
style Panel: Image sprite=ui_common_Atlas/Panel slice=20

object Btn 160x56: Image sprite=ui_common_Atlas/Btn slice=12 + TapButton label=@Label
  Text Label fill align=c size=24

form SellPop 600x420
  Panel Bg fill
  Title Head at=t(0,-16) 400x40 "出售"
  Btn CloseBtn at=tr 56x56 "×"
  col Body at=c 520x240 gap=12
    Text txtPrice _x32
    row Count _x56 gap=8
      Btn Minus 56x56 "−"
      NumberBox Num 160x56 min=1
      Btn Plus 56x56 "+"
    row Stars _x24 gap=4
      Image Star{1-5} 24x24 sprite=ui_common_Atlas/Star$
  Btn ConfirmBtn at=b(0,24) 180x64 "确定" interval=1000
    .Label color=#FFFFFF
)"}};
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    // The form comes back inactive, which the printed tree shows as off.
    Node* form = Assets::Load<Template>("UI/SellPop")->Make();
    // Columns and rows place their children only during layout, so the positions have to be worked
    // out before printing.
    LayoutNow(form);
    // Positions are those of the pivot, counted from the parent's with y upwards, and at= moves
    // the pivot to that edge. Head stands at 420 / 2 - 16 = 194. In the column, txtPrice is
    // centred at 240 / 2 - 32 / 2 = 104, and Count at 120 - 32 - 12 - 56 / 2 = 48. In the row,
    // Minus stands at -520 / 2 + 56 / 2 = -232. An underscore in a size adds a LayoutItem, and
    // Star{1-5} makes five nodes.
    EXPECT_EQ(Print(form), R"(SellPop (0,0) 600x420 off SellPop
  Bg (0,0) 600x420 Image
  Head (0,194) 400x40 Text
  CloseBtn (300,210) 56x56 Image TapButton
    Label (-28,-28) 56x56 Text
  Body (0,0) 520x240 Column
    txtPrice (0,104) 520x32 Text LayoutItem
    Count (0,48) 520x56 Row LayoutItem
      Minus (-232,0) 56x56 Image TapButton
        Label (0,0) 56x56 Text
      Num (-116,0) 160x56 NumberBox
      Plus (0,0) 56x56 Image TapButton
        Label (0,0) 56x56 Text
    Stars (0,-4) 520x24 Row LayoutItem
      Star1 (-248,0) 24x24 Image
      Star2 (-220,0) 24x24 Image
      Star3 (-192,0) 24x24 Image
      Star4 (-164,0) 24x24 Image
      Star5 (-136,0) 24x24 Image
  ConfirmBtn (0,-186) 180x64 Image TapButton
    Label (0,32) 180x64 Text
)");
    EXPECT_EQ(TextOf(form, "Head"), "出售");
    // The text was given to the button, which has no Text itself, so it went to the Label below.
    EXPECT_EQ(TextOf(form, "ConfirmBtn/Label"), "确定");
    EXPECT_EQ(form->Find("Head")->Get<Text>()->size, 28);
    const TapButton* confirm = form->Find("ConfirmBtn")->Get<TapButton>();
    EXPECT_EQ(confirm->interval, 1000);
    // The reference in the fragment is resolved anew for each copy, so every button points to its
    // own label.
    EXPECT_EQ(confirm->label, form->Find("ConfirmBtn/Label")->Get<Text>());
    EXPECT_EQ(confirm->label->GetColor(), (Color{1, 1, 1, 1}));
    // A missing sprite is only logged, with the line of the style that names it, and the form is
    // made all the same.
    EXPECT_TRUE(app.Logged("res/UI/shop.ui:3: there is no sprite ui_common_Atlas/Panel"));
}

TEST(Template, SetsEveryKindOfValue) {
    const TestFiles files{{"res/UI/shared/looks.ui", R"(
style Glow: Outline outline=#FF0000 outlineWidth=3
object Row 10x10
object Btn 100x40: TapButton label=@Label
  Text Label fill + Glow
)"},
                          {"res/UI/a.ui", R"(
object Row 20x20: NumberBox   // its own, not the shared one
object Box 400x300 tag=shop layer=5: NumberBox mood=wild id=9000000000 speed=(1,2)
  + TapButton onClick=@.Hear
  node Deep tall 50x_ margin=10 turn=90 scale=2
    Btn Ok pivot=bl onClick=@Num.Hear("ok") onClick=@.Hear("again")
      .Label "好" outlineWidth=5 color=#00FF00
        Image Dot 4x4
  Row Num pages=[@Deep,@Ok] colors=[#FF0000,#00FF0080] min=1 + Counter min=2
  Text Hint{1-2} off "第$行" + Glow outline=#0000FF
object Item _x88: Image
object Wide 300x40: Btn interval=2
object Small 40x_: Image sprite=signs/Arrow
)"},
                          {"res/Atlas/signs.atlas", "atlas signs\n  Arrow 80x60 #FFFFFF"}};
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    const auto box = Assets::Load<Template>("UI/Box");
    Node* root = box->Make();
    EXPECT_EQ(root->tag, "shop");
    // Tag, layer and the other values of the root line are set along with its class.
    EXPECT_EQ(root->layer, 5);
    auto* numbers = root->Get<NumberBox>();
    EXPECT_EQ(numbers->mood, Mood::Wild);
    // More than the 4294967295 that fit into 32 bits, so it must not pass through a narrower type.
    EXPECT_EQ(numbers->id, 9000000000u);
    EXPECT_EQ(numbers->speed, Vec3(1, 2));

    Node* deep = root->Find("Deep");
    // The width is given and the height follows from the parent: 300 less a margin of 10 at both
    // ends is 280.
    EXPECT_EQ(deep->Size(), Vec2(50, 280));
    EXPECT_EQ(deep->LocalScale(), Vec3(2, 2, 2));
    Node* ok = deep->Find("Ok");
    EXPECT_EQ(ok->Pivot(), Vec2());
    EXPECT_EQ(TextOf(ok, "Label"), "好");
    EXPECT_EQ(ok->Find("Label/Dot")->Size(), Vec2(4, 4));
    const Outline* outline = ok->Find("Label")->Get<Outline>();
    // The node's own 5 replaces the 3 of the style, while the red it does not mention stays.
    EXPECT_EQ(outline->Distance(), 5);
    EXPECT_EQ(outline->GetColor(), (Color{1, 0, 0, 1}));

    auto* row = root->Find("Num")->Get<NumberBox>();
    ASSERT_EQ(row->pages.size(), 2u);
    // Ok stands inside Deep, so a reference finds nodes deeper down by their bare name.
    EXPECT_EQ(row->pages[1], ok);
    EXPECT_EQ(row->colors.size(), 2u);
    // A value belongs to the component it is written behind: 1 to the NumberBox, 2 to the Counter
    // after the plus sign.
    EXPECT_EQ(row->min, 1);
    EXPECT_EQ(row->node->Get<Counter>()->min, 2);
    // Both handlers of this button run. Each has a fixed argument, so the 7 is not passed on.
    ok->Get<TapButton>()->onClick(7);
    EXPECT_EQ(row->heard, "ok");
    EXPECT_EQ(numbers->heard, "again");
    // Without an argument in the template the handler gets the 7. The dot after @ stands for the
    // template's root, here as well as in the nested button.
    root->Get<TapButton>()->onClick(7);
    EXPECT_EQ(numbers->heard, "7");

    const Node* hint = root->Find("Hint2");
    EXPECT_FALSE(hint->ActiveSelf());
    // The dollar sign becomes the number of the copy, and the style's red outline is overruled by
    // blue.
    EXPECT_EQ(hint->Get<Text>()->GetText(), "第2行");
    EXPECT_EQ(hint->Get<Outline>()->GetColor(), (Color{0, 0, 1, 1}));
    EXPECT_EQ(Assets::Load<Template>("UI/Item")->Make()->Get<LayoutItem>()->givenWidth, true);

    // The size on the object's own line wins over the 100x40 of the template it builds on.
    EXPECT_EQ(Assets::Load<Template>("UI/Wide")->Make()->Size(), Vec2(300, 40));
    // The open height keeps the proportions of the sprite: 40 * 60 / 80 = 30.
    EXPECT_EQ(Assets::Load<Template>("UI/Small")->Make()->Size(), Vec2(40, 30));

    Node* twin = box->Make(Node::Create("parent"));  // from memory
    // References in a second copy lead to its own nodes, not to those of the first.
    EXPECT_EQ(twin->Find("Num")->Get<NumberBox>()->pages[0], twin->Find("Deep"));
}

TEST(Template, PointsWidgetsElsewhere) {
    const TestFiles files{{"res/UI/a.ui", R"(
form SellPop ConfirmBtn=@Panel/Ok
  node Panel
    TapButton Ok
  TapButton ConfirmBtn
  TapButton OtherBtn
)"}};
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    Node* form = Assets::Load<Template>("UI/SellPop")->Make(Node::Create());
    // The form's line sends the widget to Panel/Ok although a node named ConfirmBtn is there too.
    // The other widget still goes by its name.
    EXPECT_EQ(form->Get<SellPop>()->confirm->node->Path(), "Node/SellPop/Panel/Ok");
    EXPECT_EQ(form->Get<SellPop>()->other->node->name, "OtherBtn");
}

TEST(Template, SaysWhatIsWrongAndWhere) {
    // Each row is a faulty line and the message it must cause. The position in the table names the
    // file and the form, so a row added above the .Label case changes the Box17 in its message.
    const std::pair<const char*, const char*> cases[] = {
        {"Imgae A", "expected a component class, a style, a template, node, row, col or grid, found Imgae"},
        {"Image A + Butto", "expected a component class, a style, a template, node, row, col or grid, found Butto"},
        {"Loop A", "shared.ui:2: Loop contains itself"},
        {"Twin A", "Twin stands in res/UI/other.ui:1 and in res/UI/shared.ui:4"},
        {"Self A", "shared.ui:3: expected another name than its own, found Self"},
        {"Image A colour=#FFF", "expected a field or widget of Image, found colour=#FFF"},
        {"node A colour=#FFF", "expected a component for this field, found colour=#FFF"},
        {"Image A slice=wide", "expected a number, found wide"},
        {"NumberBox A mood=mad", "expected one of calm, wild, found mad"},
        {"NumberBox A id=-1", "expected a whole number from 0 to 9223372036854775807, found -1"},
        {"Image A layer=32", "expected a whole number from 0 to 31, found 32"},
        {"Image A sprite=Panel", "expected a sprite such as icons/Panel, found Panel"},
        {"Text A larger", "expected a size, a place, a text, off or key=value, found larger"},
        {"Image A \"x\"", "expected a Text for it on the node or below it, found \"x\""},
        {"Text A at=middle",
         "expected tl, t, tr, l, c, r, bl, b or br, with an offset if wanted: t(0,-16), found middle"},
        {"Text A wide 20x20", "expected _ for the width, which follows from the parent, found 20x20"},
        {"Text A margin=4", "expected fill, wide or tall for a margin, found margin=4"},
        {".Label off", "expected a node below Box17, found .Label"},
        {"TapButton A label=@Nobody", "expected a node of this template, found @Nobody"},
        {"TapButton A label=@A", "expected a node with Text, found @A"},
        {"TapButton A onClick=Hear", "expected a method such as @Clips.Play(\"open\"), found Hear"},
        {"TapButton A onClick=@A.Jump", "expected a registered method of that node, found @A.Jump"},
        {"NumberBox A + TapButton onClick=@A.Hear(1,2)", "expected one argument for Hear, found @A.Hear(1,2)"},
    };
    TestFiles files{{"res/UI/shared.ui", "object Loop\n  Loop\nstyle Self: Self\nobject Twin"},
                    {"res/UI/other.ui", "object Twin"}};
    for (size_t i = 0; i < std::size(cases); ++i)
        files.Write(Format("res/UI/{}.ui", i), Format("form Box{}\n  {}", i, cases[i].first));
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    for (size_t i = 0; i < std::size(cases); ++i) {
        // Remains if the load does not throw, so such a row fails with a clear text.
        std::string found = "nothing";
        try {
            Assets::Load<Template>(Format("UI/Box{}", i));
        } catch (const Error& error) {
            found = error.what();
        }
        const auto& [line, message] = cases[i];
        // Mistakes in the shared file are reported there. The others get the place of their own
        // file, so row 3 expects 3.ui:2 in front of the message about Twin.
        const std::string place = std::string_view(message).starts_with("shared") ? "" : Format("{}.ui:2: ", i);
        EXPECT_EQ(found, "res/UI/" + place + message) << line;
    }
}

TEST(CheckTemplates, ListsWhatIsWrongOnce) {
    const TestFiles files{{"res/Atlas/ui_common_Atlas.atlas", "atlas ui_common_Atlas\n  Btn 10x10 #FFFFFF\n"},
                          {"res/UI/a.ui", R"(
object Fine: Image sprite=ui_common_Atlas/Btn
object Plain: Image sprite=ui_common_Atlas/Bnt
form SellPop
  TapButton ConfirmBtn
    TapButton ConfirmBtn
object Pair
  Plain A
  Plain B
object Wrong min=1
fom Typo
)"},
                          {"Android/effect/x.ui", "object x\n  Nonsense"}};
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    // The unreadable line is logged as an error besides being listed, and it does not keep the
    // rest of its file from being checked.
    app.ExpectError("found fom");
    // The order is left open. Plain is used twice by Pair, yet its missing sprite is listed once.
    // SellPop gets two complaints, one for the absent OtherBtn and one for the doubled ConfirmBtn,
    // and templates of bundles are checked along with the rest.
    EXPECT_THAT(
        CheckTemplates(),
        testing::UnorderedElementsAre(
            "Android/effect/x.ui:2: expected a component class, a style, a template, node, row, col or grid, "
            "found Nonsense",
            "res/UI/a.ui:11: expected form, object, scene or style, found fom",
            "res/UI/a.ui:3: there is no sprite ui_common_Atlas/Bnt", "res/UI/a.ui:4: SellPop misses widgets: OtherBtn",
            "res/UI/a.ui:4: SellPop binds ConfirmBtn, which stands 2 times below it",
            "res/UI/a.ui:10: expected a component for this field, found min=1"));
    EXPECT_EQ(Node::FindAnywhere("Shelf"), nullptr);
}
