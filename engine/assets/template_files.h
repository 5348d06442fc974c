// Finds templates and styles by name: those of one file, and those of all files below data/res/UI/.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/asset_kind.h"
#include "engine/assets/packaged_files.h"
#include "engine/base/text_file.h"

namespace eng {

// One outermost line of a file with all below it. It is read when it is needed.
struct TemplateEntry {
    const AssetFile* file;
    std::string word;  // form, object, scene or style
    std::string name;
    std::string_view text;
    int line;                         // where the text begins
    bool busy = false;                // being read, to notice what contains itself
    std::unique_ptr<TextLine> style;  // kept, since many lines name it

    TextLine Read() const;
    std::string Place() const;  // "res/UI/shop.ui:12"
    bool IsTemplate() const { return word != "style"; }
};

// Names are unique within a file only. Two files may each have a fragment "Row" of their own.
class TemplateFile {
public:
    explicit TemplateFile(AssetFile file);

    TemplateEntry* Find(std::string_view name);
    TemplateEntry* Main();  // the template called like the file, or else the first one
    std::vector<TemplateEntry>& Entries() { return m_Entries; }
    const std::vector<std::string>& Errors() const { return m_Errors; }

private:
    void AddEntries(std::string_view text, int line);

    AssetFile m_File;
    std::string m_Text;
    std::vector<TemplateEntry> m_Entries;
    std::vector<std::string> m_Errors;  // of outermost lines
};

class TemplateFiles {
public:
    explicit TemplateFiles(PackagedFiles& packaged) : m_Packaged(packaged) {}

    TemplateFile& Open(const AssetFile& file);

    // Below data/res/UI/. Raises an error when several files have that name and none is called like it.
    TemplateEntry* FindShared(std::string_view name);
    std::vector<TemplateEntry*> AllShared();

private:
    void ListShared();

    PackagedFiles& m_Packaged;
    std::map<std::string, std::unique_ptr<TemplateFile>, std::less<>> m_Files;
    std::multimap<std::string_view, TemplateEntry*> m_Shared;
    bool m_Listed = false;
};

}  // namespace eng
