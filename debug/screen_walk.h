// Plays the game by itself: logs in, opens everything that the main screen leads to, and saves a picture of each
// screen. Its finger presses the real buttons.
#pragma once

#include <string>

#include "engine/loop/app.h"

// The application is stepped by hand. False when a screen didn't come or couldn't be left; the log says which.
bool WalkThroughScreens(eng::App& app, const std::string& pictureFolder);
