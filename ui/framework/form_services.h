// What forms and buttons ask of parts that stand above them. Each part puts its function here when the program starts:
//
//     static const bool s_Filled = (FormServices::hideHeader = &HideHeader, true);
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "config/rows/general.h"
#include "engine/base/callback.h"
#include "ui/framework/enter_trigger.h"

namespace eng {
class Node;
}
class UI_RedTip;

namespace CUI::View {

enum class HeaderState { Main, BackOnly, All };

using WidgetStates = std::map<const Velmark::Core::Model::UIWidgetsTableCfg*, EnterTriggerState>;

struct FormServices {
    // Fills the states of a form's widgets by the player's level.
    static inline void (*widgetStates)(std::string_view form, WidgetStates& states) = [](auto, auto&) {};

    // The bar above full-screen forms.
    static inline void (*openHeader)(const Velmark::Core::Model::UIFormsTableCfg& form, eng::Callback<> back,
                                     HeaderState state) = [](auto&, auto, auto) {};
    static inline void (*hideHeader)() = [] {};

    // A pop-up of the event queue came or is gone. Then the next one may show.
    static inline void (*eventPopIsPlaying)(bool playing) = [](bool) {};

    // The component of a node "Redpoint", made when it is missing.
    static inline UI_RedTip* (*redTip)(eng::Node* redpoint) = [](eng::Node*) -> UI_RedTip* { return nullptr; };

    // What the player calls the fans.
    static inline std::string (*fansName)() = [] { return std::string(); };
};

}  // namespace CUI::View
