/*
 * Times the opening of the main screen in the packaged game up to its first picture, then a frame
 * with and without drawing once the screen is at rest.
 */
#include "bench/main_screen.h"

#include "debug/packaged_game.h"
#include "engine/base/log.h"
#include "engine/gfx/drawing.h"
#include "engine/gfx/painter.h"
#include "engine/loop/app.h"
#include "engine/programs/stopwatch.h"
#include "ui/framework/ui_manager.h"

std::vector<eng::Figure> MeasureMainScreen() {
    eng::LogToConsole(false);
    eng::App app({.dataFolder = PACKAGED_DATA, .builtFolder = BUILT_DATA, .headless = true, .byHand = true});
    StartPackagedGame();
    constexpr double kFrame = 1.0 / 30;
    const auto frame = [&] { app.RunFrame(kFrame); };
    const auto draw = [&] {
        frame();
        eng::PaintScreen();
        // Reading a pixel back waits for the picture, so the cost of drawing falls into the timed
        // frame.
        eng::Painter::Instance().Read({0, 0, 1, 1});  // the library draws only when it has to
    };
    // Timed in a single run, because the screen isn't closed again and a second call would find it
    // open.
    const double open = eng::Quickest(1, [&] {
        UIManager::OpenMainUI();
        draw();
    });
    for (int i = 0; i < 60; ++i)
        draw();  // until it has come to rest
    const std::vector<eng::Figure> figures{{"main screen, from the call to the first picture", open, "ms", 1000},
                                           {"main screen, a frame without drawing", eng::Quickest(100, frame), "ms", 2},
                                           {"main screen, a frame", eng::Quickest(100, draw), "ms", 33}};
    eng::LogToConsole(true);
    return figures;
}
