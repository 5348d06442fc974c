// Bundles and files on their way, and how long they stay open.
#include <gtest/gtest.h>

#include "core/game_init.h"
#include "engine/assets/template.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"
#include "res/load/data_lite.h"
#include "res/load/down_load_manager.h"
#include "res/load/res_ab_manager.h"
#include "res/path_manager.h"

using namespace NS_Datalite;

namespace {

std::string Address(int number) {
    return PathManager::ABFilePath() + "set" + std::to_string(number) + ".assetbundle";
}

class Download : public testing::Test {
protected:
    Download() {
        // Each file lists Other before the object named like its bundle, which the last test
        // relies on.
        for (int i = 0; i < 20; ++i)
            files.Write("Android/set" + std::to_string(i) + ".ui", "object Other\nobject set" + std::to_string(i));
        GameInit::gameRoot = eng::Node::Create("GameRoot");
        DataLite::Init();
    }

    // Tells its number when it is there.
    std::shared_ptr<ResLoadInfo> Load(int number) {
        return DataLite::LoadOne(Address(number), {[=, this](ResLoadInfo&) { arrived.push_back(number); }});
    }

    eng::TestFiles files{{"note.txt", "hello"}};
    // Declared after files, because it takes their folder while it is being built.
    eng::TestApp app{1280, 720, {.dataFolder = files.Folder()}};
    std::vector<int> arrived;
};

}  // namespace

// Seventeen loads are asked for, two more than are served at once: the first frame brings 15, and
// numbers 15 and 16 follow in the order of asking.
TEST_F(Download, TakesFifteenAtATimeInTheirOrder) {
    for (int i = 0; i < 17; ++i)
        Load(i);
    app.Frame();
    EXPECT_EQ(arrived.size(), 15u);
    app.Run(0.2);
    ASSERT_EQ(arrived.size(), 17u);
    EXPECT_EQ(arrived[15], 15);
    EXPECT_EQ(arrived[16], 16);
}

// Three loads share one bundle: two asked for before it is open, one after. Each holds its own
// claim, and the bundle closes when the third claim is returned.
TEST_F(Download, ABundleStaysOpenUntilTheLastOneGivesItBack) {
    const auto first = Load(1), joined = Load(1);
    EXPECT_TRUE(arrived.empty());
    app.Run(0.2);
    const auto later = Load(1);
    app.Run(0.2);
    EXPECT_EQ(arrived, (std::vector{1, 1, 1}));
    EXPECT_EQ(first->content, joined->content);

    const eng::Ref<eng::Bundle> bundle = later->content->AssetBundle();
    EXPECT_EQ(bundle, first->content->AssetBundle());
    first->Unload();
    // A second Unload of the same load must not count. If it did, first, first and later would
    // make three, and the bundle would close while joined still uses it.
    first->Unload();
    later->Unload();
    EXPECT_TRUE(bundle);
    joined->Unload();
    EXPECT_FALSE(bundle);
    EXPECT_FALSE(ResABManager::CheckAB(Address(1)));
}

// Unload comes before anything is loaded, so it is put off until the callback has run. Address 1
// is asked for twice but has one entry, hence two nodes for three addresses.
TEST_F(Download, AnEarlyUnloadWaitsForAllFilesAndTheirCallback) {
    bool isOpen = false;
    const auto info = DataLite::LoadList({Address(1), Address(2), Address(1)}, {[&](ResLoadInfo& loaded) {
                                             EXPECT_EQ(loaded.nodeDict.size(), 2u);
                                             isOpen = ResABManager::CheckAB(Address(1)) && !loaded.unloaded;
                                         }});
    info->Unload();
    app.Run(0.2);
    EXPECT_TRUE(isOpen);
    EXPECT_TRUE(info->unloaded);
    EXPECT_FALSE(ResABManager::CheckAB(Address(1)) || ResABManager::CheckAB(Address(2)));
}

// The form owns the callback: once it is destroyed the callback mustn't run, and the bundle that
// was loaded for it is closed again.
TEST_F(Download, GivesBackWhatNobodyWaitsForAnyMore) {
    eng::Node* form = eng::Node::Create();
    DataLite::LoadOne(Address(1), {form, [](ResLoadInfo&) { FAIL(); }});
    Destroy(form);
    app.Run(0.2);
    EXPECT_FALSE(ResABManager::CheckAB(Address(1)));
}

TEST_F(Download, FailuresAndErrorsStopNobodyElse) {
    app.ExpectError("error -> ab load fail  file:Android/none.assetbundle");
    app.ExpectError("get AB fail  ->file:Android/none.assetbundle");
    app.ExpectError("no such packaged file");
    app.ExpectError("a mistake of the form");
    bool failed = false;
    const auto missing =
        DataLite::LoadList({PathManager::ABFilePath() + "none.assetbundle", "file:none.txt"}, {[&](ResLoadInfo& info) {
                               // A list whose files have all failed still gets its callback, with
                               // success false in every node.
                               failed = true;
                               for (const auto& [path, node] : info.nodeDict)
                                   EXPECT_FALSE(node->success);
                           }});
    // Its callback throws, yet the next load of the same bundle must still be answered.
    DataLite::LoadOne(Address(1), {[](ResLoadInfo&) { throw eng::Error("a mistake of the form"); }});
    Load(1);
    app.Run(0.2);
    EXPECT_TRUE(failed);
    EXPECT_FALSE(missing->nodeDict.begin()->second->AssetBundle());
    missing->Unload();
    EXPECT_EQ(arrived, std::vector{1});
}

TEST_F(Download, GivesPlainFilesAndTheAssetsOfBundles) {
    const auto text = DataLite::LoadOne("file:note.txt", {});
    const auto set = DataLite::LoadOne(Address(3), {}, PreLoadABRes::Yes);
    app.Run(0.2);
    EXPECT_EQ(text->content->Text(), "hello");
    const auto objects = set->content->GetPreloadObject<eng::Template>();
    ASSERT_EQ(objects.size(), 2u);
    // The object with the bundle's name comes first, although the file lists it second.
    EXPECT_EQ(objects[0]->Make()->name, "set3");
}
