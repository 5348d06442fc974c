/*
 * Names and addresses of packaged files are checked and resolved first, then real files are
 * written, read, listed and deleted in temporary folders. Files works through static functions and
 * a static ContentFolder, so a test that sets the folder has to clear it again. Absent files are
 * reported as an empty optional, while a write that can't be done throws.
 */
#include "engine/host/files.h"

#include <gtest/gtest.h>

#include "engine/base/error.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"

using namespace eng;

TEST(Files, NamesOfPackagedFilesStayInTheDataFolder) {
    // Two dots are refused only as a whole path segment, so a name that merely contains them
    // passes. The entry with a zero byte needs its length of 7, or the view would end before that
    // byte.
    const std::pair<std::string_view, bool> cases[] = {
        {"UI/Box", true},
        {"UI/角色..png", true},
        {"Box", true},
        {"", false},
        {"../values.txt", false},
        {"UI/../../values.txt", false},
        {"UI/..", false},
        {"/etc/passwd", false},
        {"UI//Box", false},
        {"UI/", false},
        {"UI\\..\\Box", false},
        {"file:Box", false},
        {"http://example.com/Box", false},
        {std::string_view("UI/Box\0", 7), false},
        {"UI/Box\n", false},
    };
    TestApp app;
    for (const auto& [name, harmless] : cases) {
        // A refusal also logs an error, which has to be announced before the call that causes it.
        if (!harmless) app.ExpectError("is no name of a packaged file");
        EXPECT_EQ(Files::CheckName(name), harmless) << name;
    }
}

TEST(Files, AddressesOfPackagedFilesLeadToTheirNames) {
    // What follows a question mark is dropped and repeated slashes become one. In a jar address
    // only the part below assets counts, so a library in the same package has no name.
    const std::pair<const char*, std::optional<std::string>> cases[] = {
        {"file:config/A.dat", "config/A.dat"},
        {"file:content//Config.xml?4711", "content/Config.xml"},
        {"jar:file:///data/app/base.apk!/assets/config/A.dat", "config/A.dat"},
        {"jar:file://base.apk!/assets//config//A.dat?1", "config/A.dat"},
        {"jar:file://base.apk!/lib/A.so", std::nullopt},
        {"https://example.com/!/assets/A", std::nullopt},
        {"config/A.dat", std::nullopt},
    };
    for (const auto& [address, name] : cases)
        EXPECT_EQ(Files::PackagedName(address), name) << address;
}

TEST(Files, ThatThePackageLacksComeFromTheContentFolder) {
    // The name found in both folders has different contents, which shows that the package wins
    // over the content folder.
    const TestFiles data{{"both", "packaged"}}, content{{"both", "elsewhere"}, {"1.2.2/Config.xml", "<Config/>"}};
    TestApp app(100, 100, {.dataFolder = data.Folder()});
    EXPECT_FALSE(Files::FindPackaged("./1.2.2/Config.xml"));
    Files::ContentFolder = content.Folder();
    EXPECT_EQ(Files::Read(Files::FindPackaged("./1.2.2/Config.xml").value_or("")), "<Config/>");
    EXPECT_EQ(Files::Read(Files::FindPackaged("both").value_or("")), "packaged");
    // The folder is shared by the whole process and would otherwise be searched by later tests
    // too.
    Files::ContentFolder.clear();
}

TEST(Files, AreReadWrittenListedAndDeleted) {
    const TestFiles folder;
    const std::string path = folder.Folder() + "/a/b";
    // Writing doesn't create missing folders, so MakeFolder has to come first; it makes both
    // levels at once.
    EXPECT_THROW(Files::Write(path + "/log", "1"), Error);
    Files::MakeFolder(path);
    Files::Write(path + "/log", std::string("1\0", 2));
    Files::Append(path + "/log", "2");
    Files::Append(path + "/fresh", "3");
    Files::MakeFolder(path + "/folder");

    // The literal is split because \0 directly followed by 2 would be read as one octal escape.
    // The length keeps the zero byte.
    EXPECT_EQ(Files::Read(path + "/log"), std::string("1\0"
                                                      "2",
                                                      3));
    EXPECT_EQ(Files::Read(path + "/none"), std::nullopt);
    EXPECT_EQ(Files::Read(path), std::nullopt);
    // The names come sorted, although log was written first, and the subfolder is left out.
    EXPECT_EQ(Files::List(path), (std::vector<std::string>{"fresh", "log"}));
    EXPECT_TRUE(Files::List(path + "/none").empty());

    Files::Delete(path + "/log");
    // Deleting a file that is already gone does nothing.
    Files::Delete(path + "/log");
    EXPECT_EQ(Files::List(path), std::vector<std::string>{"fresh"});
}
