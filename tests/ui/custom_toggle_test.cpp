/*
 * Checks how a group of toggles settles which of them is on, which page is shown with it and who
 * is told. The fixture builds the group from a small template, and the callbacks of group and
 * toggles write into one shared string. The tests can therefore compare the order of events as
 * well as the state at the end. Taps go through the client like those of a player, while direct
 * calls of Set stand for changes made by code.
 */
#include <gtest/gtest.h>

#include "engine/test/test_files.h"
#include "tests/test_client.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

namespace {

// Keeps the string in Data, so that a callback which is handed just the toggle can tell which
// datum it was made from.
struct NamedToggle : CustomToggle, IPoolItem<std::string> {
    void BindData(const std::string& datum) override { Data = datum; }
};

}  // namespace

ENG_CLASS(NamedToggle, CustomToggle)

namespace {

// The group writes "[id] ", the toggles write "id+ " or "id- ". It outlives a single test, so Make
// empties it.
std::string s_ToggleTrace;

struct CustomToggleTest : testing::Test {
    const eng::TestFiles files{{"res/UI/a.ui", R"(
object Tabs 600x400: CustomToggleGroup LinkPagesRoot=@Pages
  row Bar at=t
    Image Tab{0-2} 100x60 + CustomToggle graphic=@On
      Image On fill
      node locknode off
  node Pages
    node Page{0-2} off
object Made 600x60: CustomToggleGroup + row
object MadeTab 100x60: Image + NamedToggle
)"}};
    TestClient client{1280, 720, files.Folder()};
    // Has to stay behind client and files: members are initialised in the order of their
    // declaration, and Make already runs a frame of the client.
    CustomToggleGroup* group = Make("Tabs");

    CustomToggleGroup* Make(const char* name) {
        eng::Node* made = UiTool::InstantiateObject(name);
        UiTool::SetParent(UINodesManager::NormalUIRoot(), made, true);
        auto* tabs = made->Get<CustomToggleGroup>();
        tabs->E_OnNotifyToggleOn = [](CustomToggle* tab) {
            s_ToggleTrace += "[" + std::to_string(tab->ToggleId()) + "] ";
        };
        for (CustomToggle* tab : tabs->FindAll()) {
            tab->onValueChanged.Add(
                [=](bool isOn) { s_ToggleTrace += std::to_string(tab->ToggleId()) + (isOn ? "+ " : "- "); });
        }
        // The listeners are in place before this first frame, so whatever they report while the
        // form settles is wiped by the next line and a test starts with an empty trace.
        client.Frame();
        s_ToggleTrace.clear();
        return tabs;
    }

    // Reads group at the time of the call, so it finds the right tab after a test has replaced the
    // group.
    CustomToggle* Tab(int index) const { return group->node->Find("Bar")->Child(index)->Get<CustomToggle>(); }

    // Which tabs are on, and the page that is shown.
    std::string State() const {
        std::string text;
        for (int i = 0; i < 3; ++i)
            text += Tab(i)->IsOn() ? "1" : "0";
        // Adds the name of each active page. Two pages left open together would give "010 Page0
        // Page1" and fail the comparison, and without a page the text ends behind the digits.
        for (const eng::Node* page : group->LinkPagesRoot->Children()) {
            if (page->ActiveSelf()) text += " " + page->name;
        }
        return text;
    }
};

}  // namespace

TEST_F(CustomToggleTest, FollowsTheRulesOfItsGroup) {
    struct Case {
        const char* rule;
        std::function<void(CustomToggleGroup&)> prepare;
        std::string steps;  // 0 to 2: tap; a to c: code switches off; A to C: code switches on; x: SetToggleOn(3)
        const char *trace, *state;
    };
    // In the first case the second tap on 0 adds nothing, and the tap on 2 gives "0- [2] 2+": the
    // old tab goes off, then the group is told, then the new tab reports. Switching off the last
    // tab by code brings "[0] 0+" once more instead of "0-". A page stays open when its tab goes
    // off, as in "000 Page0". GroupLock stops the tap on 0 but not Set on 1, and a number that no
    // tab has switches off the one that was on.
    const Case cases[] = {
        {"one is on", nullptr, "0021", "[0] 0+ 0- [2] 2+ 2- [1] 1+ ", "010 Page1"},
        {"the last one stays on", nullptr, "0a", "[0] 0+ [0] 0+ ", "100 Page0"},
        {"all may be off", [](auto& tabs) { tabs.allowSwitchOff = true; }, "00", "[0] 0+ 0- ", "000 Page0"},
        {"a veto for switching on", [](auto& tabs) { tabs.SelectValidate = [](bool isOn) { return !isOn; }; }, "0", "",
         "000"},
        {"locked for taps", [](auto& tabs) { tabs.GroupLock = true; }, "0B", "[1] 1+ ", "010 Page1"},
        {"several are on", [](auto& tabs) { tabs.MultiOn = true; }, "02", "[0] 0+ [2] 2+ ", "101 Page2"},
        {"none has that number", nullptr, "1x", "[1] 1+ 1- ", "000 Page1"},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.rule);
        // The next form has the same node names, and taps look for a path, so the old form must be
        // gone at once. The first round removes the form that the fixture made.
        DestroyNow(group->node);
        group = Make("Tabs");
        if (each.prepare) each.prepare(*group);
        for (const char step : each.steps) {
            if (step == 'x') group->SetToggleOn(3);
            if (step >= '0' && step <= '2') client.Tap(Tab(step - '0')->node->Path());
            if (step >= 'a' && step <= 'c') Tab(step - 'a')->Set(false);
            if (step >= 'A' && step <= 'C') Tab(step - 'A')->Set(true);
        }
        EXPECT_EQ(s_ToggleTrace, each.trace);
        EXPECT_EQ(State(), each.state);
    }
}

