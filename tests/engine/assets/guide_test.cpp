/*
 * Copies the first fenced block of the template guide into a file of its own, then loads and shows
 * the form in it.
 */
#include <gtest/gtest.h>

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/host/files.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"

// What the next author copies.
TEST(TemplateGuide, ShowsAnExampleWithoutMistakes) {
    using namespace eng;
    const std::string guide = Files::Read(SOURCES "/docs/templates.md").value();
    // Steps over the fence, three characters and a line break, to where the example begins.
    const size_t begin = guide.find("```\n") + 4;
    const TestFiles files{{"res/UI/shop.ui", guide.substr(begin, guide.find("```", begin) - begin)}};
    TestApp app(1280, 720, {.dataFolder = files.Folder(), .builtFolder = SOURCES "/data"});
    Assets::Load<Template>("UI/ShopPop")->Make()->SetActive(true);
    app.Frame();
    EXPECT_FALSE(app.Logged("there is no"));
}
