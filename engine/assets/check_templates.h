#pragma once

#include <string>
#include <vector>

namespace eng {

// Loads everything that is packaged and says what is wrong, a line for each with file and number: mistakes, sprites and
// other assets that nobody has, widgets without a node, and names of widgets that stand twice below their component.
std::vector<std::string> CheckTemplates();

}  // namespace eng
