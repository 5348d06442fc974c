/*
 * Builds a TemplateTree from the lines of one template. Read makes the root, and Fill applies
 * parts and nested lines to a node, calling AddChild for new nodes and Become for styles,
 * fragments and classes, which may lead back into Fill. What a word brings along is applied before
 * the line's own places and keys, so the line has the last word. Pointers and open sides are
 * settled at the end, when the whole tree is known.
 */
#include "engine/assets/template_reader.h"

#include "engine/assets/field_text.h"
#include "engine/assets/template_sizes.h"
#include "engine/base/format.h"
#include "engine/base/log.h"

namespace eng {
namespace {

// Replaced before the lookup in Become, so a style or template called "Row" also answers to `row`.
constexpr std::pair<std::string_view, std::string_view> kShortWords[] = {
    {"row", "Row"}, {"col", "Column"}, {"grid", "Grid"}};

// `Image fill` and `Image 24x24` have no name.
bool HasName(const TextLine& line) {
    return line.HasName() && !TemplatePlace::Owns(line.parts[0]) && !line.parts[0].Is("off");
}

// Errors without a place get that of the text that led there.
template <class F>
auto At(const TextPlace& where, const F& find) {
    try {
        return find();
    } catch (const TextError&) {
        // This error knows its place already. The handler below would put the outer place over it.
        throw;
    } catch (const Error& error) {
        throw TextError(where, error.what());
    }
}

}  // namespace

void TemplateReader::Read(const TextLine& line) {
    // The tree has to be empty here: the first node gets index 0 and is its own parent, and the
    // code relies on the root being 0.
    const size_t root = m_Tree.AddNode(0);
    auto& plan = m_Tree.nodes[root];
    // "Shop/Offer" becomes "Offer". A name without a slash stays whole.
    plan.name = line.Name().substr(line.Name().rfind('/') + 1);
    plan.active = line.word != "form";

    // A class with the name of the template is added without being asked for. Fill skips a part
    // that names it again, so it is not added twice.
    if (const ClassInfo* own = FindClass(plan.name); own && own->create) AddComponent(root, *own, line.where);
    Fill(root, line.PartsAfterName(), line.lines);
    // Without a place, a form covers the screen.
    TemplatePlace& place = m_Tree.nodes[root].place;
    if (line.word == "form" && !place.IsRect()) place.wide = place.tall = true;
    // Sizes come after the default place above, because a form that covers the screen has no open
    // sides.
    m_Pointers.Resolve();
    SettleSizes(m_Tree);
}

void TemplateReader::AddChild(size_t parent, const TextLine& line) {
    // `.Title` makes no node but changes one that is already below the parent, for example from an
    // inserted fragment. It has no name of its own, so its parts are passed on whole.
    if (line.word.starts_with('.')) {
        const auto node = m_Tree.Find(parent, std::string_view(line.word).substr(1));
        if (!node) line.Fail(Format("expected a node below {}, found {}", m_Tree.nodes[parent].name, line.word));
        return Fill(*node, line.parts, line.lines);
    }
    const size_t node = m_Tree.AddNode(parent);
    Become(node, {TextValue::Form::Word, line.word, {}, line.where});
    const bool named = HasName(line);
    m_Tree.nodes[node].name = named ? line.Name() : line.word;
    // named counts as 1 or 0 here and skips the name if there is one.
    Fill(node, std::span(line.parts).subspan(named), line.lines);
}

void TemplateReader::Fill(size_t node, std::span<const TextPart> parts, std::span<const TextLine> lines,
                          size_t firstAsked) {
    // Keys are set when all components of the node are there. Those behind a class mean that class.
    std::vector<std::pair<size_t, const TextPart*>> keys;
    for (const TextPart& part : parts) {
        // A class that the node already has is not added again.
        const bool isOwnName = part.key == ":" && Has(node, part.value.text);
        if (isOwnName || TemplatePlace::Owns(part) || part.IsText() || part.Is("off")) continue;
        if (part.IsClass()) {
            // Components are appended, so those that this class brings start at the present end of
            // the list. Later keys of the line ask them first.
            firstAsked = m_Tree.components.size();
            Become(node, part.value);
        } else if (part.key.empty() || part.time) {
            part.Fail("a size, a place, a text, off or key=value");
        } else {
            keys.emplace_back(firstAsked, &part);
        }
    }
    // Has to follow the classes: inserting a fragment replaces the whole place of the node and
    // would wipe out what the line says. The same goes for off below.
    m_Tree.nodes[node].place.Read(parts);
    if (std::any_of(parts.begin(), parts.end(), [](const TextPart& part) { return part.Is("off"); })) {
        m_Tree.nodes[node].active = false;
    }
    for (const TextLine& line : lines) {
        if (line.word != "+") continue;
        // Components from + lines join before the keys of the outer line are set, so those keys
        // can reach them. The keys of the + line itself ask its own class first.
        const size_t added = m_Tree.components.size();
        Become(node, line.At(0, "a class"));
        Fill(node, std::span(line.parts).subspan(1), line.lines, added);
    }
    for (const auto& [first, key] : keys)
        ReadKey(node, first, *key);
    for (const TextLine& line : lines) {
        if (line.word != "+") AddChild(node, line);
    }
    // Texts come last, because the component that takes them may be on a child.
    for (const TextPart& part : parts) {
        if (part.IsText()) ReadText(node, part);
    }
}

bool TemplateReader::Has(size_t node, std::string_view type) const {
    return std::any_of(m_Tree.components.begin(), m_Tree.components.end(),
                       [&](const auto& component) { return component.node == node && component.type->IsA(type); });
}

// What a line can begin with, or what stands behind a colon or a plus.
void TemplateReader::Become(size_t node, const TextValue& what) {
    if (what.Is("node")) return;
    std::string_view name = what.text;
    for (const auto& [word, group] : kShortWords) {
        if (name == word) name = group;
    }
    // Styles go before templates and templates before classes, so a style hides a class of the
    // same name.
    if (const TextLine* style = At(what.where, [&] { return m_Scope.FindStyle(name); })) {
        // m_Styles holds the styles now being applied, one within the other. Finding the name
        // there means that the style leads back to itself, which would never end. Using it twice
        // in a row is fine, as it is taken off again below.
        if (std::find(m_Styles.begin(), m_Styles.end(), style) != m_Styles.end())
            what.Fail("another name than its own");
        m_Styles.push_back(style);
        Fill(node, style->PartsAfterName(), style->lines);
        m_Styles.pop_back();
        return;
    }
    if (const auto fragment = At(what.where, [&] { return m_Scope.FindTemplate(name); })) {
        return m_Tree.Insert(node, *fragment);
    }
    const ClassInfo* type = FindClass(name);
    if (!type || !type->create) what.Fail("a component class, a style, a template, node, row, col or grid");
    AddComponent(node, *type, what.where);
}

void TemplateReader::AddComponent(size_t node, const ClassInfo& type, const TextPlace& where) {
    // Append only: pointers, wishes and firstAsked refer to components by index.
    m_Tree.components.push_back({node, &type, where, {}});
}

void TemplateReader::ReadKey(size_t node, size_t firstAsked, const TextPart& part) {
    // tag and layer belong to the node and are taken before any component is asked, so a field
    // with one of these names cannot be set from here.
    if (part.key == "tag") {
        m_Tree.nodes[node].tag = part.value.AsText();
        return;
    }
    if (part.key == "layer") {
        m_Tree.nodes[node].layer = static_cast<int>(part.value.AsInteger(0, 31));
        return;
    }
    std::vector<size_t> asked;
    std::string classes;
    for (size_t i = 0; i < m_Tree.components.size(); ++i) {
        const auto& component = m_Tree.components[i];
        if (component.node != node) continue;
        asked.push_back(i);
        classes += (classes.empty() ? "" : " or ") + component.type->name;
    }
    // With components 3, 5 and 7 on the node and firstAsked 5, the order becomes 5, 7, 3. A
    // firstAsked of 0 changes nothing.
    std::stable_partition(asked.begin(), asked.end(), [&](size_t component) { return component >= firstAsked; });
    for (const size_t component : asked) {
        if (ReadField(component, part.key, part.value)) return;
    }
    // Widgets are tried when no component has such a field, so a field wins even over a widget of
    // a component asked earlier.
    for (const size_t component : asked) {
        if (m_Pointers.AddWidget(component, part.key, part.value)) return;
    }
    part.Fail(classes.empty() ? "a component for this field" : "a field or widget of " + classes);
}

bool TemplateReader::ReadField(size_t component, std::string_view name, const TextValue& value) {
    const Field* field = m_Tree.components[component].type->FindField(name);
    if (!field) return false;
    if (m_Pointers.AddField(component, *field, value)) return true;

    const std::shared_ptr<void> content = field->type->make();
    std::vector<std::string> missing;
    // An asset that is not found does not stop the reading. It is logged and noted in the tree,
    // and the field is still set to what was read.
    At(value.where, [&] { eng::ReadField(*field->type, content.get(), value, missing); });
    for (const std::string& path : missing) {
        const std::string message = Format("{}: there is no {} {}", value.where.ToString(), name, path);
        LogOnce(LogLevel::Warning, message, message);
        m_Tree.missing.push_back(message);
    }
    m_Tree.SetField(component, *field, content);
    return true;
}

// The first text on the node or below it.
void TemplateReader::ReadText(size_t node, const TextPart& part) {
    // Goes depth first: the node itself, then the first child with everything below it, then the
    // next child. The lambda is passed to itself so that it can recurse.
    const auto write = [&](const auto& self, size_t at) -> bool {
        for (size_t i = 0; i < m_Tree.components.size(); ++i) {
            const auto& component = m_Tree.components[i];
            if (component.node != at || !component.type->IsA("TextBase")) continue;
            return ReadField(i, "text", part.value);
        }
        for (const size_t child : m_Tree.nodes[at].children) {
            if (self(self, child)) return true;
        }
        return false;
    };
    if (!write(write, node)) part.Fail("a Text for it on the node or below it");
}

}  // namespace eng
