#pragma once

#include "engine/scene/component.h"

enum class SoundType { None, FirstLevelToggle, SecondLevelToggle };

// The sound of a tab when it is tapped.
class PlaySoundItem : public eng::Component {
public:
    SoundType soundType = SoundType::None;

    void PlaySound();
    void PlaySoundForTreeTableTab();  // as its row of a tree table lies in the tree
};
