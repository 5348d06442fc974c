// What a player sees and can touch now, on the canvases of the interface and of the scene.
#pragma once

#include <set>
#include <string>
#include <vector>

#include "engine/scene/node.h"

namespace eng {
class TextBase;
}

namespace sight {

// The children of all canvases that are drawn, the topmost first.
std::vector<eng::Node*> Surfaces();

// Active, drawn, and not faded out. It may be covered or scrolled out of view.
bool IsShown(const eng::Node* node);

template <class T>
std::vector<T*> AllShown() {
    std::vector<T*> found;
    for (const eng::Node* surface : Surfaces()) {
        for (T* component : surface->Below<T>()) {
            if (IsShown(component->node)) found.push_back(component);
        }
    }
    return found;
}

eng::Vec2 PixelOf(const eng::Node* node, eng::Vec2 fromMiddle = {});
eng::Rect AreaOf(const eng::Node* node);  // in pixels
bool IsClipped(const eng::Node* node);    // its middle lies outside a mask above it

// Why a finger on its middle doesn't reach it; empty when it does.
std::string Obstacle(const eng::Node* node);

std::string PlainText(const eng::TextBase& text);  // without tags

// By the names of their templates.
std::set<std::string> AllForms();
std::set<std::string> ShownForms();

// Texts that don't fit, and buttons that are covered or lie off the screen.
std::vector<std::string> Complaints();

}  // namespace sight
