// The layers of a battle. A camera's `layers` in a template is the sum of 2 to the power of each.
#pragma once

struct FightLayers {
    static constexpr int Default = 0;   // the stage, drawn by the role camera
    static constexpr int FightUI = 8;   // head bars, numbers and forms: layers=256
    static constexpr int UIEffect = 9;  // what only the camera of an effect draws: layers=512
};
