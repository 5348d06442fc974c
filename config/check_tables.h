#pragma once

#include <string>
#include <vector>

namespace Velmark::Core::XProto {

class ConfigService;

// Names what would go wrong in the game, a sentence for each: ids that point to a row that does not exist, ids that two
// rows share, and gaps where the game counts on.
std::vector<std::string> CheckTables(const ConfigService& tables);

}  // namespace Velmark::Core::XProto
