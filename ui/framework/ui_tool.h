#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/math.h"
#include "engine/scene/node.h"

namespace eng {
class Template;
}

class UiTool {
public:
    // The template of that name. A missing one is logged and raises an error.
    static std::shared_ptr<eng::Template> LoadTemplate(const std::string& name);
    static eng::Node* InstantiateObject(const std::string& name);

    // Puts it under the parent, in its middle and on its layer, and shows it when asked to.
    static void SetParent(eng::Node* parent, eng::Node* go, bool forceShow);
    static void SetParent(eng::Node* parent, eng::Node* go, bool forceShow, const std::string& name);
    static eng::Node* AddChild(eng::Node* parent, const eng::Node* asset, bool forceShow);
};
