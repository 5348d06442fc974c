#pragma once

#include <string>
#include <vector>

namespace Velmark::Core::XProto {

class ConfigService;

// Names every id that points to a row that does not exist, a sentence for each.
std::vector<std::string> CheckReferences(const ConfigService& tables);

}  // namespace Velmark::Core::XProto
