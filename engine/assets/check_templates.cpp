/*
 * Goes through all packaged files, has each read by the kinds of its extension, and for template
 * files makes every template once to compare the nodes with their plan. What is raised while an
 * asset is read or a template is checked becomes a line of the result, and the check goes on with
 * the next one. The lines keep the order in which they were found, without repeats.
 */
#include "engine/assets/check_templates.h"

#include <set>

#include "engine/assets/asset_store.h"
#include "engine/assets/template_tree.h"
#include "engine/base/format.h"
#include "engine/scene/widget.h"

namespace eng {
namespace {

// Counts at all depths below the node, but not the node itself: a Row with a child Icon that has a
// child Icon of its own gives 2 for Icon.
int CountNamed(const Node* node, std::string_view name) {
    int count = 0;
    for (const Node* child : node->Children())
        count += (child->name == name) + CountNamed(child, name);
    return count;
}

class Check {
public:
    // Serves once for each Check: at the end the shelf is destroyed and the list of problems is
    // moved out.
    std::vector<std::string> Run() {
        for (const AssetFile& file : m_Store.files.Starting("")) {
            if (file.Extension() == ".ui") {
                CheckFile(m_Store.templates.Open(file));
                continue;
            }
            for (const AssetKind* kind : AssetKind::Of(file.Extension()))
                Try([&] { kind->read(file); });
        }
        DestroyNow(m_Shelf);
        return std::move(m_Problems);
    }

private:
    // What a fragment has wrong is said once, not for each use.
    void Say(const std::string& problem) {
        if (m_Said.insert(problem).second) m_Problems.push_back(problem);
    }

    template <class F>
    void Try(const F& action) {
        try {
            action();
        } catch (const std::exception& error) {
            Say(error.what());
        }
    }

    void CheckFile(TemplateFile& file) {
        for (const std::string& error : file.Errors())
            Say(error);
        for (const TemplateEntry& entry : file.Entries()) {
            if (entry.IsTemplate()) Try([&] { CheckTemplate(AssetStore::SourceOf(entry)); });
        }
    }

    void CheckTemplate(const AssetSource& source) {
        // The cast holds because the reader of .ui files makes nothing but TemplateTree. A mistake
        // in the template raises an error here, before any node is made.
        const auto tree = std::static_pointer_cast<TemplateTree>(m_Store.Load(source));
        for (const std::string& missing : tree->missing)
            Say(missing);
        Node* root = tree->Make(m_Shelf);
        CheckNode(*tree, 0, root);
        DestroyNow(root);
    }

    // Walks plan and nodes side by side. Both must have the same children in the same order, since
    // they are matched by position alone.
    void CheckNode(const TemplateTree& tree, size_t plan, const Node* node) {
        size_t index = 0;
        for (const auto& component : tree.components) {
            // The plan holds the components of all nodes in one list, so index moves on only for
            // those of this node. If the list belongs to nodes 0, 1, 0, the root's Components()[0]
            // and [1] go with the first and the third.
            if (component.node == plan) CheckWidgets(component, node->Components()[index++]);
        }
        for (size_t i = 0; i < tree.nodes[plan].children.size(); ++i)
            CheckNode(tree, tree.nodes[plan].children[i], node->Child(static_cast<int>(i)));
    }

    void CheckWidgets(const TemplateTree::ComponentPlan& plan, Component* component) {
        const std::string where = Format("{}: {}", plan.where.ToString(), plan.type->name);
        const std::string missing = WidgetBase::Missing(component);
        if (!missing.empty()) Say(Format("{} misses widgets: {}", where, missing));
        for (const WidgetBase* widget = WidgetBase::Of(component); widget; widget = widget->Next()) {
            for (const std::string& name : widget->FoundNames()) {
                // Only a name that stands more than once is reported here, as it leaves open which
                // node is meant; a count of 0 is passed over.
                const int count = CountNamed(component->node, name);
                if (count > 1) Say(Format("{} binds {}, which stands {} times below it", where, name, count));
            }
        }
    }

    AssetStore& m_Store = AssetStore::Instance();
    Node* m_Shelf = NewShelf();
    std::vector<std::string> m_Problems;
    // Only tells what has been said already; the order of the report comes from m_Problems.
    std::set<std::string> m_Said;

    // Nothing wakes up below it.
    static Node* NewShelf() {
        Node* shelf = Node::Create("Shelf");
        shelf->SetActive(false);
        return shelf;
    }
};

}  // namespace

std::vector<std::string> CheckTemplates() {
    return Check().Run();
}

}  // namespace eng
