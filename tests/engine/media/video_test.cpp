/*
 * Plays a short clip and a still picture through a player that draws into a 128 by 128 texture,
 * and checks pixels, length and events. The handlers set up in the constructor append a word to
 * one string, so the order of events can be compared as text. A test starts the player, lets
 * frames pass until enough text has gathered, and then looks at the result.
 */
#include <gmock/gmock.h>

#include <fstream>
#include <sstream>

#include "engine/media/sound.h"
#include "engine/media/sound_file.h"
#include "engine/media/video_player.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"

using namespace eng;

static std::string FileText(const char* path) {
    std::stringstream text;
    text << std::ifstream(path, std::ios::binary).rdbuf();
    return text.str();
}

// Half a second of red and half a second of blue, with a tone.
struct VideoTest : testing::Test {
    VideoTest() {
        player->target = std::make_shared<RenderTexture>(128, 128);
        player->node->Add<SoundSource>();
        player->onPrepared.Add([this] { events += "prepared "; });
        player->onEnded.Add([this] { events += "ended "; });
        player->onFailed.Add([this] { events += "failed "; });
    }

    // Rows are 128 pixels long. A difference of up to 7 per channel leaves room for the losses of
    // video compression.
    bool ShowsNearly(Rgba color, int x = 64, int y = 64) const {
        const Rgba shown = player->target->Pixels()[static_cast<size_t>(y * 128 + x)];
        return std::abs(shown.r - color.r) < 8 && std::abs(shown.g - color.g) < 8 && std::abs(shown.b - color.b) < 8;
    }
    void WaitFor(const std::string& expected) {
        // Waiting goes by length, so a wrong event that is long enough ends the wait and then
        // fails the comparison.
        app.WaitFor([&] { return events.size() >= expected.size(); });
        EXPECT_EQ(events, expected);
    }

    TestFiles files{
        {"Video/clip.mp4", FileText(ONE_SECOND_CLIP)},
        {"Video/broken.mp4", FileText(ONE_SECOND_CLIP).substr(0, 900)},
        {"Video/still.mp4", "still 0.2 Textures/Green"},
        {"res/Textures/Green.svg", "<svg width='5' height='10'><rect width='5' height='10' fill='#00FF00'/></svg>"}};
    std::string events;
    TestApp app{1280, 720, {.dataFolder = files.Folder()}};
    VideoPlayer* player = Node::Create("Video")->Add<VideoPlayer>();
};

TEST_F(VideoTest, ShowsAClipFromItsFirstToItsLastPicture) {
    // The folder holds Video/clip.mp4, so it is the part after assets/ that leads to the file.
    player->source = "jar:file:///data/app.apk!/assets/Video/clip.mp4";
    player->Prepare();
    WaitFor("prepared ");
    EXPECT_NEAR(player->Seconds(), 1, 0.01);
    EXPECT_TRUE(ShowsNearly({254, 0, 0}));
    EXPECT_TRUE(ShowsNearly({0, 0, 0}, 64, 10)) << "beside it all is black";

    player->Play();
    // 0.9 seconds are short of the clip's one second, and 0.2 more go past it.
    app.Run(0.9);
    EXPECT_EQ(events, "prepared ");
    app.Run(0.2);
    WaitFor("prepared ended ");
    EXPECT_TRUE(ShowsNearly({0, 0, 254}));
    EXPECT_FALSE(player->Playing());
}

TEST_F(VideoTest, ItsSoundCanBePlayed) {
    SoundFile sound(ONE_SECOND_CLIP, false);
    std::vector<StereoSample> samples(2 * kSampleRate);
    samples.resize(sound.Read(samples));
    EXPECT_NEAR(static_cast<double>(samples.size()), kSampleRate, 0.05 * kSampleRate);
    const auto louder = [](StereoSample a, StereoSample b) { return a.right < b.right; };
    EXPECT_GT(std::max_element(samples.begin(), samples.end(), louder)->right, 0.05f);
}

TEST_F(VideoTest, TellsInALaterFrameWhatCannotBePlayed) {
    for (const char* source : {"Video/missing.mp4", "Video/broken.mp4"}) {
        events.clear();
        app.ExpectError(source);
        player->source = source;
        player->Play();
        // Play must return before the failure is told; the event comes while later frames run.
        EXPECT_EQ(events, "");
        WaitFor("failed ");
    }
}

TEST_F(VideoTest, ShowsAStillPictureForItsTime) {
    player->source = "Video/still.mp4";
    player->Play();
    WaitFor("prepared ");
    for (const int y : {0, 127}) {
        // The picture of 5 by 10 grows to 64 by 128 and is centred, so it covers columns 32 to 95
        // and leaves black on either side.
        for (const int x : {0, 31, 32, 95, 96, 127})
            EXPECT_TRUE(ShowsNearly(x == 32 || x == 95 ? Rgba{0, 255, 0} : Rgba{0, 0, 0}, x, y)) << x << " " << y;
    }
    app.Run(0.1);
    EXPECT_EQ(events, "prepared ");
    app.Run(0.2);
    EXPECT_EQ(events, "prepared ended ");
}
