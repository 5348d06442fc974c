/*
 * Reads, writes and lists files, and finds the packaged ones. Read reports failure by an empty
 * result, while writing, deleting and making folders throw an Error with the path. FindPackaged
 * lets a name through only after CheckName, then tries the folders in order. PackagedName turns an
 * address into a name.
 */
#include "engine/host/files.h"

#include <cerrno>
#include <cstdio>
#include <cstring>
#include <filesystem>

#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/loop/app.h"

namespace eng {
namespace {

using File = std::unique_ptr<std::FILE, decltype(&std::fclose)>;

File Open(const std::string& path, const char* mode) {
    return File(std::fopen(path.c_str(), mode), &std::fclose);
}

// To be called right after the failed call, while errno still holds its reason.
[[noreturn]] void Fail(const std::string& path) {
    throw Error(Format("{}: {}", path, std::strerror(errno)));
}

void WriteAll(const std::string& path, const char* mode, std::string_view bytes) {
    const File file = Open(path, mode);
    // Flushing brings out errors such as a full disk here, as the result of the closing is not
    // looked at.
    if (!file || std::fwrite(bytes.data(), 1, bytes.size(), file.get()) != bytes.size() || std::fflush(file.get()))
        Fail(path);
}

bool HasScheme(std::string_view name) {
    return name.substr(0, name.find('/')).find(':') != std::string_view::npos;
}

}  // namespace

const std::string& Files::DataFolder() {
    return App::Instance().Options().dataFolder;
}
const std::string& Files::WritableFolder() {
    return App::Instance().Options().writableFolder;
}

std::optional<std::string> Files::Read(const std::string& path) {
    const File file = Open(path, "rb");
    if (!file) return std::nullopt;
    std::string bytes;
    char block[65536];
    while (const size_t count = std::fread(block, 1, sizeof block, file.get()))
        bytes.append(block, count);
    if (std::ferror(file.get())) return std::nullopt;  // a folder, for one
    return bytes;
}

void Files::Write(const std::string& path, std::string_view bytes) {
    // Written beside the old file and then renamed over it, so that a failed write leaves the old
    // contents as they were.
    const std::string fresh = path + ".new";
    WriteAll(fresh, "wb", bytes);
    if (std::rename(fresh.c_str(), path.c_str())) Fail(path);
}

void Files::Append(const std::string& path, std::string_view bytes) {
    WriteAll(path, "ab", bytes);
}

void Files::Delete(const std::string& path) {
    // A file that is already gone counts as deleted.
    if (std::remove(path.c_str()) && errno != ENOENT) Fail(path);
}

void Files::MakeFolder(const std::string& path) {
    std::error_code error;
    std::filesystem::create_directories(path, error);
    if (error) throw Error(Format("{}: {}", path, error.message()));
}

std::vector<std::string> Files::List(const std::string& folder) {
    std::vector<std::string> names;
    std::error_code error;
    // A folder that can't be opened gives an empty list, not an exception.
    for (const auto& entry : std::filesystem::directory_iterator(folder, error)) {
        if (!entry.is_directory(error)) names.push_back(entry.path().filename().string());
    }
    // The system lists entries in no fixed order.
    std::sort(names.begin(), names.end());
    return names;
}

bool Files::CheckName(std::string_view name) {
    // With a slash on both sides, two searches cover the edges too: "" becomes "//", "/a" becomes
    // "//a/" and "a/.." becomes "/a/../".
    const std::string parts = Format("/{}/", name);
    const bool harmless =
        parts.find("//") == std::string::npos && parts.find("/../") == std::string::npos && !HasScheme(name) &&
        std::none_of(name.begin(), name.end(), [](unsigned char c) { return c < ' ' || c == 127 || c == '\\'; });
    if (harmless) return true;
    std::string shown(name);
    // Control characters are replaced so that the name stays on one line of the log.
    std::replace_if(
        shown.begin(), shown.end(), [](unsigned char c) { return c < ' ' || c == 127; }, '?');
    LogError("\"{}\" is no name of a packaged file", shown);
    return false;
}

std::optional<std::string> Files::FindPackaged(std::string_view name) {
    if (!CheckName(name)) return std::nullopt;
    const AppOptions& options = App::Instance().Options();
    // The first folder that has the file wins, so a file in the data folder hides one of the same
    // name in the others.
    for (const std::string& folder : {options.dataFolder, options.builtFolder, ContentFolder}) {
        std::error_code error;
        const std::filesystem::path path = std::filesystem::path(folder) / name;
        // An empty folder is skipped, or the name would be looked up in the current directory.
        if (!folder.empty() && std::filesystem::is_regular_file(path, error)) return path.string();
    }
    return std::nullopt;
}

std::optional<std::string> Files::PackagedName(std::string_view address) {
    constexpr std::string_view kPackage = "!/assets/";
    std::string name(address.substr(0, address.find('?')));
    // Takes out one slash at a time, so longer runs shrink to one as well.
    // "jar:file:/app!/assets//a/b.png?x" ends as "a/b.png".
    for (size_t at; (at = name.find("//")) != std::string::npos;)
        name.erase(at, 1);
    if (name.starts_with("file:")) return name.substr(5);
    const size_t inside = name.find(kPackage);
    if (!name.starts_with("jar:file:") || inside == std::string::npos) return std::nullopt;
    return name.substr(inside + kPackage.size());
}

}  // namespace eng
