/*
 * Helpers without state for replacing placeholders, splitting table cells and making nodes from
 * templates.
 */
#include "game/story/plot_tool.h"

#include "engine/assets/template.h"
#include "engine/base/error.h"
#include "engine/scene/node.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_tool.h"

void PlotTool::TextReplace(std::string& text) {
    UiExt::DecodeText(text);
}

std::vector<std::string> PlotTool::Split(const std::string& text, char separator) {
    std::vector<std::string> parts;
    // The first part is there before the loop, so back() has something to append to. Separators
    // side by side give empty parts: "a--b" split at '-' becomes "a", "" and "b".
    if (!text.empty()) parts.emplace_back();
    for (const char letter : text) {
        if (letter == separator) {
            parts.emplace_back();
        } else {
            parts.back() += letter;
        }
    }
    return parts;
}

eng::Node* PlotTool::Make(const std::string& name, eng::Node* parent) {
    try {
        eng::Node* made = UiTool::LoadTemplate(name)->Make(parent);
        made->SetActive(true);
        return made;
    } catch (const eng::Error&) {
        return nullptr;
    }
}
