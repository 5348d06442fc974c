// Reads templates out of their files.
#include "engine/assets/asset_store.h"
#include "engine/assets/template_reader.h"
#include "engine/base/format.h"

namespace eng {
namespace {

// The file itself comes first, then those that all share.
class Scope final : public TemplateScope {
public:
    explicit Scope(TemplateFile& file) : m_File(file) {}

    const TextLine* FindStyle(std::string_view name) override {
        TemplateEntry* entry = Find(name);
        // The name is settled before the kind is looked at: a template of this file hides a shared
        // style of the same name, and the answer is none.
        if (!entry || entry->IsTemplate()) return nullptr;
        // Parsed at the first use and then kept in the entry, so the pointer stays good after this
        // Scope is gone.
        if (!entry->style) entry->style = std::make_unique<TextLine>(entry->Read());
        return entry->style.get();
    }
    std::shared_ptr<const TemplateTree> FindTemplate(std::string_view name) override {
        const TemplateEntry* entry = Find(name);
        if (!entry || !entry->IsTemplate()) return nullptr;
        // Loading through the store comes back to ReadTemplate for a template not yet loaded,
        // which is how Busy notices a circle.
        return std::static_pointer_cast<const TemplateTree>(AssetStore::Instance().Load(AssetStore::SourceOf(*entry)));
    }

private:
    TemplateEntry* Find(std::string_view name) {
        TemplateEntry* own = m_File.Find(name);
        return own ? own : AssetStore::Instance().templates.FindShared(name);
    }

    TemplateFile& m_File;
};

// While one is read, it can't be a part of itself.
class Busy {
public:
    explicit Busy(TemplateEntry& entry) : m_Entry(entry) {
        // Raised before the flag is set. The destructor doesn't run for an object whose
        // constructor threw, so the flag stays with the outer Busy that set it. If A contains B
        // and B contains A, the second read of A fails here.
        if (entry.busy) throw Error(Format("{} contains itself", entry.name));
        entry.busy = true;
    }
    ~Busy() { m_Entry.busy = false; }

private:
    TemplateEntry& m_Entry;
};

std::shared_ptr<Template> ReadTemplate(const AssetFile& file) {
    TemplateFile& lines = AssetStore::Instance().templates.Open(file);
    TemplateEntry* entry = lines.Find(file.part);
    // Lives until the return, so it covers the templates loaded within Read, and it clears the
    // flag on an error too.
    const Busy busy(*entry);
    auto tree = std::make_shared<TemplateTree>();
    tree->name = entry->name;
    Scope scope(lines);
    TemplateReader(*tree, scope).Read(entry->Read());
    return tree;
}

// Nothing refers to it by name; its construction is what ties .ui to ReadTemplate.
const AssetKind s_Kind(".ui", &ReadTemplate);

}  // namespace
}  // namespace eng
