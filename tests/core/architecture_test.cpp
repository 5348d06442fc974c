/*
 * Searches the sources of the lower folders for includes of game/ and expects docs/architecture.md
 * to name each file that has one.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

static std::string WholeSource(const std::filesystem::path& path) {
    std::ifstream file(path);
    return {std::istreambuf_iterator<char>(file), {}};
}

TEST(Architecture, NamesEveryLowerFileThatIncludesAFeature) {
    const std::filesystem::path root = SOURCES;
    const std::string page = WholeSource(root / "docs/architecture.md");
    for (const char* folder : {"core", "net", "res", "ui"}) {
        for (const auto& file : std::filesystem::recursive_directory_iterator(root / folder)) {
            if (!file.is_regular_file() || WholeSource(file).find("#include \"game/") == std::string::npos) continue;
            const std::string name = file.path().lexically_relative(root);
            // The backquotes make the whole path match, so core/a.h is not taken as found inside a
            // longer path.
            EXPECT_NE(page.find("`" + name + "`"), page.npos) << name << " includes game/: see docs/architecture.md";
        }
    }
}
