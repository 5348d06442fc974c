// Packs the game's tables: pack_config <folder of texts> <folder for the client>
#include <iostream>

#include "config/pack_tables.h"

int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "usage: pack_config <folder of texts> <folder for the client>\n";
        return 2;
    }
    const auto mistakes = Velmark::Core::XProto::PackTables(arguments[1], arguments[2]);
    for (const std::string& mistake : mistakes)
        std::cerr << mistake << '\n';
    return mistakes.empty() ? 0 : 1;
}
