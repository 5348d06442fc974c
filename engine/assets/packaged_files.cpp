/*
 * Lists the data folder and the built folder at the first request and keeps the files sorted by
 * name, so that those with a common beginning stand side by side. Named narrows down what Starting
 * finds. The list isn't renewed: later files aren't seen, and the spans given out point into it.
 */
#include "engine/assets/packaged_files.h"

#include <filesystem>

#include "engine/loop/app.h"

namespace eng {

void PackagedFiles::List(const std::string& folder) {
    // The empty part adds a slash at the end if there is none: with data/ cut off, data/res/a.png
    // becomes res/a.png.
    const std::string start = (std::filesystem::path(folder) / "").string();
    std::error_code error;
    // With an error code nothing is thrown: a folder that can't be opened gives no files, and a
    // failing step ends the walk.
    for (std::filesystem::recursive_directory_iterator at(folder, error), end; at != end; at.increment(error)) {
        if (!at->is_regular_file(error)) continue;
        const std::string& path = at->path().native();
        m_Files.push_back({path.substr(start.size()), path, ""});
    }
}

std::span<const AssetFile> PackagedFiles::Starting(std::string_view text) {
    if (!std::exchange(m_Listed, true)) {
        const AppOptions& options = App::Instance().Options();
        List(options.dataFolder);
        if (!options.builtFolder.empty()) List(options.builtFolder);
        // Of two files of one name, that of the data folder counts.
        std::stable_sort(m_Files.begin(), m_Files.end(), [](auto& a, auto& b) { return a.name < b.name; });
        const auto sameName = [](const AssetFile& a, const AssetFile& b) { return a.name == b.name; };
        // Keeps the first of equal names. That is the one listed first, because the sort is
        // stable.
        m_Files.erase(std::unique(m_Files.begin(), m_Files.end(), sameName), m_Files.end());
    }
    const auto before = [](const AssetFile& file, std::string_view start) { return file.name < start; };
    const auto first = std::lower_bound(m_Files.begin(), m_Files.end(), text, before);
    const auto last = std::find_if_not(first, m_Files.end(), [&](auto& file) { return file.name.starts_with(text); });
    return {first, last};
}

std::vector<AssetFile> PackagedFiles::Named(std::string_view stem) {
    std::vector<AssetFile> files;
    // The dot keeps out icons2.png when icons is wanted; the stem is compared again for names with
    // a further dot.
    for (const AssetFile& file : Starting(std::string(stem) + '.')) {
        if (file.Stem() == stem) files.push_back(file);
    }
    return files;
}

}  // namespace eng
