// What forms use to find widgets and to write texts.
#include <gtest/gtest.h>

#include "engine/test/test_files.h"
#include "game/account/player_role_info.h"
#include "tests/test_client.h"
#include "ui/framework/tips_base.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"
#include "ui/framework/ui_utils.h"

namespace {

using namespace eng;

// Puts an Icon beneath every child, so two children give Item/A/Icon and Item/B/Icon: the same
// name twice in one tree.
Node* Tree(const char* root, std::initializer_list<const char*> children) {
    Node* node = Node::Create(root);
    for (const char* child : children)
        Node::Create("Icon", Node::Create(child, node));
    return node;
}

// Names Box as the node that the base class places and turns, so the test can read the result from
// it.
class Tip : public TipsBase {
    Node* PivotNode() override { return node->Find("Box"); }
};

}  // namespace

ENG_CLASS(Tip, TipsBase)

TEST(WidgetData, FindsByNameInItsOwnTree) {
    TestApp app;
    // Announced beforehand, since the doubled name is reported as soon as the tree is read without
    // the second argument.
    app.ExpectError("Icon");
    const Node* first = Tree("Item", {"A", "B"});
    const WidgetData last(Tree("Item", {"A", "B"}));
    const WidgetData unique(const_cast<Node*>(first), true);
    // Of nodes with the same name the last one wins by default, and the first one when true is
    // passed. The root can be found by its name as well.
    EXPECT_EQ(last.FindTransform("Icon")->Path(), "Item/B/Icon");
    EXPECT_EQ(unique.FindTransform("Icon"), first->Find("A/Icon"));
    EXPECT_EQ(unique.FindTransform("Item"), first);
    EXPECT_EQ(unique.FindTransform("C"), nullptr);

    app.ExpectError("未找到组件引用B");
    Ref<Text> text;
    // A node B exists, but it carries no Text: that counts as not found, too.
    EXPECT_FALSE(last.TryGetCompRef("B", text));
}

TEST(UiTool, WritesShortNumbersAndTexts) {
    // Numbers are cut, not rounded: 99999999 / 10000 is 9999.9999 and becomes 9999万. Shortening
    // begins at 100000, and negative numbers stay in full.
    const std::pair<int, const char*> numbers[] = {
        {99999, "99999"}, {100000, "10万"}, {99999999, "9999万"}, {123456789, "1亿"}, {-123456, "-123456"}};
    for (const auto& [number, text] : numbers)
        EXPECT_EQ(UiTool::NumberToSimpleStr(number), text);

    // The text has five characters. A limit of 5 already adds the dots, though nothing is lost; a
    // text stays bare when it is shorter than the limit.
    EXPECT_EQ(UiTool::ToSimpleStr(5, "星光大道上"), "星光大道上...");
    EXPECT_EQ(UiTool::ToSimpleStr(6, "星光大道上"), "星光大道上");
    EXPECT_EQ(UiTool::StrClip("<a>1</a><a>2</a>", "<a>", "</a>"), "1");
    EXPECT_EQ(UiTool::StrClip("<a>1", "<a>", "</a>"), "");
    // A missing third part counts as 0, but a single number isn't enough and gives the zero
    // vector.
    EXPECT_EQ(UiTool::StrToVec3("1.5,2"), Vec3(1.5f, 2, 0));
    EXPECT_EQ(UiTool::StrToVec3("7"), Vec3());
    std::vector<int> list;
    EXPECT_TRUE(UiTool::StrToIntArr("0", list, '|') && list == std::vector{0});
    // The list still holds the 0 from the call before, and is expected to be replaced, not added
    // to.
    EXPECT_TRUE(UiTool::StrToIntArr("3|4", list, '|') && list == std::vector({3, 4}));
    EXPECT_THROW(UiTool::StrToIntArr("3|x", list, '|'), Error);
}

