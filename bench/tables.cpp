#include "bench/tables.h"

#include <algorithm>
#include <fstream>
#include <iterator>

#include "config/config_service.h"
#include "config/proto_stream.h"
#include "engine/programs/stopwatch.h"

using namespace Velmark::Core::XProto;

namespace {

constexpr int kRows = 100'000;  // of all tables together, as many as a game has after some years

std::string CountOf(int rows) {
    ProtoStream count;
    count.WriteInt(rows);
    return count.ToArray();
}

// The packaged tables, with their rows repeated until there are that many.
std::vector<std::string> LargeTables(const ConfigService& tables) {
    int rows = 0;
    std::vector<std::string> files;
    for (ConfigTable* table : tables.Tables()) {
        std::ifstream file(BUILT_DATA "/config/" + std::string(table->Type().name) + ".dat", std::ios::binary);
        files.emplace_back(std::istreambuf_iterator<char>(file), std::istreambuf_iterator<char>());
        table->Load(files.back());
        rows += table->Count();
    }
    const int times = (kRows + rows - 1) / std::max(rows, 1);
    for (size_t i = 0; i < files.size(); ++i) {
        const int count = tables.Tables()[i]->Count();
        const std::string content = files[i].substr(CountOf(count).size());
        files[i] = CountOf(count * times);
        for (int time = 0; time < times; ++time)
            files[i] += content;
    }
    return files;
}

}  // namespace

std::vector<eng::Figure> MeasureTables() {
    const ConfigService tables;
    const std::vector<std::string> files = LargeTables(tables);
    double megabytes = 0;
    for (const std::string& file : files)
        megabytes += static_cast<double>(file.size()) / 1e6;

    const double loaded = eng::Quickest(5, [&] {
        for (size_t i = 0; i < files.size(); ++i)
            tables.Tables()[i]->Load(files[i]);
    });
    size_t copied = 0;
    const double copy = eng::Quickest(5, [&] {
        for (const std::string& file : files) {
            const std::string other = file;                      // NOLINT: the copy is what is measured
            copied += static_cast<unsigned char>(other.back());  // so that it is really made
        }
    });
    return {{"all config tables, 100,000 rows", loaded, "ms", 150},
            {"  per second", megabytes / loaded * 1000, "MB"},
            {copied ? "  a plain copy of them, per second" : "", megabytes / copy * 1000, "MB"}};
}
