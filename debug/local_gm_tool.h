// The commands of the debug tools. Whether they are allowed is checked by those who offer them.
#pragma once

#include <string>

#include "engine/base/callback.h"

class LocalGMTool {
public:
    // Runs a line such as "piano" or "plot 10001" without the server. Only lines with an argument call back.
    static void LocalGM(const std::string& text, const eng::Callback<bool>& callback = {});

    static void SendGM(const std::string& command);  // to the server, which answers with SC_GM
    static void Tyrant();                            // asks it for the top level, all currencies and the best cards
};
