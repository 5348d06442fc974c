// Opens every form at the screen sizes of phones and tablets and lists what is wrong with it.
#include <gtest/gtest.h>

#include "engine/assets/asset_store.h"
#include "engine/assets/check_templates.h"
#include "engine/text/text.h"
#include "tests/test_client.h"
#include "tests/text_complaint.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

namespace {

// Takes the names from the loaded templates, so a new form is tested without being listed here.
// Entries with another word than "form" are left out.
std::vector<std::string> AllForms() {
    std::vector<std::string> names;
    for (const eng::TemplateEntry* entry : eng::AssetStore::Instance().templates.AllShared()) {
        if (entry->word == "form") names.push_back(entry->name);
    }
    return names;
}

// Parts of forms have no place of their own: they are shown alone.
eng::Node* Show(const std::string& name) {
    eng::Node* made = UiTool::InstantiateObject(name);
    if (made->Get<BaseForms>()) {
        // This first copy just served to find out what kind of template it is. A real form has to
        // be opened by UIManager, so the copy goes before the second one comes.
        DestroyNow(made);
        const BaseForms* form = UIManager::Instance().OpenUI(name);
        // Null means that the form did not open; the test then passes over it.
        return form ? form->node : nullptr;
    }
    UiTool::SetParent(UINodesManager::NormalUIRoot(), made, true);
    if (auto* part = made->Get<SubBaseForms>()) part->Show(true);
    return made;
}

// The counterpart of Show: a form ends by its own ReleaseSelf, a part that was shown alone is
// simply destroyed.
void Close(eng::Node* shown) {
    if (auto* form = shown->Get<BaseForms>()) {
        form->ReleaseSelf();
    } else {
        Destroy(shown);
    }
}

struct EveryForm : testing::TestWithParam<std::pair<int, int>> {};

}  // namespace

TEST_P(EveryForm, FitsItsScreen) {
    TestClient client(GetParam().first, GetParam().second);
    for (const std::string& name : AllForms()) {
        SCOPED_TRACE(name);
        // The log goes on through all forms, so this index marks where the lines of the current
        // one begin.
        const size_t linesBefore = client.Lines().size();
        eng::Node* shown = Show(name);
        if (!shown) continue;
        client.Wait(0.5);
        for (const eng::TextBase* text : shown->Below<eng::TextBase>())
            EXPECT_EQ(TextComplaint(*text), "") << text->node->Path();
        Close(shown);
        // Gives the closing a frame of its own before the log is read, so errors from the end of a
        // form are blamed on that form and not on the next.
        client.Frame();
        for (size_t i = linesBefore; i < client.Lines().size(); ++i)
            EXPECT_NE(client.Lines()[i].level, eng::LogLevel::Error) << client.Lines()[i].text;
    }
}

// The width names the instance, such as "1280". Names must differ within a suite, so two sizes of
// the same width would need another scheme.
INSTANTIATE_TEST_SUITE_P(Screens, EveryForm,
                         testing::Values(std::pair(1280, 720), std::pair(1600, 720), std::pair(1024, 768)),
                         [](const auto& size) { return std::to_string(size.param.first); });

TEST(PackagedTemplates, HaveNoMistakes) {
    const TestClient client;
    // Comparing with an empty list, instead of asking for its size, makes a failure print the
    // mistakes themselves.
    EXPECT_EQ(eng::CheckTemplates(), std::vector<std::string>());
}
