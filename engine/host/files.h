// Files of the packaged data folder, which is only read, and of the writable one.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace eng {

class Files {
public:
    static const std::string& DataFolder();
    static const std::string& WritableFolder();

    static std::optional<std::string> Read(const std::string& path);  // none when it can't be read

    // These raise an error when they fail. Write leaves the old file until the new one is complete.
    static void Write(const std::string& path, std::string_view bytes);
    static void Append(const std::string& path, std::string_view bytes);
    static void Delete(const std::string& path);      // a missing file is fine
    static void MakeFolder(const std::string& path);  // with its parents

    // The names of the files in a folder, sorted; none when there is no such folder.
    static std::vector<std::string> List(const std::string& folder);

    // Names of packaged files come from downloaded tables and from the server. False, with an error line, for one that
    // could lead out of the data folder.
    static bool CheckName(std::string_view name);

    // Where the packaged file of that name lies: in the data folder, or in the one that the build fills. None when it
    // is missing or CheckName refuses it.
    static std::optional<std::string> FindPackaged(std::string_view name);

    // Files that those two lack may come from here: a content server's files on this machine.
    static inline std::string ContentFolder;

    // The name behind "file:NAME" and "jar:file://…!/assets/NAME", without a query; none for any other address.
    static std::optional<std::string> PackagedName(std::string_view address);
};

}  // namespace eng
