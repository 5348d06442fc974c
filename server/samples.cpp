/*
 * Finds sample files and reads them as messages or as lines, with each "@now" replaced by the
 * clock's time. Both ways go through Folders, which puts an account's folder before the shared
 * one, and through Read, which does the replacing. The clock is held by reference, so each read
 * uses the current time, and the clock must outlive this object.
 */
#include "server/samples.h"

#include <google/protobuf/message.h>
#include <google/protobuf/text_format.h>

#include <algorithm>
#include <fstream>
#include <map>
#include <sstream>

#include "engine/base/error.h"

namespace server {

namespace fs = std::filesystem;

Samples::Samples(const fs::path& folder, const uint64_t& now) : m_Folder(folder), m_Now(now) {
    // The link names the running program, so the working directory doesn't matter: /x/bin/server
    // leads to /x/server/data.
    if (folder.empty()) m_Folder = fs::read_symlink("/proc/self/exe").parent_path().parent_path() / "server/data";
    if (!fs::is_directory(m_Folder)) throw eng::Error("There is no sample data in " + m_Folder.string());
}

bool Samples::Load(google::protobuf::Message& message, const std::string& account) const {
    for (const fs::path& folder : Folders(account)) {
        const fs::path file = folder / (message.GetDescriptor()->name() + ".txt");
        if (!fs::exists(file)) continue;
        if (!google::protobuf::TextFormat::ParseFromString(Read(file), &message))
            throw eng::Error(file.string() + " can't be read");
        return true;
    }
    return false;
}

std::vector<std::string> Samples::Lines(const std::string& name, const std::string& account) const {
    // Sorted by file name, because a directory is listed in no certain order. An emplace doesn't
    // replace, so the account's file, which comes first, wins over a shared one of the same name.
    std::map<fs::path, fs::path> files;
    for (const fs::path& folder : Folders(account)) {
        if (fs::is_directory(folder / name)) {
            for (const fs::path& file : fs::directory_iterator(folder / name))
                files.emplace(file.filename(), file);
        } else if (fs::exists(folder / name)) {
            files.emplace(name, folder / name);
        }
    }
    std::vector<std::string> lines;
    for (const auto& [fileName, file] : files) {
        std::istringstream text(Read(file));
        for (std::string line; std::getline(text, line);) {
            if (!line.empty() && !line.starts_with('#')) lines.push_back(line);
        }
    }
    return lines;
}

// Clients choose their accounts, so only a plain name may become part of a path.
std::vector<fs::path> Samples::Folders(const std::string& account) const {
    constexpr size_t kLongest = 64;
    const bool isPlain = std::all_of(account.begin(), account.end(), [](unsigned char c) { return std::isalnum(c); });
    if (account.empty() || account.size() > kLongest || !isPlain) return {m_Folder};
    return {m_Folder / account, m_Folder};
}

std::string Samples::Read(const fs::path& file) const {
    constexpr std::string_view kNow = "@now";
    std::ifstream stream(file);
    std::string text(std::istreambuf_iterator<char>(stream), {});
    for (size_t at = text.find(kNow); at != std::string::npos; at = text.find(kNow, at)) {
        const size_t sign = at + kNow.size();
        char* end = &text[sign];
        // With the clock at 10000, "@now-3600" becomes 6400. Without a sign, end stays behind
        // "@now" and the shift is 0; at the end of the text, text[sign] is the closing zero
        // character.
        const int64_t shift = text[sign] == '+' || text[sign] == '-' ? std::strtoll(&text[sign], &end, 10) : 0;
        text.replace(at, end - &text[at], std::to_string(m_Now + shift));
    }
    return text;
}

}  // namespace server
