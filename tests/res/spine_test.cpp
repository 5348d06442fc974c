// Figures on forms: what they wear, and where they wait to be shown again.
#include <gtest/gtest.h>

#include "engine/figures/skeleton.h"
#include "res/spine/skin_model.h"
#include "res/spine/ui_spine_cache.h"
#include "res/spine/ui_spine_loader.h"
#include "tests/test_client.h"

using eng::Node;
using eng::SkeletonGraphic;

namespace {

// The skin summer has nothing for the arm, while stage has a glove; the test on clothes lends that
// glove from one to the other.
constexpr const char* kSinger = R"(skeleton singer canvas
  bone root
  slot body bone=root pic=40x100 #FF0000
  slot arm bone=root pic=20x60 #0000FF
  skin summer body=40x100 #00FF00
  skin stage body=40x100 #FFFF00 arm/glove=20x60 #FF00FF
  anim idle 1
    root.x 0:0 1:10
)";

struct Figures : testing::Test {
    TestClient client;
    std::shared_ptr<eng::SkeletonData> data = eng::ReadSkeleton(eng::ParseText("singer.skel", kSinger));

    SkeletonGraphic* Make(const std::string& name) const {
        auto* figure = Node::Create(name)->Add<SkeletonGraphic>();
        figure->data = data;
        figure->SetAnimation("idle", true);
        return figure;
    }
};

}  // namespace

TEST_F(Figures, ChangeWhatTheyWear) {
    SkinModel skins;
    SkeletonGraphic& singer = *Make("singer");
    const auto summer = data->FindSkin("summer");
    skins.ChangeAllSpineSkin(singer, "summer");
    client.ExpectError("no this skin:winter");
    skins.ChangeAllSpineSkin(singer, "winter");
    EXPECT_EQ(singer.GetSkin(), summer);

    const int arm = data->FindSlot("arm");
    skins.ChangeSpineAuto(singer, "summer", "stage", "arm", "hat");  // nobody has it
    // Fails as long as summer has no glove. The next call puts the one of stage into summer
    // itself, which then gives the same attachment as stage.
    EXPECT_FALSE(singer.SetAttachment("arm", "glove"));
    skins.ChangeSpineAuto(singer, "summer", "stage", "arm", "glove");
    EXPECT_EQ(summer->Get(arm, "glove"), data->FindSkin("stage")->Get(arm, "glove"));
    skins.ChangeSpineAuto(singer, "winter", "stage", "arm", "glove");
    // An unknown first skin takes off what she wears, whereas ChangeAllSpineSkin above keeps it.
    EXPECT_EQ(singer.GetSkin(), nullptr);
}

TEST_F(Figures, WaitToBeShownAgain) {
    UISpineCache* cache = UISpineCache::Ins();
    std::vector<eng::Ref<Node>> parked;
    // From a to k are eleven, one more than the cache holds, so parking singer_k destroys
    // singer_a, the oldest.
    for (char letter = 'a'; letter <= 'k'; ++letter) {
        parked.push_back(Make(std::string("singer_") + letter)->node);
        cache->SetCache(parked.back().Get());
    }
    EXPECT_FALSE(parked[0]);  // ten are enough
    EXPECT_TRUE(parked[1]);
    // Asked for without the letter, the cache gives the figure parked last, which then leaves it.
    EXPECT_EQ(cache->GetCache("singer"), parked[10].Get());
    EXPECT_FALSE(cache->Has("singer_k"));

    Destroy(parked[1]);
    eng::Ref<Node> copy = Make("singer_e")->node;
    // A singer_e waits already, so the newcomer is destroyed. The loss of singer_b just before
    // mustn't disturb this.
    cache->SetCache(copy.Get());
    EXPECT_FALSE(copy);
    EXPECT_TRUE(parked[2] && cache->Has("singer_e"));

    client.ExpectError("stone has no SkeletonGraphic");
    cache->SetCache(Node::Create("stone"));
}

TEST_F(Figures, ACellThatIsUsedAgainGetsNoOldOne) {
    auto* cell = Node::Create("Cell")->Add<UISpineLoader>();
    // Gives late loads half a second to come in and strings the names together, so a figure too
    // many would show as lead_mlead_w.
    const auto shown = [&] {
        client.Run(0.5);
        std::string names;
        for (const Node* figure : cell->node->Children())
            names += figure->name;
        return names;
    };
    cell->TakeOrLoad("lead_m");
    client.WaitFor([&] { return cell->node->ChildCount() > 0; });
    const eng::Ref<Node> first = cell->spineGo;

    int done = 0;
    cell->TakeOrLoad("lead_w", [&] { done += 10; });
    cell->TakeOrLoad("lead_m", [&] { ++done; });
    EXPECT_EQ(shown(), "lead_m");
    EXPECT_EQ(cell->spineGo, first);

    cell->BeginLoad("lead_w", [&] { done += 10; });
    cell->Clear();
    EXPECT_EQ(shown(), "");
    // Only the last lead_m counts, by 1. A callback of either lead_w, both overtaken before they
    // were shown, would have added 10.
    EXPECT_EQ(done, 1);
}
