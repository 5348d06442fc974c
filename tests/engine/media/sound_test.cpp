/*
 * Checks sound from the bank text up to the callbacks that tell the game a sound has ended. The
 * fixture runs a whole application on a folder with one small bank, counts its frames and notes in
 * which frame each end was told, so timing is compared in whole frames. The tests of the mixer,
 * tunes and banks need no application: they parse bank lines directly and look at samples, notes
 * or error messages.
 */
#include "engine/media/sound.h"

#include <gmock/gmock.h>

#include "engine/media/mixer.h"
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
    // The cookie comes back as the callback's value, and the frame is read when the callback runs,
    // not when the sound is posted.
    uint32_t Post(const char* name, Node* on, const char* cookie) {
        return Sound::Post(
            SoundId(name), on, [this](Value ended) { notices.emplace_back(ended.Text(), frame); }, cookie);
    }
    void Run(int frames) {
        // The count goes up before the frame runs, so a notice given during the first frame
        // carries 1.
        for (const int end = frame + frames; frame < end;) {
            ++frame;
            app.Frame();
        }
    }

    // Members are built in this order: the application needs the folder of files, and the node is
    // created once the application exists.
    TestFiles files{{"Audio/GeneratedSoundBanks/Android/Effects.bank", kBank}};
    TestApp app{1280, 720, {.dataFolder = files.Folder()}};
    Node* node = Node::Create("Effects");
    int frame = 0;
    std::vector<std::pair<std::string, int>> notices;  // cookie and frame
};

TEST_F(SoundTest, TellsOnceWhenSoundsHaveEnded) {
    // Before its bank is loaded a sound can't be posted: the result is 0 and no notice follows, as
    // for an unknown name.
    EXPECT_EQ(Post("S_CLICK", node, "too early"), 0u);
    Sound::LoadBank("Effects");
    EXPECT_EQ(Post("S_UNKNOWN", node, "unknown"), 0u);

    Post("S_CLICK", node, "first");
    Run(1);
    Post("S_CLICK", node, "second");
    const uint32_t music = Post("S_MUSIC", node, "music");
    const uint32_t longer = Post("S_LONG", node, "faded");
    Run(8);
    // A click of 0.08 seconds ends in the third frame after its post: posted at 0 and 1, told at 3
    // and 4. The music has passed its 0.2 seconds by now, but it loops.
    EXPECT_THAT(notices, ElementsAre(Pair("first", 3), Pair("second", 4)));
    // This happens after frame 9. The music is told in the next frame, once in spite of the second
    // stop, and the long sound after its fade, in frame 12.
    Sound::Stop(longer, 100);
    Sound::Stop(music);
    Sound::Stop(music);
    Run(20);
    EXPECT_THAT(notices, ElementsAre(Pair("first", 3), Pair("second", 4), Pair("music", 10), Pair("faded", 12)));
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
    // The two ends told in frame 31 may come in either order. The click, posted during the pause,
    // ends in frame 32 because the paused frames don't count towards its length.
    EXPECT_THAT(notices, testing::UnorderedElementsAre(Pair("stopped", 31), Pair("destroyed", 31), Pair("click", 32)));
}

static std::unique_ptr<AudioSource> Play(const std::string& event) {
    const SoundBank bank = ReadSoundBank("Music.bank", "bank Music\n  " + event);
    return std::make_unique<Tune>(bank.events[0].score, bank.events[0].loop);
}

static std::vector<StereoSample> Read(AudioSource& source, float seconds) {
    std::vector<StereoSample> samples(static_cast<size_t>(seconds * kSampleRate));
    samples.resize(source.Read(samples));
    return samples;
}

TEST(Mixer, AddsVoicesAtTheirVolumes) {
    const auto mixed = [](float low, float high) {
        Mixer mixer;
        if (low > 0) mixer.Add(Play("X 1 tone=220"), low);
        if (high > 0) mixer.Add(Play("X 1 tone=660"), high);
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
    // Without this check, silent mixes would pass the comparison above.
    EXPECT_GT(loudest, 0.1f);
}

TEST(Tune, PlaysItsVoicesTogetherAndLoopsWithoutAJoint) {
    const char* waltz = "WALTZ loop beat=0.1\n    flute \"A4:3 .\"\n    bass 0.5 \"A2+E3:2\"";
    const auto event = ReadSoundBank("Music.bank", std::string("bank Music\n  ") + waltz).events[0];
    // Three beats of A4 and a rest of one make 4 * 0.1 seconds. The bass chord lasts two beats and
    // is repeated to fill them, giving 1 + 2 * 2 notes.
    EXPECT_FLOAT_EQ(event.seconds, 0.4f);
    ASSERT_EQ(event.score->notes.size(), 5u);  // the bass plays twice
    EXPECT_FLOAT_EQ(event.score->notes[0].pitch, 440);
    EXPECT_NEAR(event.score->notes[2].pitch, 164.81f, 0.01f);

    const auto samples = Read(*Play(waltz), 2);
    ASSERT_EQ(samples.size(), 2u * kSampleRate);
    float steepest = 0;
    for (size_t i = 1; i < samples.size(); ++i)
        steepest = std::max(steepest, std::abs(samples[i].left - samples[i - 1].left));
    // A break in the wave where one round of 0.4 seconds meets the next would show as a jump
    // between neighbouring samples.
    EXPECT_LT(steepest, 0.03f);

    // Time passes in silence as it does aloud.
    const auto once = Play("X 0.5 tone=440");
    EXPECT_EQ(once->Skip(kSampleRate / 4), size_t{kSampleRate / 4});
    EXPECT_EQ(Read(*once, 1).size(), size_t{kSampleRate / 4});
}

TEST(SoundBank, DescribesItsEventsForTheGame) {
    const SoundBank bank = ReadSoundBank("Effects.bank", kBank);
    const std::string text = DescribeBanks({bank});
    EXPECT_THAT(text, testing::HasSubstr("<ShortName>Effects</ShortName>"));
    EXPECT_THAT(
        text, testing::HasSubstr(Format(R"(<Event Id="{}" Name="S_CLICK" DurationMin="0.08"/>)", SoundId("S_CLICK"))));

    const std::pair<const char*, const char*> broken[] = {
        {"bank A\n  X loud", "A.bank:2: expected a length, loop, click, tone=, beat=, file= or gain=, found loud"},
        {"bank A\n  X click", "A.bank:2: the length is missing"},
        {"bank A\n  X\n    keys \"H4\"", "A.bank:3: expected notes such as F#4 or D4+A4:2, found \"H4\""},
        {"bank A\n  X\n    tuba \"A4\"", "A.bank:3: there is no instrument tuba"},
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
