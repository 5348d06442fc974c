/*
 * Drives the image loader through a whole test client and checks what it tells and keeps. Show
 * hands it an address and two callbacks, which add a word to one shared list, so a test reads both
 * the outcome and the order of the answers there. A first load answers some frames later and needs
 * Wait, while a picture already kept answers inside the call.
 */
#include "res/async_image_download.h"

#include <gtest/gtest.h>

#include "core/core_plugins.h"
#include "engine/host/files.h"
#include "engine/ui/image.h"
#include "tests/test_client.h"
#include "ui/framework/ui_nodes_manager.h"

namespace {

const std::string kWide = "file:res/Textures/PromotionBg1.svg";
const std::string kSquare = "file:res/Atlas/kit/diamond.svg";

struct Pictures : testing::Test {
    Pictures() { client.Frame(); }

    void Show(const std::string& url) {
        CorePlugins::Instance().asyncImageDownload->SetAsyncImage(
            url, image, [this] { told.push_back("shown"); }, [this] { told.push_back("failed"); });
    }
    // Met only at exactly this count, so waiting for fewer answers than have come can't succeed.
    void Wait(size_t answers) {
        client.WaitFor([=, this] { return told.size() == answers; });
    }
    static size_t Kept() { return eng::Files::List(AsyncImageDownload::ImagePath()).size(); }

    TestClient client;
    eng::Image* image = eng::Node::Create("Photo", UINodesManager::NormalUIRoot())->Add<eng::Image>();
    std::vector<std::string> told;

    using Told = std::vector<std::string>;
};

}  // namespace

TEST_F(Pictures, AreFetchedOnce) {
    Show(kSquare);
    EXPECT_EQ(told, Told());
    Wait(1);
    EXPECT_EQ(Kept(), 1u);

    image->SetSprite(nullptr);
    Show(kSquare);
    EXPECT_EQ(told, (Told{"shown", "shown"}));
    ASSERT_TRUE(image->GetSprite());
    EXPECT_EQ(image->node->Width(), image->node->Height());

    AsyncImageDownload::CleanFiles();
    EXPECT_EQ(Kept(), 0u);
}

TEST_F(Pictures, AnImageThatIsUsedAgainShowsItsNewestPicture) {
    Show(kSquare);
    Wait(1);
    Show(kWide);
    Show(kSquare);
    Wait(3);
    // The second square is kept and shown at once; the wide one, asked for before it, arrives last
    // and is turned away as outdated.
    EXPECT_EQ(told, (Told{"shown", "shown", "failed"}));
    EXPECT_EQ(image->node->Width(), image->node->Height());
}

TEST_F(Pictures, ThoseForAnImageThatIsGoneAreDropped) {
    Show(kWide);
    Destroy(image->node);
    // The load still ends, with the failure callback, and its file is kept.
    Wait(1);
    image = nullptr;
    Show(kWide);  // which is kept by now
    EXPECT_EQ(told, (Told{"failed", "failed"}));
}

TEST_F(Pictures, AFailureLeavesTheImage) {
    for (const char* line :
         {"commonUWRBack error", "no such packaged file", "none.png", "isNetworkError", "isHttpError", "responseCode"})
        client.ExpectError(line);
    Show("file:none.png");
    Wait(1);
    EXPECT_EQ(told, Told{"failed"});
    EXPECT_FALSE(image->GetSprite());
    EXPECT_EQ(Kept(), 0u);
}
