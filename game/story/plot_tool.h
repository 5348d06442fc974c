// Small things that the parts of the story player share.
#pragma once

#include <string>
#include <vector>

namespace eng {
class Node;
}

struct PlotTool {
    static void TextReplace(std::string& text);  // %player, %nickname and %fansname

    static std::vector<std::string> Split(const std::string& text, char separator);  // nothing of an empty text

    // From the template of that name. None when there is no such; the log says so, and the story goes on without.
    static eng::Node* Make(const std::string& name, eng::Node* parent);
};
