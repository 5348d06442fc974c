/*
 * Plays one of two tab sounds, chosen by the component's own field or by the tree row on the same
 * node.
 */
#include "res/sound/play_sound_item.h"

#include "core/tool_kit.h"
#include "ui/lists/ui_tree_table.h"

ENG_ENUM(SoundType, "none", "first", "second")
ENG_CLASS(PlaySoundItem, eng::Component, FIELD(soundType), METHOD(PlaySound), METHOD(PlaySoundForTreeTableTab))

constexpr int kFirstLevelSound = 35;
constexpr int kSecondLevelSound = 36;

void PlaySoundItem::PlaySound() {
    if (soundType == SoundType::FirstLevelToggle) ToolKit::PlayUISound(kFirstLevelSound);
    if (soundType == SoundType::SecondLevelToggle) ToolKit::PlayUISound(kSecondLevelSound);
}

// Level 1 plays 35, other levels play 36. A node without a row, or a row without data, stays
// silent.
void PlaySoundItem::PlaySoundForTreeTableTab() {
    const auto* row = node->Get<UI_TreeTableItem>();
    if (row && row->data) ToolKit::PlayUISound(row->data->Level() == 1 ? kFirstLevelSound : kSecondLevelSound);
}
