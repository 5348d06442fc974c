/*
 * Opens the text input window twice: closing it must leave the callback uncalled, while confirming
 * hands over what was typed.
 */
#include "ui/widgets/text_modify_ui.h"

#include <gtest/gtest.h>

#include "tests/test_client.h"

TEST(TextModifyUI, GivesTheTypedText) {
    TestClient client;
    std::string typed = "nothing";
    // The callback writes to the test's own string, so an untouched string proves that it wasn't
    // called.
    const auto open = [&] {
        client.Open("TextInputUI").Form<TextModifyUI>("TextInputUI")->BindData("修改名称", "星光", [&](auto& text) {
            typed = text;
        });
    };
    open();
    EXPECT_EQ(client.Text("Title"), "修改名称");
    EXPECT_EQ(client.Text("InputField"), "星光");
    client.Tap("CloseBtn");
    EXPECT_EQ(typed, "nothing");
    open();
    client.Tap("InputField").TestApp::Type("夜航星");  // in place of what stood there
    client.Tap("ConfirmBtn");
    EXPECT_EQ(typed, "夜航星");
    EXPECT_FALSE(client.Shows("TextInputUI"));
}
