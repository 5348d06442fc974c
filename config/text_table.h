// The text form of the tables, which people edit: a line for each row, columns separated by tabs, their names in the
// first line. Columns that are left out or empty hold nothing. data/config/README.md tells how values are written.
#pragma once

#include <string_view>

namespace Velmark::Core::XProto {

class ConfigTable;

// Fills the table. A mistake raises an error that names its line.
void ReadTextTable(std::string_view text, ConfigTable& table);
void AppendTextTable(std::string_view text, ConfigTable& table);  // behind the rows that it has

}  // namespace Velmark::Core::XProto
