// Shows a template, a figure, a scene or the pictures of an atlas, in a window or as a PNG:
//
//   engine-view Main                                              in a window
//   engine-view Main --size 2340x1080 --png out.png
//   engine-view kit                                               all its pictures with their names
//   engine-view kit/btn_rose                                      one of them, large
//   engine-view check                                             what is wrong in the packaged data
//   --data FOLDER is where the packaged data lies, "data" unless given.
//
// A game that calls it from a program of its own shows templates with its own classes in them. It may open what it
// knows in its own way.
#pragma once

#include <string>

namespace eng {

using OpenInGame = bool (*)(const std::string& name);

int RunViewer(int argumentCount, const char* const* arguments, OpenInGame open = nullptr);

}  // namespace eng
