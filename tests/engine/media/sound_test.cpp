#include "engine/media/sound.h"

#include <gmock/gmock.h>

#include "engine/media/mixer.h"
#include "engine/media/tone.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"

using namespace eng;
using testing::ElementsAre;
using testing::Pair;

constexpr const char* kBank = R"(bank Effects
  S_CLICK  0.08 click
  S_LONG   0.5 tone=[440,550] gain=0.5
  S_MUSIC  0.2 loop tone=440
)";

TEST(SoundId, IsTheHashOfTheNameInLowerCase) {
    EXPECT_EQ(SoundId("init"), 1355168291u);
    EXPECT_EQ(SoundId("INIT"), 1355168291u);
    EXPECT_EQ(SoundId("master audio bus"), 3803692087u);
}

class SoundTest : public testing::Test {
protected:
    uint32_t Post(const char* name, Node* on, const char* cookie) {
        return Sound::Post(
            SoundId(name), on, [this](Value ended) { notices.emplace_back(ended.Text(), frame); }, cookie);
    }
    void Run(int frames) {
        for (const int end = frame + frames; frame < end;) {
            ++frame;
            app.Frame();
        }
    }

    TestFiles files{{"Audio/GeneratedSoundBanks/Android/Effects.bank", kBank}};
    TestApp app{1280, 720, {.dataFolder = files.Folder()}};
    Node* node = Node::Create("Effects");
    int frame = 0;
    std::vector<std::pair<std::string, int>> notices;  // cookie and frame
};

TEST_F(SoundTest, TellsOnceWhenSoundsHaveEnded) {
    EXPECT_EQ(Post("S_CLICK", node, "too early"), 0u);
    Sound::LoadBank("Effects");
    EXPECT_EQ(Post("S_UNKNOWN", node, "unknown"), 0u);

    Post("S_CLICK", node, "first");
    Run(1);
    Post("S_CLICK", node, "second");
    const uint32_t music = Post("S_MUSIC", node, "music");
    const uint32_t longer = Post("S_LONG", node, "faded");
    Run(8);
    EXPECT_THAT(notices, ElementsAre(Pair("first", 3), Pair("second", 4)));
    Sound::Stop(longer, 100);
    Sound::Stop(music);
    Sound::Stop(music);
    Run(20);
    EXPECT_THAT(notices, ElementsAre(Pair("first", 3), Pair("second", 4), Pair("music", 10), Pair("faded", 13)));
    EXPECT_THAT(Sound::Posted(), ElementsAre("S_CLICK", "S_CLICK", "S_MUSIC", "S_LONG"));
}

TEST_F(SoundTest, SoundsEndWithTheirNodeAndRestWithTheApplication) {
    Sound::LoadBank("Effects");
    Node* other = Node::Create("Other");
    Post("S_MUSIC", node, "stopped");
    Post("S_MUSIC", other, "destroyed");
    app.Pause(true);
    Post("S_CLICK", nullptr, "click");
    Run(30);
    EXPECT_THAT(notices, ElementsAre());
    app.Pause(false);
    Sound::StopAll(node);
    Destroy(other);
    Run(5);
    EXPECT_THAT(notices, testing::UnorderedElementsAre(Pair("stopped", 31), Pair("destroyed", 31), Pair("click", 32)));
}

TEST(Mixer, AddsVoicesAtTheirVolumes) {
    const auto mixed = [](float low, float high) {
        Mixer mixer;
        if (low > 0) mixer.Add(std::make_unique<Tone>(ToneLook{{220}}), low);
        if (high > 0) mixer.Add(std::make_unique<Tone>(ToneLook{{660}}), high);
        std::vector<StereoSample> samples(kSampleRate / 10);
        mixer.Mix(samples);
        return samples;
    };
    const auto low = mixed(1, 0), high = mixed(0, 1), both = mixed(0.5f, 0.25f);
    float loudest = 0;
    for (size_t i = 0; i < both.size(); ++i) {
        EXPECT_NEAR(both[i].left, 0.5f * low[i].left + 0.25f * high[i].left, 1e-5f);
        loudest = std::max(loudest, both[i].right);
    }
    EXPECT_GT(loudest, 0.1f);
}

TEST(SoundBank, DescribesItsEventsForTheGame) {
    const SoundBank bank = ReadSoundBank("Effects.bank", kBank);
    const std::string text = DescribeBanks({bank});
    EXPECT_THAT(text, testing::HasSubstr("<ShortName>Effects</ShortName>"));
    EXPECT_THAT(
        text, testing::HasSubstr(Format(R"(<Event Id="{}" Name="S_CLICK" DurationMin="0.08"/>)", SoundId("S_CLICK"))));

    const std::pair<const char*, const char*> broken[] = {
        {"bank A\n  X loud", "A.bank:2: expected a length, loop, click, tone=, file= or gain=, found loud"},
        {"bank A\n  X click", "A.bank:2: the length is missing"},
        {"bank A\n  X file=missing.ogg", "A.bank:2: missing.ogg can't be played"},
    };
    for (const auto& [lines, message] : broken) {
        try {
            ReadSoundBank("A.bank", lines);
            ADD_FAILURE() << message;
        } catch (const Error& error) {
            EXPECT_STREQ(error.what(), message);
        }
    }
}
