#include "config/pack_tables.h"

#include <fstream>
#include <sstream>

#include "config/check_pictures.h"
#include "config/check_tables.h"
#include "config/config_service.h"
#include "config/text_table.h"

namespace Velmark::Core::XProto {

namespace fs = std::filesystem;

namespace {

std::string ReadFile(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    std::stringstream text;
    text << file.rdbuf();
    return text.str();
}

}  // namespace

std::vector<std::string> PackTables(const fs::path& texts, const fs::path& packed) {
    ConfigService tables;
    std::vector<std::string> mistakes;
    for (const auto& entry : fs::directory_iterator(texts)) {
        if (entry.path().extension() != ".tsv") continue;
        const std::string name = entry.path().filename();
        ConfigTable* table = tables.FindTable(entry.path().stem().string());
        if (!table) {
            mistakes.push_back(name + ": no table has this name");
            continue;
        }
        try {
            ReadTextTable(ReadFile(entry.path()), *table);
        } catch (const std::runtime_error& error) {
            mistakes.push_back(name + ", " + error.what());
        }
    }
    if (mistakes.empty()) mistakes = CheckTables(tables);
    if (mistakes.empty()) mistakes = CheckPictures(tables, texts.parent_path());

    fs::create_directories(packed);
    for (const ConfigTable* table : tables.Tables()) {
        std::ofstream file(packed / (std::string(table->Type().name) + ".dat"), std::ios::binary);
        if (!(file << table->Save()).flush()) mistakes.push_back("cannot write to " + packed.string());
    }
    return mistakes;
}

}  // namespace Velmark::Core::XProto
