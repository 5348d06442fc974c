/*
 * Plays the sound manager against three tiny banks written as text, and reads Sound::Posted to see
 * which sounds were really started. Sounds writes the banks and their description into a test
 * folder, starts an app on it and runs Init, which must report ready once before a test goes on.
 * The manager is a singleton, reached through the arrow of Sounds, while time passes through its
 * app. The last two tests do without Sounds: one keeps a device folder over two runs, the other
 * checks the sounds named in the config tables.
 */
#include "res/sound/sound_manager.h"

#include <gmock/gmock.h>

#include "config/config_service.h"
#include "core/game_init.h"
#include "engine/media/sound.h"
#include "engine/test/test_files.h"
#include "res/sound/sound_event_ids.h"
#include "tests/test_client.h"

using eng::Sound;
using eng::SoundId;
using testing::ElementsAre;

namespace {

constexpr const char* kMusic = "bank Music\n  DAY 1 loop tone=440\n  STORY 1 loop tone=440\n";
constexpr const char* kEffects = "bank Effects\n  CLICK 0.1 click\n";
constexpr const char* kVoices = "bank Voice_Main\n  HELLO 0.5 tone=440\n  BYE 0.5 tone=440\n";

std::string Describe() {
    std::vector<eng::SoundBank> banks;
    for (const char* text : {kMusic, kEffects, kVoices})
        banks.push_back(eng::ReadSoundBank("", text));
    return eng::DescribeBanks(banks);
}

// Only the sounds of the game, with banks of the test's own.
struct Sounds {
    explicit Sounds(const std::string& description = Describe(), const std::string& expectedError = "")
        : files{{"Audio/GeneratedSoundBanks/Android/Music.bank", kMusic},
                {"Audio/GeneratedSoundBanks/Android/Effects.bank", kEffects},
                {"Audio/GeneratedSoundBanks/Android/Voice_Main.bank", kVoices},
                {"Audio/GeneratedSoundBanks/Android/SoundbanksInfo.xml", description}} {
        // Announced before Init, since the description is read from there on.
        if (!expectedError.empty()) app.ExpectError(expectedError);
        GameInit::gameRoot = eng::Node::Create("GameRoot");
        SoundManager::Instance().Init([this] { ++ready; });
        app.Run(0.2);
        // Holds for a broken description too: the start of the game mustn't hang on it.
        EXPECT_EQ(ready, 1);
    }

    SoundManager* operator->() { return &SoundManager::Instance(); }

    eng::TestFiles files;
    eng::TestApp app{1280, 720, {.dataFolder = files.Folder()}};
    int ready = 0;
};

}  // namespace

TEST(SoundManager, MusicComesBackAfterAStory) {
    Sounds sounds;
    sounds->ResumeBGM();
    EXPECT_EQ(sounds->PlayBGMSound(0), 0u);
    const uint32_t music = sounds->PlayBGMSound(SoundId("DAY"));
    EXPECT_EQ(sounds->PlayBGMSound(SoundId("DAY")), music);
    EXPECT_EQ(sounds->PlayBGMSound(0), 0u);

    sounds->StopBGMSound(true);
    sounds->PlayPlotBGMSound(SoundId("STORY"));
    sounds->PlayPlotBGMSound(SoundId("STORY"));
    sounds->StopPlotBGMSound();
    sounds->StopAll();
    sounds->ResumeBGM();
    // A repeated DAY posts nothing and returns the id already playing, but a repeated STORY is
    // posted again. Of the last two DAY, one comes from the end of the story's music, the other
    // from ResumeBGM after StopAll.
    EXPECT_THAT(Sound::Posted(), ElementsAre("DAY", "STORY", "STORY", "DAY", "DAY"));

    sounds->StopBGMSound(false);
    // The stop with false has left no music for this one to remember.
    sounds->StopBGMSound(true);
    sounds->StopPlotBGMSound();  // back to silence
    EXPECT_EQ(Sound::Posted().size(), 5u);
}