TEST_F(CustomToggleTest, ShowsWhetherItIsOn) {
    const auto alpha = [&] { return Tab(0)->graphic->GetColor().a; };
    EXPECT_EQ(alpha(), 0);
    Tab(0)->Set(true);
    client.Frame(0.05);
    client.Frame(0.05);
    EXPECT_GT(alpha(), 0);
    // This call comes in the middle of the fade and must not stop it: the mark still has to reach
    // full alpha in the 0.2 seconds that follow.
    Tab(0)->OnAnimated();  // of something else in the form, while the mark fades
    client.Run(0.2);
    EXPECT_EQ(alpha(), 1);
}

TEST_F(CustomToggleTest, LeavesItsGroupWhileItIsLockedOrHidden) {
    group->SetToggleOn(0);
    s_ToggleTrace.clear();
    // The callback belongs to the locked state: the tap below runs it instead of switching the
    // tab.
    Tab(0)->SetEnterState(EnterTriggerState::Disable, [] { s_ToggleTrace += "locked "; });
    EXPECT_TRUE(Tab(0)->LockNode()->ActiveSelf());
    client.Tap("Tab0");
    EXPECT_EQ(group->FindAll().size(), 2);
    // Tab 0 was on when it was locked. It takes its state out of the group with it, and neither of
    // the other two is switched on in its place.
    EXPECT_FALSE(group->AnyTogglesOn());
    EXPECT_EQ(s_ToggleTrace, "locked ");
    // Outside its group a toggle can't be set by code either, not even to off.
    EXPECT_THROW(Tab(0)->Set(false), eng::Error);
    Tab(0)->SetEnterState(EnterTriggerState::Normal, nullptr);
    Tab(1)->Show(false);
    // The list follows the order of joining, not that of the nodes: Tab 0 came back last and
    // stands behind Tab 2, while the hidden Tab 1 has left.
    EXPECT_EQ(group->FindAll(), std::vector({Tab(2), Tab(0)}));
}

TEST_F(CustomToggleTest, IsChosenWhenAllOfItsGroupAreThere) {
    CustomToggleGroup* made = Make("Made");
    std::string chosen;
    made->E_OnNotifyToggleOn = [&](const CustomToggle* tab) { chosen += tab->Data.Get<std::string>() + " "; };
    // Runs one frame after Create, so the items and the final callback have to be through by then.
    // What it returns holds the choices of this call alone.
    const auto create = [&](const std::vector<std::string>& names) {
        chosen.clear();
        made->Create(
            names, [&] { chosen += "end"; }, "MadeTab");
        client.Frame();
        return chosen;
    };
    EXPECT_EQ(create({"one"}), "one end");
    // One choice for four items, and "end" behind it: the group settles on a tab before it reports
    // that it is complete.
    EXPECT_EQ(create({"a", "b", "c", "d"}), "a end");
    // Counts from 0, so of "e" and "f" the second one is chosen.
    made->SetOnIndex = 1;
    EXPECT_EQ(create({"e", "f"}), "f end");
}
