#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace Velmark::Core::XProto {

// Makes the .dat file of every table from the text files in a folder; a table without one becomes empty.
// Answers what is wrong with the texts, a sentence for each mistake. The pictures that they name lie beside the folder.
std::vector<std::string> PackTables(const std::filesystem::path& texts, const std::filesystem::path& packed);

}  // namespace Velmark::Core::XProto
