// A template that was read from text: flat lists of nodes, components and values, parents before children. Making a
// copy reads no text and looks nothing up by name.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/assets/template.h"
#include "engine/assets/template_place.h"
#include "engine/base/value.h"
#include "engine/scene/class_info.h"

namespace eng {

class TemplateTree final : public Template {
public:
    struct NodePlan {
        std::string name;
        size_t parent = 0;  // of the root: itself
        std::vector<size_t> children;
        TemplatePlace place;
        bool active = true;
        int layer = 0;
        std::string tag;
    };
    struct FieldPlan {
        const Field* field;
        std::shared_ptr<const void> value;
    };
    struct ComponentPlan {
        size_t node;
        const ClassInfo* type;
        TextPlace where;
        std::vector<FieldPlan> fields;
    };
    // What points at a node or component of the tree: a field, an item of a list, an event, or a widget.
    struct Pointer {
        size_t component;
        const Field* field = nullptr;
        std::string widget = "";
        size_t item = 0;  // in a list
        size_t node = 0;
        size_t target = kNode;  // the component there, or the node itself
        const Method* method = nullptr;
        Value argument = {};
    };
    static constexpr size_t kNode = SIZE_MAX;

    std::vector<NodePlan> nodes;
    std::vector<ComponentPlan> components;
    std::vector<Pointer> pointers;
    std::vector<std::string> missing;  // sprites and other assets that it names and nobody has, with their places

    size_t AddNode(size_t parent);

    // Puts a copy of the other one's root into the node, with all below it.
    void Insert(size_t node, const TemplateTree& other);

    // Replaces an earlier value.
    void SetField(size_t component, const Field& field, std::shared_ptr<const void> value);

    // The nearest node below that fits "Name" or "Name/Child"; the root for "." and nothing.
    std::optional<size_t> Find(size_t from, std::string_view path) const;

protected:
    Node* Build() const override;

private:
    std::optional<size_t> FindChild(size_t from, std::string_view path) const;
    void Point(const Pointer& pointer, const std::vector<Node*>& made, const std::vector<Component*>& parts) const;
};

}  // namespace eng
