// The hint beside a button.
#pragma once

class NewGuideWeakUI {
public:
    static void HideUI() {}
};
