/*
 * Decides for each node of a finished tree where its open sides come from, and records it as
 * fields of LayoutItem or Fitter components or as the natural size of a picture. It looks at the
 * parent's components, so the tree has to be complete. Nodes from inserted fragments are judged
 * again, since they now have another parent.
 */
#include "engine/assets/template_sizes.h"

#include "engine/assets/template_tree.h"
#include "engine/gfx/sprite.h"

namespace eng {
namespace {

bool Has(const TemplateTree& tree, size_t node, std::string_view type) {
    return std::any_of(tree.components.begin(), tree.components.end(),
                       [&](const auto& component) { return component.node == node && component.type->IsA(type); });
}

// The size of the first picture that the node shows.
Vec2 NaturalSize(const TemplateTree& tree, size_t node) {
    for (const auto& component : tree.components) {
        if (component.node != node) continue;
        for (const auto& [field, value] : component.fields) {
            // The type of the field is compared by address, which is what makes the cast below
            // valid. An empty picture is passed over and the search goes on.
            if (field->type == &FieldTypeOf<std::shared_ptr<Sprite>>()) {
                const auto& sprite = *static_cast<const std::shared_ptr<Sprite>*>(value.get());
                if (sprite) return sprite->size;
            } else if (field->type == &FieldTypeOf<std::shared_ptr<Texture>>()) {
                const auto& texture = *static_cast<const std::shared_ptr<Texture>*>(value.get());
                if (texture) return {static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
            }
        }
    }
    return {};
}

// The component that gives the node its open sides. One that a fragment brought along may not be wanted any more.
void Mark(TemplateTree& tree, size_t node, bool wanted, std::string_view type, const char* width, const char* height) {
    size_t at = 0;
    while (at < tree.components.size() && (tree.components[at].node != node || tree.components[at].type->name != type))
        ++at;
    // A component that is there but not wanted stays, with both flags false. Taking it out would
    // shift the indexes that pointers hold.
    if (at == tree.components.size()) {
        if (!wanted) return;
        tree.components.push_back({node, FindClass(type), {}, {}});
    }
    const TemplatePlace& place = tree.nodes[node].place;
    const ClassInfo& info = *tree.components[at].type;
    // With 40 given for the height alone, the width flag is true and the height flag false.
    tree.SetField(at, *info.FindField(width), std::make_shared<bool>(wanted && place.OpenWidth()));
    tree.SetField(at, *info.FindField(height), std::make_shared<bool>(wanted && place.OpenHeight()));
}

}  // namespace

void SettleSizes(TemplateTree& tree) {
    for (size_t i = 0; i < tree.nodes.size(); ++i) {
        TemplatePlace& place = tree.nodes[i].place;
        const bool isOpen = place.OpenWidth() || place.OpenHeight();
        // An item that is to be made within a list says `_` at its root.
        const bool inGroup = i > 0 ? Has(tree, tree.nodes[i].parent, "LayoutGroup") : place.sized && isOpen;
        const bool fits = Has(tree, i, "TextBase") || Has(tree, i, "LayoutGroup") || Has(tree, i, "Fitter");
        Mark(tree, i, inGroup && isOpen, "LayoutItem", "givenWidth", "givenHeight");
        Mark(tree, i, !inGroup && isOpen && fits, "Fitter", "width", "height");
        // Texts, groups and fitted nodes get no natural size, even if they are graphics. Zero also
        // clears a value that came with a fragment.
        place.natural = !fits && Has(tree, i, "Graphic") ? NaturalSize(tree, i) : Vec2{};
    }
}

}  // namespace eng
