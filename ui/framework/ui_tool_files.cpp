// Files of the project's folders.
#include <cctype>
#include <filesystem>

#include "engine/base/error.h"
#include "engine/host/files.h"
#include "ui/framework/ui_tool.h"

// The files of a folder come before those of the folders in it.
std::string UiTool::SearchAllAsset(const std::string& path, const std::function<bool(const std::string&)>& filter) {
    // The filter sees the path as it was given plus "/" and the name, and the first file it
    // accepts ends the whole search.
    for (const std::string& name : eng::Files::List(path)) {
        if (filter(path + "/" + name)) return path + "/" + name;
    }
    // Passing an error code makes a folder that can't be opened count as one without subfolders,
    // where the plain constructor would throw.
    std::vector<std::string> folders;
    std::error_code missing;
    for (const auto& entry : std::filesystem::directory_iterator(path, missing)) {
        if (entry.is_directory()) folders.push_back(entry.path().string());
    }
    // A directory iterator has no fixed order; sorting makes the same file win on each run when
    // several match.
    std::sort(folders.begin(), folders.end());
    for (const std::string& folder : folders) {
        if (std::string found = SearchAllAsset(folder, filter); !found.empty()) return found;
    }
    return "";
}

// The suffix is matched in lower case: "Hero" with ".Prefab" finds
// ".../Bag/Resources/UI/Hero.prefab" and gives "UI/Hero".
std::string UiTool::GetResPath(const std::string& resName, const std::string& suffix) {
    std::string end = resName;
    for (const unsigned char letter : suffix)
        end += static_cast<char>(std::tolower(letter));
    const std::string file = SearchAllAsset(eng::Files::DataFolder() + "/_Project/Modules",
                                            [&](const std::string& path) { return path.ends_with(end); });
    if (file.empty()) throw eng::Error("未找到资源:" + resName);
    constexpr std::string_view kFolder = "/Resources/";
    const size_t start = file.find(kFolder);
    // A file that lies outside a Resources folder gives an empty text, while one that isn't found
    // at all throws.
    if (start == file.npos) return "";
    return file.substr(start + kFolder.size(), file.size() - suffix.size() - start - kFolder.size());
}
