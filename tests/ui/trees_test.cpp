/*
 * Checks two tree controls: UITreeView, whose nodes are added under string keys, and UI_TreeTable,
 * which is built from a tree of data. Layouts come from test files and are instantiated by the
 * fixture. Each test changes the tree by calls or taps, then compares one string of rows from the
 * matching Rows helper, while callbacks collect what was reported.
 */
#include <gtest/gtest.h>

#include "engine/test/test_files.h"
#include "tests/test_client.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"
#include "ui/lists/ui_tree_table.h"
#include "ui/lists/ui_tree_view.h"

namespace {

struct TestTab : UI_TreeTableItem {
    void UpdatItem(UI_TreeTableData* entry) override {
        UI_TreeTableItem::UpdatItem(entry);
        // The node takes the name of its entry so that the client can tap a tab by that name.
        node->name = entry->name;
    }
};

}  // namespace

ENG_CLASS(TestTab, UI_TreeTableItem)

namespace {

struct Trees : testing::Test {
    const eng::TestFiles files{{"res/UI/a.ui", R"(
object Friends 300x400: UITreeView templateTrunkNode=@Group templateLeafNode=@Friend
  UITreeNodeTrunkRender Group off wide _x50 label=@Name
    Text Name fill
  UITreeNodeLeafRender Friend off wide _x50 label=@Name
    Text Name fill
object Tabs 300x10: UI_TreeTable itemTemplate=@Row
  Image Row off 300x70 + TestTab
)"}};
    TestClient client{1280, 720, files.Folder()};

    template <class T>
    static T* Make(const char* name) {
        eng::Node* made = UiTool::InstantiateObject(name);
        UiTool::SetParent(UINodesManager::NormalUIRoot(), made, true);
        return made->Get<T>();
    }
};

// The visible nodes and their places.
std::string Rows(const UITreeView& tree) {
    std::string text;
    // Finds the trunks as well as the leaves. The order is that of the nodes, not of their places,
    // so an opened leaf comes last although it stands higher.
    for (const auto* row : tree.node->Below<UITreeNodeLeafRender>())
        text += row->label->GetText() + std::to_string(static_cast<int>(row->node->AnchoredPosition().y)) + " ";
    return text;
}

std::string Rows(const UI_TreeTable& tabs) {
    std::string text;
    // A star marks a selected row.
    for (const auto& row : tabs.CurShowItems())
        text += row->data->name + (row->SelectState() ? "* " : " ");
    return text;
}

}  // namespace

TEST_F(Trees, OpenOneBranchAtATime) {
    auto* tree = Make<UITreeView>("Friends");
    tree->AddNode("", "a", "A", false);
    tree->AddNode("", "b", "B", false);
    tree->AddNode("", "c", "C", false);
    tree->AddNode("a", "1", "1", true);
    tree->AddNode("b", "2", "2", true);
    client.Frame();
    EXPECT_EQ(Rows(*tree), "A0 B-56 C-109 ");
    // The last row starts at 109 and is 50 high.
    EXPECT_EQ(tree->node->Height(), 159);

    // Opening one trunk closes the other: the leaf of A pushes B down to 109, then B moves back to
    // 56 and its own leaf takes 109. C has no leaves, so tapping it only closes B.
    const std::pair<const char*, const char*> taps[] = {
        {"A", "A0 B-109 C-162 1-56 "}, {"B", "A0 B-56 C-162 2-109 "}, {"C", "A0 B-56 C-109 "}};
    for (const auto& [name, rows] : taps) {
        for (auto* row : tree->node->Below<UITreeNodeTrunkRender>()) {
            if (row->label->GetText() == name) row->Click();
        }
        // The new places are worked out with the frame.
        client.Frame();
        EXPECT_EQ(Rows(*tree), rows) << name;
    }
}

TEST_F(Trees, ReportWhatIsSelected) {
    auto* tree = Make<UITreeView>("Friends");
    std::string selected;
    tree->onChange.Add([&] { selected += UITreeView::current->SelectedData().Text() + " "; });
    // Clicking a trunk isn't reported; clicking the leaf is.
    tree->AddNode("", "a", "A", false)->Click();
    tree->AddNode("a", "1", "1", true)->Click();
    tree->SetSelectedNode("1");
    tree->SetSelectedNode("unknown");
    // Selecting the same node again is silent until this flag is set, which accounts for the
    // second report. The empty key then clears the selection without one.
    tree->sprcialChange = true;
    tree->SetSelectedNode("1");
    tree->SetSelectedNode("");
    EXPECT_EQ(selected, "1 1 ");
    EXPECT_EQ(tree->SelectedNode(), nullptr);
}

TEST_F(Trees, LoseNodesThatShareAKey) {
    auto* tree = Make<UITreeView>("Friends");
    const auto fill = [&] {
        tree->AddNode("", "a", "A", false);
        tree->AddNode("a", "1", "old", true);
        tree->AddNode("a", "1", "new", true);
        tree->SetNodeOpen("a", true);
        client.Frame();
        return Rows(*tree);
    };
    EXPECT_EQ(fill(), "A0 old-56 new-109 ");
    // Only the later of the two nodes goes. The older stays in sight, but its key no longer finds
    // it.
    tree->DeleteNode("1", true);
    client.Frame();
    EXPECT_EQ(Rows(*tree), "A0 old-56 ");
    EXPECT_EQ(tree->GetParentNode("1"), nullptr);
    // Deleting the trunk also takes the leaf that can't be found by key any more. The rows are
    // gone at once, without a frame.
    tree->DeleteNode("a", true);
    EXPECT_EQ(Rows(*tree), "");
    EXPECT_EQ(fill(), "A0 old-56 new-109 ");
    // With false the trunk itself stays and only its children go.
    tree->DeleteNode("a", false);
    client.Frame();
    EXPECT_EQ(Rows(*tree), "A0 ");
}

TEST_F(Trees, OfTabsOpenGroupsAndReportTabs) {
    const auto root = std::make_shared<UI_TreeTableData>();
    // The last argument keeps this group from reporting itself when selected; the other group,
    // made without it, does report.
    auto* people = root->AddChild(true, "people", 0, false);
    people->AddChild(false, "power", 1);
    people->AddChild(false, "level", 2);
    auto* guilds = root->AddChild(true, "guilds", 100);
    guilds->AddChild(false, "members", 101);

    auto* tabs = Make<UI_TreeTable>("Tabs");
    tabs->HideSelect();  // before it has any
    std::string chosen;
    tabs->selectItemCallBack = [&](const UI_TreeTableData* entry) { chosen += entry->name + " "; };
    tabs->Init(root);
    // Building from the same data again must not double the rows.
    tabs->Init(root);
    EXPECT_EQ(Rows(*tabs), "people guilds ");

    struct Step {
        std::function<void()> act;
        const char *rows, *chosen;
    };
    // The name is copied because this parameter ends when tap returns, while the step runs later.
    const auto tap = [&](const char* name) { return [&, name] { client.Tap(std::string(name)); }; };
    // The steps share one table, so each starts from the rows the one before left. Tapping an open
    // group closes it, a selected tab isn't reported twice, ShowItem opens the group above its
    // entry, and an unknown id such as 77 changes nothing. With both flags set, the other group
    // stays open and the first tab of the new one is selected and reported before its group.
    const Step steps[] = {
        {tap("people"), "people* power level guilds ", ""},
        {tap("level"), "people* power level* guilds ", "level "},
        {tap("level"), "people* power level* guilds ", ""},
        {tap("guilds"), "people guilds* members ", "guilds "},
        {tap("guilds"), "people guilds ", ""},
        {[&] { tabs->ShowItem(1); }, "people* power* level guilds ", "power "},
        {[&] { tabs->ShowItem(77); }, "people* power* level guilds ", ""},
        {[&] { tabs->isMultiselect = tabs->isAutoSelectFrist = true, client.Tap("guilds"); },
         "people* power level guilds* members* ", "members guilds "},
        {[&] { tabs->HideSelect(); }, "people guilds ", ""},
    };
    for (const Step& step : steps) {
        chosen.clear();
        step.act();
        EXPECT_EQ(Rows(*tabs), step.rows);
        EXPECT_EQ(chosen, step.chosen);
    }
    tabs->ShowItem(1);
    // The fourth row is the second group, after three rows of 70 with gaps of 5: 3 * 75 = 225.
    EXPECT_EQ(tabs->CurShowItems()[3]->node->AnchoredPosition().y, -225);
}
