// The debug panel.
#pragma once

class GMToolsUI {
public:
    static void CheckPerFrame() {}  // the gesture that opens it
};
