// The values of a template that name a node of it: `label=@Label`, `onClick=@Clips.Play("open")`,
// `ConfirmBtn=@Panel/Ok`. The node may stand further below, so they are looked for when the tree is complete: below the
// node whose line it is, then in the whole tree.
#pragma once

#include "engine/assets/template_tree.h"
#include "engine/scene/component.h"

namespace eng {

class TemplatePointers {
public:
    explicit TemplatePointers(TemplateTree& tree) : m_Tree(tree) {}

    // False when the field holds a value of its own.
    bool AddField(size_t component, const Field& field, const TextValue& value);
    // False when the component has no widget of that name.
    bool AddWidget(size_t component, const std::string& name, const TextValue& value);

    void Resolve();

private:
    struct Wish {
        TemplateTree::Pointer pointer;
        const FieldType* type;  // none for widgets
        TextValue value;
    };

    size_t FindNode(const Wish& wish, std::string_view path) const;
    void FindComponent(Wish& wish);
    void FindMethod(Wish& wish);
    Component* SampleOf(const ClassInfo& type);

    TemplateTree& m_Tree;
    std::vector<Wish> m_Wishes;
    std::map<const ClassInfo*, std::unique_ptr<Component>> m_Samples;  // to ask for widgets and interfaces
};

}  // namespace eng
