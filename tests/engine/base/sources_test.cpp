#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

// Hundreds of files include the engine's headers: they are to bring no other library along. And the engine can't use
// what is built on it.
TEST(Sources, TheEngineIncludesOnlyItself) {
    for (const auto& file : std::filesystem::recursive_directory_iterator(SOURCES "/engine")) {
        const bool isHeader = file.path().extension() == ".h";
        if (!isHeader && file.path().extension() != ".cpp") continue;
        std::ifstream in(file.path());
        for (std::string line; std::getline(in, line);) {
            if (!line.starts_with("#include ")) continue;
            const bool outside = line[9] == '"' ? !line.starts_with("#include \"engine/")
                                                : isHeader && line.find_first_of("./") != std::string::npos;
            EXPECT_FALSE(outside) << file.path() << ": " << line;
        }
    }
}
