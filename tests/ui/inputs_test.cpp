// What players type and choose.
#include <gtest/gtest.h>

#include "tests/test_client.h"
#include "ui/controls/input_num.h"
#include "ui/controls/search_comp.h"
#include "ui/controls/ui_dropdown_menu.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

namespace {

struct Inputs : testing::Test {
    TestClient client;

    template <class T>
    T* Show(const std::string& name) {
        eng::Node* node = UiTool::InstantiateObject(name);
        UiTool::SetParent(UINodesManager::NormalUIRoot(), node, true);
        // Lets the control run its first frame before a test gets hold of it.
        client.Frame();
        return node->Get<T>();
    }
};

}  // namespace

TEST_F(Inputs, NumberStaysInItsRange) {
    auto* input = Show<InputNum>("InputNum");
    input->MIN_NUM = 1;
    int reported = 0;
    input->OnValueChangeAct = [&](int value) { reported = value; };
    // Start, maximum and the value that must be reported: 20 of 10 is cut to 10, and 0 is raised
    // to the minimum of 1. A maximum of 0 lies below that minimum and wins, so {1, 0} gives 0.
    const std::pair<std::pair<int, int>, int> starts[] = {{{5, 10}, 5}, {{20, 10}, 10}, {{0, 10}, 1}, {{1, 0}, 0}};
    for (const auto& [start, value] : starts) {
        input->InitUI(start.first, start.second);
        EXPECT_EQ(reported, value);
    }
    input->InitUI(8, 10);
    // At either end another tap leaves the number alone: Plus stays at 10, Minus at 1.
    const std::pair<const char*, const char*> taps[] = {{"Plus", "9"}, {"Plus", "10"}, {"Plus", "10"}, {"Minus", "9"},
                                                        {"Min", "1"},  {"Minus", "1"}, {"Max", "10"}};
    for (const auto& [button, text] : taps)
        EXPECT_EQ(client.Tap(button).Text("NumText"), text) << button;
}

TEST_F(Inputs, KeypadTypesNumbers) {
    auto* input = Show<InputNum>("InputNum");
    const auto type = [&](int max, const std::vector<std::string>& keys) {
        // Each run starts from 3, which stands there until a digit is typed.
        input->InitUI(3, max);
        client.Tap("NumInputBtn");
        std::string shown;
        for (const std::string& key : keys)
            shown += client.Tap(key).Text("NumText") + " ";
        client.Tap("ok");
        EXPECT_FALSE(client.Shows("KeyBoard"));
        return shown;
    };
    // The 7 replaces the 3 instead of making 37, while "back" and 0 before it change nothing. Then
    // 73 and 501 are both cut to 50, deleting gives 5, and with no digit left the number is 1.
    EXPECT_EQ(type(50, {"back", "0", "7", "3", "1", "back", "back", "back"}), "3 3 7 50 50 5 1 1 ");
    // Ten nines don't fit into a 32-bit int, so the keypad has to stop at the maximum before the
    // number overflows.
    type(2000000000, {"9", "9", "9", "9", "9", "9", "9", "9", "9", "9"});
    EXPECT_EQ(input->CurNum(), 2000000000);
}

TEST_F(Inputs, SearchTellsWhatToLookFor) {
    std::string seen;
    Show<SearchComp>("SearchComp")->Init(false, [&](bool isOn, const std::string& text) {
        seen += (isOn ? "on:" : "off:") + text + " ";
    });
    client.Type("SearchInput", "星光").Tap("SearchSwitch");
    EXPECT_EQ(client.Text("SearchSwitch"), "取消");
    client.Tap("SearchSwitch");
    EXPECT_EQ(client.Text("SearchSwitch"), "搜索");
    EXPECT_EQ(client.Text("SearchInput"), "");
    // The first "off:" comes from Init, and typing alone reports nothing. Switching off empties
    // the input first, so the last report carries no text.
    EXPECT_EQ(seen, "off: on:星光 off: ");
}

TEST_F(Inputs, DropdownReportsChoices) {
    auto* menu = Show<UIDropdownMenu>("UIDropdownMenu");
    menu->isDefaultSelectFrist = true;
    std::string seen;
    menu->SetSelectItemCallback([&](const UIDropdownMenuData& data) { seen += data.Name + " "; });
    for (const char* name : {"全部", "新歌", "收藏"})
        menu->Add({0, name, ""});
    // Chooses the first entry and reports it, because isDefaultSelectFrist is set.
    menu->Begin();
    EXPECT_EQ(client.Text("DropdownLabel"), "全部");
    EXPECT_FALSE(client.Shows("ScrollVertList"));
    client.Tap("DropdownLabel");
    // Of these three calls one is reported: the second repeats the choice, and entry 5 doesn't
    // exist.
    menu->OnClickIndex(1, true);
    menu->OnClickIndex(1, true);
    menu->OnClickIndex(5, true);
    EXPECT_FALSE(client.Shows("ScrollVertList"));
    menu->isRepeatSelectExecuteCallback = true;
    menu->OnClickIndex(1, true);
    EXPECT_EQ(seen, "全部 新歌 新歌 ");

    menu->Clear();
    menu->Add({0, "演唱会", ""});
    menu->Begin();
    client.Tap("DropdownLabel").Tap("parent");
    // The new entry is there twice: once chosen by Begin, once by the tap, which counts because
    // repeated choices are still reported.
    EXPECT_EQ(seen, "全部 新歌 新歌 演唱会 演唱会 ");
}
