/*
 * Measures two things about a form with long lists: how long it takes to open up to its first
 * picture, and what a drawn frame costs while a list is flung. Both are repeated for 20 rounds and
 * the best round counts, which leaves out disturbances by other processes. The list is moved in
 * the form that the last opening has left behind.
 */
#include "bench/forms.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/gfx/drawing.h"
#include "engine/loop/app.h"
#include "engine/programs/stopwatch.h"
#include "engine/ui/cell_list.h"
#include "engine/ui/graphic.h"
#include "tools/packaged_game.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/ui_manager.h"

namespace {

constexpr double kFrame = 1.0 / 30;
constexpr float kFling = 200;  // units in a frame: more than two rows, as fast as a finger can

// The form has pages, of which one holds lists of thousands.
eng::Node* OpenStore() {
    BaseForms* form = UIManager::Instance().OpenUI("GalleryListsUI");
    form->node->Find("Tabs")->Get<CustomToggleGroup>()->SetToggleOn(2);
    return form->node;
}

}  // namespace

std::vector<eng::Figure> MeasureForms() {
    eng::LogToConsole(false);
    eng::App app({.dataFolder = PACKAGED_DATA, .builtFolder = BUILT_DATA, .headless = true, .byHand = true});
    StartPackagedGame();
    const auto draw = [&] {
        app.RunFrame(kFrame);
        eng::PaintScreen();
    };

    double opening = 1e9;
    eng::Node* form = nullptr;
    for (int round = 0; round < 20; ++round) {
        // Without the release, later rounds would only show a form that exists already. The frame
        // after it keeps the work of releasing out of the timed part.
        UIManager::Instance().ReleaseUI("GalleryListsUI");
        app.RunFrame(kFrame);
        opening = std::min(opening, eng::Quickest(1, [&] {
                               // Each round replaces the pointer, as the node of the round before
                               // belongs to a released form.
                               form = OpenStore();
                               draw();
                           }));
    }
    const std::string widgets = std::to_string(form->Below<eng::Graphic>(true).size());
    for (int frame = 0; frame < 30; ++frame)
        app.RunFrame(kFrame);  // until it has come to rest

    auto* list = form->Find("Pages/Store/Tickets")->Get<eng::CellList>();
    const std::string rows = std::to_string(list->Count());
    double moving = 1e9;
    for (int round = 0; round < 20; ++round) {
        constexpr int kFrames = 30;
        const double taken = eng::Quickest(1, [&] {
            for (int frame = 0; frame < kFrames; ++frame) {
                // A round goes on where the last one ended: 20 rounds of 30 steps of 200 ask for
                // 120,000 units in all, so the list has to be long to keep moving.
                list->SetOffset(list->Offset() + eng::Vec2{0, kFling});
                draw();
            }
        });
        moving = std::min(moving, taken / kFrames);
    }
    eng::LogToConsole(true);
    return {{"open a screen of " + widgets + " widgets, until its first picture", opening, "ms"},
            {"frame in which a list of " + rows + " rows is flung, drawn", moving, "ms"}};
}
