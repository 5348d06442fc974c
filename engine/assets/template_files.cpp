/*
 * Cuts template files into entries, each an outermost line with what stands below it, and finds
 * them by name in one file or among the shared ones. Opening a file parses only the outermost
 * lines; the rest is parsed by Read. Entries point into the text and the file that their
 * TemplateFile holds, and the shared index points to the entries, so neither may move once a file
 * is open.
 */
#include "engine/assets/template_files.h"

#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/base/log.h"

namespace eng {
namespace {

constexpr std::string_view kSharedFolder = "res/UI/";
constexpr std::string_view kWords[] = {"form", "object", "scene", "style"};

}  // namespace

TextLine TemplateEntry::Read() const {
    // One line can open several entries that share the same text, so the one with this name is
    // picked.
    for (TextLine& candidate : ParseText(file->name, text, line)) {
        if (candidate.Name() == name) return std::move(candidate);
    }
    throw Error(Format("{} has changed", Place()));
}

std::string TemplateEntry::Place() const {
    return Format("{}:{}", file->name, line);
}

// m_File is declared before m_Text and so is ready when its bytes are read. The text must stay
// unchanged afterwards, as the entries are views of it.
TemplateFile::TemplateFile(AssetFile file) : m_File(std::move(file)), m_Text(m_File.Bytes()) {
    constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
    std::string_view rest = m_Text;
    if (rest.starts_with(kByteOrderMark)) rest.remove_prefix(kByteOrderMark.size());

    std::string_view entry;  // the present one so far
    int firstLine = 0;
    for (int line = 1; !rest.empty(); ++line) {
        // Without a line break find gives npos, and adding 1 makes it 0: the text is empty, and
        // the next line takes all that is left as the last line.
        const std::string_view text = rest.substr(0, rest.find('\n') + 1);
        const size_t length = text.empty() ? rest.size() : text.size();
        // The search may run on into later lines or find nothing, so it is cut to this line;
        // content == length then means a blank one. Only spaces count as indentation.
        const size_t content = std::min(rest.find_first_not_of(" \r\n"), length);
        const bool isEmpty = content == length || rest.substr(content).starts_with("//");
        if (!isEmpty && (content == 0 || entry.empty())) {
            AddEntries(entry, firstLine);
            entry = rest.substr(0, length);
            firstLine = line;
        } else if (!entry.empty()) {
            // The next line follows directly in m_Text, so a longer view takes it in without a
            // copy. Blank lines and comments are kept, which keeps the line numbers right.
            entry = {entry.data(), entry.size() + length};
        }
        rest.remove_prefix(length);
    }
    // The last entry has no successor that would add it. For a file without entries the text is
    // empty and nothing happens.
    AddEntries(entry, firstLine);
}

void TemplateFile::AddEntries(std::string_view text, int line) {
    if (text.empty()) return;
    // A mistake costs this line its remaining entries only; those added before it and the other
    // entries of the file stay usable.
    try {
        for (const TextLine& head : ParseText(m_File.name, text.substr(0, text.find('\n')), line)) {
            if (std::find(std::begin(kWords), std::end(kWords), head.word) == std::end(kWords)) {
                head.Fail(Format("expected form, object, scene or style, found {}", head.word));
            }
            if (const TemplateEntry* other = Find(head.Name())) {
                head.Fail(Format("{} stands already in line {}", head.Name(), other->line));
            }
            m_Entries.push_back({&m_File, head.word, head.Name(), text, line});
        }
    } catch (const Error& error) {
        LogError("{}", error.what());
        m_Errors.push_back(error.what());
    }
}

TemplateEntry* TemplateFile::Find(std::string_view name) {
    const auto found =
        std::find_if(m_Entries.begin(), m_Entries.end(), [&](const auto& entry) { return entry.name == name; });
    return found == m_Entries.end() ? nullptr : &*found;
}

TemplateEntry* TemplateFile::Main() {
    const std::string_view stem = m_File.Stem();
    TemplateEntry* main = Find(stem.substr(stem.rfind('/') + 1));
    // A style called like the file doesn't count; then the first template is taken.
    if (main && main->IsTemplate()) return main;
    const auto first = std::find_if(m_Entries.begin(), m_Entries.end(), [](auto& entry) { return entry.IsTemplate(); });
    return first == m_Entries.end() ? nullptr : &*first;
}

TemplateFile& TemplateFiles::Open(const AssetFile& file) {
    auto& open = m_Files[file.name];
    // Also empty if the constructor raised an error last time, so the file is tried again. The
    // pointer keeps the TemplateFile in place while the map grows.
    if (!open) open = std::make_unique<TemplateFile>(file);
    return *open;
}

void TemplateFiles::ListShared() {
    if (std::exchange(m_Listed, true)) return;
    for (const AssetFile& file : m_Packaged.Starting(kSharedFolder)) {
        if (file.Extension() != ".ui") continue;
        // Styles are listed too. The keys are views of the names inside the entries.
        for (TemplateEntry& entry : Open(file).Entries())
            m_Shared.emplace(entry.name, &entry);
    }
}

std::vector<TemplateEntry*> TemplateFiles::AllShared() {
    ListShared();
    std::vector<TemplateEntry*> all;
    for (const auto& [name, entry] : m_Shared)
        all.push_back(entry);
    return all;
}

TemplateEntry* TemplateFiles::FindShared(std::string_view name) {
    ListShared();
    const auto [first, last] = m_Shared.equal_range(name);
    if (first == last) return nullptr;
    if (std::next(first) == last) return first->second;
    // Of several, the one in a file of that name wins: Row in res/UI/Row.ui comes before Row in
    // res/UI/shop.ui. If two folders each have a Row.ui, the first in order of file names is
    // taken.
    const auto calledLikeIt = [&](const auto& found) {
        return found.second->file->Stem().ends_with(Format("/{}", name));
    };
    const auto main = std::find_if(first, last, calledLikeIt);
    if (main != last) return main->second;
    throw Error(Format("{} stands in {} and in {}", name, first->second->Place(), std::next(first)->second->Place()));
}

}  // namespace eng
