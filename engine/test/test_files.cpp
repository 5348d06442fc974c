/*
 * Creates a folder with a unique name in the system's temporary directory, fills it with the given
 * texts and removes it with its content in the destructor.
 */
#include "engine/test/test_files.h"

#include <cstdlib>
#include <filesystem>

#include "engine/base/error.h"
#include "engine/host/files.h"

namespace eng {

TestFiles::TestFiles(std::initializer_list<std::pair<std::string, std::string>> files)
    : m_Folder(std::filesystem::temp_directory_path() / "test_XXXXXX") {
    // mkdtemp overwrites the six X in place, so m_Folder holds the real path from here on.
    if (!mkdtemp(m_Folder.data())) throw Error("no folder for the test");
    for (const auto& [name, text] : files)
        Write(name, text);
}

TestFiles::~TestFiles() {
    std::error_code ignored;
    // The form with an error code reports failure without throwing, as a destructor needs.
    std::filesystem::remove_all(m_Folder, ignored);
}

void TestFiles::Write(const std::string& name, const std::string& text) const {
    const std::string path = m_Folder + "/" + name;
    Files::MakeFolder(path.substr(0, path.rfind('/')));
    Files::Write(path, text);
}

}  // namespace eng