TEST(UiTool, FindsFilesOfTheProject) {
    const TestFiles files{{"_Project/Modules/a/Resources/UI/Item.ui", ""}, {"_Project/Modules/b/Other.ui", ""}};
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    // The extension is matched regardless of case, and the path starts below the Resources folder.
    // Other.ui exists outside such a folder and gives an empty path, while a file that is nowhere
    // throws.
    EXPECT_EQ(UiTool::GetResPath("Item", ".UI"), "UI/Item");
    EXPECT_EQ(UiTool::GetResPath("Other", ".ui"), "");
    EXPECT_THROW(UiTool::GetResPath("Nothing", ".ui"), Error);
}

TEST(UiExt, WritesTextsWithThePlayersNames) {
    TestClient client;
    auto* text = Node::Create()->Add<RichText>();
    const auto written = [&](const char* content, int length) {
        UiExt::SetTxt(text, content, length);
        return text->GetText();
    };
    PlayerRoleInfo::Name = "林小满";
    // With -1 the text isn't shortened. No fans' name is set, so its placeholder vanishes.
    EXPECT_EQ(written("%player的%fansname", -1), "林小满的");
    // Here five characters fit a limit of 5 without dots, unlike in UiTool::ToSimpleStr.
    EXPECT_EQ(written("一二三四五", 5), "一二三四五");
    EXPECT_EQ(written("一二三四五六", 5), "一二三四五...");
    // The name is static and would outlast this test.
    PlayerRoleInfo::Name = "";
    // The sign and each digit become a sprite of their own.
    UiExt::SetSpriteNum(text, -12);
    EXPECT_EQ(text->GetText(), "<sprite=-><sprite=1><sprite=2>");
    UiExt::SetTxtById(text, -7, true);
    EXPECT_EQ(text->GetText(), "未找到文本配置:-7");
}

TEST(UIUtils, GivesPicturesTheShapeOfTheScreen) {
    struct Case {
        int width, height;
        UIUtils::Size real, hd;
    };
    // The real size keeps at least 1280x720 in the screen's shape: 2340x1080 gives 1560x720, the
    // squarer 2048x1536 gives 1280x960. The second size is 1.5 times that, widened or heightened
    // to cover it at 16:9: 1560x720 becomes 2340x1080, and 2340 * 9 / 16 = 1316.25 is rounded up
    // to 1317.
    const Case cases[] = {{1280, 720, {1280, 720}, {1920, 1080}},
                          {2340, 1080, {1560, 720}, {2340, 1317}},
                          {2048, 1536, {1280, 960}, {2560, 1440}}};
    for (const Case& each : cases) {
        TestApp app(each.width, each.height);
        EXPECT_EQ(UIUtils::GetRealScreenSize(), each.real);
        EXPECT_EQ(UIUtils::GetScaleScreenSize(true), each.hd);
    }
}

TEST(Tips, OpenTowardsTheMiddleOfTheScreen) {
    const TestFiles files{{"res/UI/a.ui", "form Tip\n  node Box 100x50\nobject Anchor 0x0"}};
    TestClient client(1280, 720, files.Folder());
    auto* tip = UIManager::Instance().OpenUI<Tip>();
    Node* anchor = UiTool::AddChild(UINodesManager::NormalUIRoot(), UiTool::InstantiateObject("Anchor"), true);
    // The pivot is the corner of the box that touches the anchor. At (300, -200), right of the
    // middle and below it, the pivot (1, 0) lets the box reach left and up. An x of exactly 0
    // counts as left.
    const std::pair<Vec2, Vec2> cases[] = {
        {{300, -200}, {1, 0}}, {{-300, -200}, {0, 0}}, {{300, 200}, {1, 1}}, {{-300, 200}, {0, 1}}, {{0, 9}, {0, 1}}};
    for (const auto& [place, pivot] : cases) {
        anchor->SetAnchoredPosition(place);
        tip->SetPosAndPivot(anchor, UINodesManager::UICamera());
        const Node* box = tip->node->Find("Box");
        EXPECT_EQ(box->Pivot(), pivot);
        // Changing the pivot must not shift the box: its corner still lies on the anchor, which
        // has no size of its own.
        EXPECT_NEAR((box->AnchoredPosition() - place).Length(), 0, 0.01f);
    }
}
