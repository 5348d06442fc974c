// What the debug panel and the log overlay both show.
#pragma once

#include <string>
#include <vector>

struct GMOutput {
    std::string gmRspContent;            // the head
    std::vector<std::string> gmContent;  // the lines below it

    std::string Text() const;
};

namespace DebugTexts {

std::vector<std::string> DeviceLines();
std::string ServerTime();  // empty while the game is still starting

}  // namespace DebugTexts
