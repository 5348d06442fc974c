/*
 * Loads assets, bundles and scenes from small files written for each test, and checks when they
 * arrive, how long they live and what is reported if they fail. Loads with a callback go through a
 * helper that runs frames until the callback has stored its result. Plain resources lie below res
 * and are asked for without that folder and without an extension, while bundles lie below Android.
 * The scene test has a component write its life events into a shared string, from which the order
 * of events is read.
 */
#include "engine/assets/assets.h"

#include <gtest/gtest.h>

#include "engine/assets/bundle.h"
#include "engine/assets/template.h"
#include "engine/loop/scenes.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"

namespace {

using namespace eng;

// Runs frames until a load has reported.
template <class T>
T Await(TestApp& app, std::optional<T>& result) {
    // A callback must not run inside the call that starts the load, so nothing may have arrived
    // before the first frame.
    EXPECT_FALSE(result);
    // Failed loads have to report as well, with an empty value, or this loop would not end.
    do {
        app.Frame();
    } while (!result);
    return *result;
}

Ref<Bundle> OpenBundle(TestApp& app, std::string_view address) {
    // The optional tells a bundle that could not be opened, an empty Ref, from an answer that is
    // still to come. The callback writes to this local, so the function must not return before it
    // has run.
    std::optional<Ref<Bundle>> opened;
    Bundle::Open(address, [&](Ref<Bundle> bundle) { opened = bundle; });
    return Await(app, opened);
}

AssetList LoadAll(TestApp& app, Ref<Bundle> bundle) {
    std::optional<AssetList> loaded;
    bundle->LoadAll([&](const AssetList& assets) { loaded = assets; });
    return Await(app, loaded);
}

std::string Names(const AssetList& assets) {
    std::string names;
    for (const auto& asset : assets)
        names += (names.empty() ? "" : " ") + (asset ? asset->name : "none");
    return names;
}

}  // namespace

TEST(Assets, AreSharedUntilNobodyUsesThem) {
    const TestFiles files{{"res/Texts/hello.txt", "你好"}, {"res/Texts/bye.json", "{}"}};
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    auto hello = Assets::Load<TextAsset>("Texts/hello");
    ASSERT_TRUE(hello);
    EXPECT_EQ(hello->text, "你好");
    EXPECT_EQ(hello->name, "hello");
    EXPECT_EQ(Assets::Load<TextAsset>("Texts/hello"), hello);
    // The asset is held only within this statement, so nobody uses it when the unused ones are
    // unloaded. Its number is kept instead of its address, because a later object could get the
    // same address.
    const uint32_t number = Assets::Load<TextAsset>("Texts/bye")->Number();

    Assets::UnloadUnused();
    EXPECT_EQ(Assets::Load<TextAsset>("Texts/hello"), hello);
    EXPECT_NE(Assets::Load<TextAsset>("Texts/bye")->Number(), number);

    EXPECT_FALSE(Assets::Load<TextAsset>("Texts/missing"));
    // Asked for twice on purpose: both loads come back empty, but the log may mention the missing
    // file only once.
    EXPECT_FALSE(Assets::Load<TextAsset>("Texts/missing"));
    EXPECT_EQ(std::count_if(app.Lines().begin(), app.Lines().end(),
                            [](const LogLine& line) { return line.text.find("missing") != std::string::npos; }),
              1);
    app.ExpectError("no name of a packaged file");
    EXPECT_FALSE(Assets::Load<TextAsset>("../secret"));
}

TEST(Assets, ArriveInALaterFrame) {
    const TestFiles files{{"res/a.txt", "a"}, {"res/UI/broken.ui", "form Box\n  Nonsense"}};
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    // Optionals again, since a null pointer is a valid answer here.
    std::optional<std::shared_ptr<TextAsset>> text, missing;
    std::optional<std::shared_ptr<Template>> broken;
    const Node* owner = Node::Create();
    Assets::LoadAsync<TextAsset>("a", [&](auto asset) { text = asset; });
    Assets::LoadAsync<TextAsset>("b", [&](auto asset) { missing = asset; });
    // Found by the name of the form inside the file, not by the file's own name.
    Assets::LoadAsync<Template>("UI/Box", [&](auto asset) { broken = asset; });
    Assets::LoadAsync<TextAsset>("a", {owner, [](auto) { FAIL() << "its owner is gone"; }});
    // Ends the owner before any frame has run, which must silence the last callback but not the
    // first, although both want the same asset.
    Destroy(const_cast<Node*>(owner));
    app.ExpectError("found Nonsense");
    EXPECT_EQ(Await(app, text), Assets::Load<TextAsset>("a"));
    // An optional without a value is not equal to nullptr, so this also proves that the failed
    // load has reported by the time the good one arrived.
    EXPECT_EQ(missing, nullptr);
    EXPECT_EQ(broken, nullptr);
}

