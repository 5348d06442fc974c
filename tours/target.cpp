#include "tours/target.h"

#include "engine/base/format.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"
#include "engine/ui/cell_list.h"
#include "tours/sight.h"
#include "ui/lists/list_pool.h"

namespace tours {
namespace {

using Nodes = std::vector<eng::Node*>;

void AddNamed(eng::Node* node, const std::string& name, Nodes& found) {
    if (!node->ActiveInTree()) return;
    if (node->name == name && sight::IsShown(node)) found.push_back(node);
    for (eng::Node* child : node->Children())
        AddNamed(child, name, found);
}

void AddTexts(const eng::Node* node, const std::string& wanted, Nodes& found) {
    for (const eng::TextBase* text : node->Below<eng::TextBase>()) {
        if (sight::PlainText(*text).find(wanted) != std::string::npos && sight::IsShown(text->node))
            found.push_back(text->node);
    }
}

// The node that has the rows: the list's own, the nearest one below it that is a list, or the content that it scrolls.
eng::Node* HolderOfRows(eng::Node* list) {
    const auto isList = [](const eng::Node* node) { return node->Get<eng::CellList>() || node->Get<ListPool>(); };
    if (isList(list)) return list;
    const auto* view = list->Get<eng::ScrollView>();
    if (view && view->content) return view->content.Get();
    Nodes children;
    std::ranges::copy_if(list->Children(), std::back_inserter(children), &eng::Node::ActiveInTree);
    const bool wraps = children.size() == 1 && (isList(children[0]) || children[0]->Get<eng::ScrollView>());
    return wraps ? HolderOfRows(children[0]) : list;
}

Nodes ShownRows(const eng::Node* holder) {
    Nodes rows;
    if (const auto* pool = holder->Get<ListPool>()) {
        for (const eng::Ref<eng::Node>& item : pool->Items)
            rows.push_back(item.Get());
    } else {
        rows.assign(holder->Children().begin(), holder->Children().end());
    }
    std::erase_if(rows, [](const eng::Node* row) { return !row || !row->ActiveInTree(); });
    return rows;
}

eng::Node* RowAt(eng::Node* list, int index) {
    if (index < 0 || index >= CountRows(list)) return nullptr;
    const eng::Node* holder = HolderOfRows(list);
    auto* cells = holder->Get<eng::CellList>();
    if (!cells) return ShownRows(holder)[static_cast<size_t>(index)];
    if (!cells->CellAt(index)) cells->JumpTo(index, 0.5f);
    return cells->CellAt(index);
}

eng::Node* RowThatSays(eng::Node* list, const std::string& text) {
    for (int index = 0; index < CountRows(list); ++index) {
        eng::Node* row = RowAt(list, index);
        Nodes texts;
        if (row) AddTexts(row, text, texts);
        if (!texts.empty()) return row;
    }
    return nullptr;
}

// The canvases of the topmost surfaces first, so that their names can be steps, too.
Nodes CanvasesNamed(const std::string& name) {
    Nodes found;
    for (const eng::Canvas* canvas : eng::Canvas::Roots()) {
        const eng::Node* above = canvas->node->Parent();
        if (canvas->SeenBy() && (canvas->node->name == name || (above && above->name == name)))
            found.push_back(canvas->node);
    }
    return found;
}

}  // namespace

int CountRows(eng::Node* list) {
    const eng::Node* holder = HolderOfRows(list);
    const auto* cells = holder->Get<eng::CellList>();
    return cells ? cells->Count() : static_cast<int>(ShownRows(holder).size());
}

Target::Target(const std::string& nameOrPath) {
    for (size_t from = 0; from <= nameOrPath.size();) {
        const size_t slash = std::min(nameOrPath.find('/', from), nameOrPath.size());
        m_Steps.push_back({Kind::Name, nameOrPath.substr(from, slash - from)});
        from = slash + 1;
    }
}

Target operator/(Target above, const Target& below) {
    above.m_Steps.insert(above.m_Steps.end(), below.m_Steps.begin(), below.m_Steps.end());
    return above;
}

Target Saying(const std::string& text) {
    return Target(Target::Step{Target::Kind::Text, text});
}

Target RowOf(Target list, int index) {
    list.m_Steps.push_back({Target::Kind::Row, "", index});
    return list;
}

Target RowWith(Target list, const std::string& text) {
    list.m_Steps.push_back({Target::Kind::RowWith, text});
    return list;
}

Nodes Target::Follow(const Step& step, const Nodes& from) {
    Nodes found;
    for (eng::Node* node : from) {
        if (step.kind == Kind::Name) AddNamed(node, step.text, found);
        if (step.kind == Kind::Text) AddTexts(node, step.text, found);
        if (step.kind == Kind::Row) found.push_back(RowAt(node, step.index));
        if (step.kind == Kind::RowWith) found.push_back(RowThatSays(node, step.text));
    }
    std::erase(found, nullptr);
    if (step.kind == Kind::Text) {
        std::ranges::stable_partition(
            found, [&](const eng::Node* node) { return sight::PlainText(*node->Get<eng::TextBase>()) == step.text; });
    }
    return found;
}

Nodes Target::Find() const {
    Nodes found = Follow(m_Steps.front(), sight::Surfaces());
    if (found.empty() && m_Steps.front().kind == Kind::Name) found = CanvasesNamed(m_Steps.front().text);
    for (size_t i = 1; i < m_Steps.size(); ++i)
        found = Follow(m_Steps[i], found);
    return found;
}

std::string Target::Describe() const {
    std::string path;
    for (const Step& step : m_Steps) {
        if (!path.empty()) path += '/';
        if (step.kind == Kind::Name) path += step.text;
        if (step.kind == Kind::Text) path += eng::Format("\"{}\"", step.text);
        if (step.kind == Kind::Row) path += eng::Format("row {}", step.index);
        if (step.kind == Kind::RowWith) path += eng::Format("the row with \"{}\"", step.text);
    }
    return path;
}

}  // namespace tours
