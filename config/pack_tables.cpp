/*
 * Builds the packed tables from a folder of .tsv files. Each file is appended to the table that
 * bears its name, then the tables are checked together and saved one by one. Mistakes are gathered
 * along the way rather than ending the run at the first.
 */
#include "config/pack_tables.h"

#include <algorithm>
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

// Those at the top first, then those of the features' folders by name.
std::vector<fs::path> TableFiles(const fs::path& texts) {
    std::vector<fs::path> files;
    for (const auto& entry : fs::recursive_directory_iterator(texts)) {
        if (entry.path().extension() == ".tsv") files.push_back(entry.path().lexically_relative(texts));
    }
    // Directory iteration has no fixed order, so sorting keeps the order of appending the same
    // everywhere. A file at the top has an empty parent path, which puts z.tsv before a/b.tsv.
    std::ranges::sort(files, {}, [](const fs::path& file) { return std::pair(file.parent_path(), file); });
    return files;
}

}  // namespace

std::vector<std::string> PackTables(const fs::path& texts, const fs::path& packed) {
    ConfigService tables;
    std::vector<std::string> mistakes;
    for (const fs::path& file : TableFiles(texts)) {
        const std::string name = file;
        // Only the stem counts, so files of the same name in several folders fill one table.
        ConfigTable* table = tables.FindTable(file.stem().string());
        if (!table) {
            mistakes.push_back(name + ": config/config_service.h has no table of this name");
            continue;
        }
        try {
            AppendTextTable(ReadFile(texts / file), *table);
        } catch (const std::runtime_error& error) {
            mistakes.push_back(name + ", " + error.what());
        }
    }
    // Each check runs only if nothing was wrong before it, so the assignment never overwrites
    // earlier mistakes.
    if (mistakes.empty()) mistakes = CheckTables(tables);
    if (mistakes.empty()) mistakes = CheckPictures(tables, texts.parent_path());

    fs::create_directories(packed);
    for (const ConfigTable* table : tables.Tables()) {
        std::ofstream file(packed / (std::string(table->Type().name) + ".dat"), std::ios::binary);
        // Flushing here makes a failed write show in the stream's state, where the destructor
        // would swallow it.
        if (!(file << table->Save()).flush()) mistakes.push_back("cannot write to " + packed.string());
    }
    return mistakes;
}

}  // namespace Velmark::Core::XProto
