/*
 * Values are stored by one TestApp and read by the next one on the same writable folder, which
 * stands for another run of the program. The blocks matter, because they end one application
 * before another begins. Each value is kept as a line of type, key and text, parted by tabs.
 */
#include "engine/host/store.h"

#include <gtest/gtest.h>

#include "engine/host/files.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"

using namespace eng;

TEST(Store, KeepsValuesAndTheirTypesBetweenRuns) {
    const TestFiles folder;
    const AppOptions options{.writableFolder = folder.Folder()};
    // Tabs and line breaks also separate the stored fields and lines, and a backslash before n
    // looks like an escape, so all of them must survive the round trip.
    const std::string text = "星光|\t\\n\n";
    {
        TestApp app(100, 100, options);
        Store::Set("count", -7);
        Store::Set("volume", 0.1f);
        Store::Set("a key\twith\nbreaks", text);
        Store::Set("count", 8);
    }
    {
        TestApp app(100, 100, options);
        EXPECT_EQ(Store::Get("count", 0), 8);
        EXPECT_EQ(Store::Get("volume", 1.f), 0.1f);
        EXPECT_EQ(Store::Get("a key\twith\nbreaks", ""), text);
        // A value asked for as another type is not converted; the caller's default comes back.
        EXPECT_EQ(Store::Get("count", "none"), "none");
        EXPECT_EQ(Store::Get("volume", 5), 5);
        EXPECT_TRUE(Store::Has("volume"));
        EXPECT_FALSE(Store::Has("none"));
        Store::DeleteAll();
    }
    TestApp app(100, 100, options);
    EXPECT_FALSE(Store::Has("count"));
}

// Another run may look at any moment, also when this one never ends properly.
TEST(Store, HasEveryChangeOnDiskAndReadsWhatATruncatedFileStillHolds) {
    const TestFiles folder;
    const AppOptions options{.writableFolder = folder.Folder()};
    const std::string path = folder.Folder() + "/values.txt";
    std::string whole;
    {
        TestApp app(100, 100, options);
        Store::Set("a", 1);
        Store::Set("b", "long text");
        // The file is read while the application still runs, so Set itself must have written it.
        whole = Files::Read(path).value();
    }
    // Three bytes less turn the last line into "long te" without its line end. Only this entry is
    // lost, and the next Set writes the file anew without the damaged line.
    Files::Write(path, whole.substr(0, whole.size() - 3));

    TestApp app(100, 100, options);
    EXPECT_EQ(Store::Get("a", 0), 1);
    EXPECT_EQ(Store::Get("b", "gone"), "gone");
    EXPECT_TRUE(app.Logged("damaged"));
    Store::Set("b", "again");
    EXPECT_EQ(Files::Read(path), "int\ta\t1\ntext\tb\tagain\n");
}
