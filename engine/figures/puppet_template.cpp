// Puppets as templates: a node with the components of a puppet and those that its file adds, and a node below it for
// each layer and parameter.
#include "engine/assets/asset_store.h"
#include "engine/assets/field_text.h"
#include "engine/assets/template_tree.h"
#include "engine/base/format.h"
#include "engine/figures/puppet.h"

namespace eng {
namespace {

// Returns the component's place in tree.components, not its node. Both SetField functions count by
// that place.
size_t Add(TemplateTree& tree, size_t node, const ClassInfo& type) {
    tree.components.push_back({node, &type, {}, {}});
    return tree.components.size() - 1;
}

// A key is set on the class before it, or on an earlier one that has the field.
void SetField(TemplateTree& tree, size_t first, const TextPart& part) {
    // Goes from the last component back to `first`, so when two classes have the field, the one
    // nearest above the key gets it. The test comes before the decrement: with three components
    // and first = 0 it visits 2, 1 and 0, then stops without wrapping below zero.
    for (size_t i = tree.components.size(); i-- > first;) {
        const Field* field = tree.components[i].type->FindField(part.key);
        if (!field) continue;
        const std::shared_ptr<void> content = field->type->make();
        ReadField(*field->type, content.get(), part.value, tree.missing);
        return tree.SetField(i, *field, content);
    }
    part.Fail("a field of the components before it");
}

// Node 0 is the root and carries every component but the PuppetParameters. The built-in ones are
// added before the file's parts are read, so that a key ahead of the first class line still finds
// its field among them.
std::shared_ptr<Template> MakeTemplate(const std::shared_ptr<PuppetData>& data) {
    auto tree = std::make_shared<TemplateTree>();
    tree->name = data->name;
    tree->nodes.emplace_back().name = data->name;
    const size_t renderer = Add(*tree, 0, ClassOf<PuppetRenderer>());
    // SetField takes a pointer to the field's content. That content is itself a shared_ptr here,
    // hence one within the other.
    tree->SetField(renderer, *ClassOf<PuppetRenderer>().FindField("data"),
                   std::make_shared<std::shared_ptr<PuppetData>>(data));
    for (const ClassInfo* type : {&ClassOf<PuppetMotion>(), &ClassOf<PuppetExpression>(), &ClassOf<MouthController>(),
                                  &ClassOf<AutoMouth>(), &ClassOf<AutoBlink>()})
        Add(*tree, 0, *type);
    for (const TextPart& part : data->components) {
        if (part.IsClass()) {
            const ClassInfo* type = FindClass(part.value.text);
            // A class that is known but has no create is refused like an unknown one.
            if (!type || !type->create) part.Fail("a component class");
            Add(*tree, 0, *type);
        } else {
            SetField(*tree, 0, part);
        }
    }
    const auto addChild = [&tree](const std::string& name) {
        const size_t node = tree->AddNode(0);
        tree->nodes[node].name = name;
        return node;
    };
    for (const PuppetLayer& layer : data->layers)
        addChild(layer.name);
    for (const std::string& parameter : data->parameters)
        Add(*tree, addChild(parameter), ClassOf<PuppetParameter>());
    return tree;
}

// Leaves the file's bytes alone and asks the store for the PuppetData of the same stem. Without
// data the result is null.
std::shared_ptr<Template> ReadTemplate(const AssetFile& file) {
    AssetStore& store = AssetStore::Instance();
    const auto data = store.Load(store.Find(file.Stem(), typeid(PuppetData)));
    return data ? MakeTemplate(std::static_pointer_cast<PuppetData>(data)) : nullptr;
}
std::shared_ptr<PuppetData> ReadData(const AssetFile& file) {
    return ReadPuppet(ParseText(file.name, file.Bytes()));
}

const AssetKind s_Template(".puppet", &ReadTemplate);
const AssetKind s_Data(".puppet", &ReadData);

}  // namespace
}  // namespace eng