TEST(Bundles, HoldTheFilesOfTheirName) {
    const TestFiles files{{"Android/spine/singer.ui", "object Extra\nobject singer"},
                          {"Android/spine/singer.txt", "words"},
                          {"Android/effect/zg_1/b.txt", "b"},
                          {"Android/effect/zg_1/zg_1.txt", "main"},
                          {"Android/effect/zg_1/a.txt", "a"},
                          {"Android/effect/zg_1/deeper/c.txt", "c"}};
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    // What stands before Android in the address is dropped, and both files named singer make up
    // the bundle.
    const auto singer = OpenBundle(app, "jar:file:///data/app.apk!/assets/Android/spine/singer.assetbundle");
    ASSERT_TRUE(singer);
    const AssetList assets = LoadAll(app, singer);
    // Assets named like the bundle come first, the template before the text, although Extra stands
    // above singer in its file.
    EXPECT_EQ(Names(assets), "singer singer Extra");
    EXPECT_TRUE(assets[0]->As<Template>());
    EXPECT_EQ(singer->Load<TextAsset>("singer")->text, "words");
    // Extra is there, but as a template: the type has to match as well as the name.
    EXPECT_FALSE(singer->Load<TextAsset>("Extra"));

    // A folder is a bundle too. Its main file leads, the others follow by name, and files in
    // deeper folders stay out. The doubled slash does no harm.
    EXPECT_EQ(Names(LoadAll(app, OpenBundle(app, "file:Android//effect/zg_1.assetbundle"))), "zg_1 a b");
    EXPECT_FALSE(OpenBundle(app, "Android/spine/dancer.assetbundle"));
    app.ExpectError("no name of a packaged file");
    EXPECT_FALSE(OpenBundle(app, "file:Android/../secret.assetbundle"));
}

TEST(Bundles, TakeNothingAwayThatIsInUse) {
    const TestFiles files{{"Android/a.ui", "object a"}, {"Android/a.txt", "words"}};
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    const Ref<Bundle> bundle = OpenBundle(app, "Android/a.assetbundle");
    const auto words = bundle->Load<TextAsset>("a");
    const Ref<Node> copy = bundle->Load<Template>("a")->Make();
    // Closes the bundle while a text and a copy of its template are still held; the Ref to the
    // bundle turns empty but both of those remain.
    bundle->Close(true);
    EXPECT_FALSE(bundle);
    app.Frame();
    EXPECT_TRUE(copy);
    EXPECT_EQ(words->text, "words");
    // Opening it again finds the text that is still in memory instead of making a second one.
    EXPECT_EQ(OpenBundle(app, "Android/a.assetbundle")->Load<TextAsset>("a"), words);
}

namespace {

class Stage : public Component {
public:
    // Static because the scene makes its own component from the class name, and the test follows
    // it and the one it adds itself in one string.
    static inline std::string trace;
    void OnCreate() override { trace += "create "; }
    void OnStart() override { trace += "start "; }
    void OnDestroy() override { trace += "destroy "; }

    // The name is taken by value: the routine is suspended while the scene loads, and a reference
    // could outlive its string.
    static Routine Open(std::string name) {
        const auto loading = Scenes::Load(name);
        co_await loading;
        trace += "loaded ";
        co_await EndOfFrame();
        trace += "ready ";
    }
};

}  // namespace

ENG_CLASS(Stage, eng::Component)

TEST(Scenes, AreOpenedBesideWhatIsThereAndClosedWithAllTheyBrought) {
    const TestFiles files{{"res/UI/scenes.ui", "scene Start\n  node Music"},
                          {"Android/battlescene/fightscene.ui", "scene FightScene: Stage\n  node Keeper\n  node Prop"}};
    // The first scene is written in lower case here and is still found as Start; the bundled scene
    // below is asked for in both spellings too.
    TestApp app(1280, 720, {.dataFolder = files.Folder(), .firstScene = "start"});
    app.Frame();
    Node* start = Node::FindAnywhere("Start");
    ASSERT_TRUE(start);
    app.ExpectError("there is no scene FightScene");
    // Fails within the call, since the bundle with this scene has not been opened yet.
    EXPECT_TRUE(Scenes::Load("FightScene")->failed);

    OpenBundle(app, "Android/battlescene/fightscene.assetbundle");
    const auto held = Scenes::Load("fightscene");
    // Holds the scene back after loading: progress stops at 0.9 and none of its nodes exist until
    // this is set to true again.
    held->allowActivation = false;
    app.Run(1);
    EXPECT_EQ(held->progress, 0.9f);
    EXPECT_EQ(Node::FindAnywhere("FightScene"), nullptr);
    held->allowActivation = true;
    Stage* director = start->Add<Stage>();
    // Drops the create that adding the component has just written, so the next trace begins with
    // its start.
    Stage::trace.clear();
    app.Frame();
    EXPECT_TRUE(held->Done());
    // The first start is the director's. The scene's own component is created and started within
    // the same frame. The exchange empties the trace for the next check.
    EXPECT_EQ(std::exchange(Stage::trace, {}), "start create start ");

    Node::FindAnywhere("Keeper")->Persist();
    // Moving a node out of the scene's root does not save it from the unload; only Persist does,
    // as Keeper shows.
    Node::FindAnywhere("Prop")->SetParent(nullptr);
    const auto closing = Scenes::Unload("FightScene");
    app.Frame();
    // Just one destroy, from the scene's component; the director belongs to the first scene. The
    // unload counts as done a frame later.
    EXPECT_EQ(std::exchange(Stage::trace, {}), "destroy ");
    app.Frame();
    EXPECT_TRUE(closing->Done());
    EXPECT_TRUE(Node::FindAnywhere("Keeper"));
    EXPECT_FALSE(Node::FindAnywhere("Prop"));
    EXPECT_FALSE(start->Destroyed());

    director->Start(Stage::Open("FightScene"));
    app.Run(0.2);
    // The waiting routine goes on only after the new scene's component has been created and
    // started.
    EXPECT_EQ(Stage::trace, "create start loaded ready ");
}
