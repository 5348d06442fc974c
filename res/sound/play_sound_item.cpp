#include "res/sound/play_sound_item.h"

#include "core/tool_kit.h"

ENG_ENUM(SoundType, "none", "first", "second")
ENG_CLASS(PlaySoundItem, eng::Component, FIELD(soundType), METHOD(PlaySound), METHOD(PlaySoundForTreeTableTab))

constexpr int kFirstLevelSound = 35;
constexpr int kSecondLevelSound = 36;

void PlaySoundItem::PlaySound() {
    if (soundType == SoundType::FirstLevelToggle) ToolKit::PlayUISound(kFirstLevelSound);
    if (soundType == SoundType::SecondLevelToggle) ToolKit::PlayUISound(kSecondLevelSound);
}

void PlaySoundItem::PlaySoundForTreeTableTab() {}