TEST(SoundManager, OneVoiceSpeaksAtATime) {
    Sounds sounds;
    std::vector<std::string> ended;
    const auto onEnd = [&](const eng::Value& cookie) { ended.push_back(cookie.Text()); };
    EXPECT_TRUE(sounds->PlayPlotSound("HELLO", onEnd, "first"));
    sounds.app.Run(0.2);
    EXPECT_TRUE(sounds->PlayPlotSound("BYE", onEnd, "second"));
    sounds.app.Run(0.2);
    // HELLO lasts 0.5 seconds but ends after 0.2, cut off by BYE, and its callback still gets its
    // own cookie.
    EXPECT_THAT(ended, ElementsAre("first"));
    sounds.app.Run(0.5);
    EXPECT_THAT(ended, ElementsAre("first", "second"));

    EXPECT_EQ(sounds->PlayPlotSound("CLICK"), 0u);  // no voice
    EXPECT_EQ(sounds->PlotStringToUint("BYE"), SoundId("BYE"));
    EXPECT_FLOAT_EQ(sounds->GetPlotDurtion("BYE"), 0.5f);
    // CLICK is 0.1 seconds long in its bank, but has no length as a voice.
    EXPECT_EQ(sounds->GetPlotDurtion("CLICK"), 0);
}

// Ten hits in two bursts of five, 0.1 seconds apart, make two posts: within a burst only one is
// let through.
TEST(SoundManager, FiveHitsAtOnceSoundLikeOne) {
    Sounds sounds;
    for (int frame = 0; frame < 2; ++frame) {
        for (int hit = 0; hit < 5; ++hit)
            sounds->PlaySESound(SoundId("CLICK"));
        sounds.app.Run(0.1);
    }
    EXPECT_THAT(Sound::Posted(), ElementsAre("CLICK", "CLICK"));
}

TEST(SoundManager, TheGameStartsWithABrokenDescription) {
    const std::string whole = Describe();
    std::string badNumber = whole;
    const std::string id = std::to_string(SoundId("DAY"));
    badNumber.replace(badNumber.find(id), id.size(), "99999999999");
    // An empty text fails at once and leaves CLICK unknown. One cut off at Voice_Main keeps what
    // came before, so CLICK is known. An Id of 99999999999 is beyond 4294967295, the most a
    // uint32_t holds, and spoils DAY but not CLICK.
    const struct {
        std::string description, error;
        bool hasClick;
    } cases[] = {
        {"", "SoundbanksInfo.xml, byte 0", false},
        {whole.substr(0, whole.find("Voice_Main")), "SoundbanksInfo.xml, byte", true},
        {badNumber, "Id of the event DAY is \"99999999999\"", true},
    };
    for (const auto& [description, error, hasClick] : cases) {
        Sounds sounds(description, error);
        if (!hasClick) sounds.app.ExpectError("没有找到所属的SoundEvent");
        sounds->PlaySESound(SoundId("CLICK"));
        EXPECT_EQ(Sound::Posted().size(), hasClick ? 1u : 0u);
    }
}

TEST(SoundManager, KeepsWhatThePlayerChose) {
    // Outlives both rounds, as the storage of a device does, so the second app finds what the
    // first has saved.
    const eng::TestFiles device;
    for (const bool isFirstRun : {true, false}) {
        eng::TestApp app(1280, 720, {.writableFolder = device.Folder()});
        SoundManager& sounds = SoundManager::Instance();
        sounds.Init({});
        EXPECT_EQ(sounds.IsPlayPlot, isFirstRun);
        EXPECT_EQ(sounds.SoundVolumeSE, isFirstRun ? 1 : 0.25f);
        sounds.IsPlayPlot = false;
        sounds.SoundVolumeSE = 0.25f;
        sounds.SaveLocalData();
    }
}

// Also those of features that are seldom reached in tests.
TEST(SoundBanks, HaveAllSoundsThatTablesName) {
    TestClient client;
    const auto& config = ConfigService::Instance();
    std::set<int64_t> named{SoundEventIds::M_LOADING, SoundEventIds::M_LOGIN, SoundEventIds::DAY_MUSIC};
    for (const auto& row : config.SoundCfgList) {
        EXPECT_EQ(row.SoundId, SoundId(row.SoundName)) << row.Id;
        named.insert(row.SoundId);
    }
    for (const auto& row : config.SkillCfgList)
        named.insert({row.SkillBeginMusic, row.SkillBeginSound, row.SkillFlySound, row.SkillHitSound});
    for (const auto& row : config.PlotMain2CfgList)
        named.insert(row.SoundID);
    for (const auto& row : config.InteractiveCfgList)
        named.insert(row.Audio);
    // 0 means no sound, as in PlayBGMSound(0), so it isn't looked for in a bank.
    named.erase(0);
    for (const int64_t id : named)
        EXPECT_TRUE(SoundManager::Instance().LoadSound(static_cast<uint32_t>(id))) << id;
}
