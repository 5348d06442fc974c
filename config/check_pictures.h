#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace Velmark::Core::XProto {

class ConfigService;

// Names every picture, figure and background that a table asks for and the data folder lacks, a sentence for each.
std::vector<std::string> CheckPictures(const ConfigService& tables, const std::filesystem::path& data);

}  // namespace Velmark::Core::XProto
