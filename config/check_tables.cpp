#include "config/check_tables.h"

#include <algorithm>
#include <map>
#include <unordered_set>

#include "config/config_service.h"

namespace Velmark::Core::XProto {

namespace {

// Where things lie by their kind. Drops count the kinds in an order of their own.
constexpr std::string_view kNoTable = "any table, as there is no such kind of thing";
constexpr std::string_view kThings[] = {kNoTable, "ItemsCfg.Id", "EquipsCfg.Id", "ItemsCfg.Id",
                                        kNoTable, "CardCfg.Id",  "ItemsCfg.Id",  "AVWorksBaseCfg.Id"};
constexpr std::string_view kDrops[] = {kNoTable, "ItemsCfg.Id", "CardCfg.Id",        "EquipsCfg.Id",  "ItemsCfg.Id",
                                       kNoTable, "ItemsCfg.Id", "AVWorksBaseCfg.Id", "DropCfg.DropID"};

std::string_view TargetOfThing(std::string_view kindColumn, int kind) {
    const auto targets = kindColumn == "DropType" ? std::span<const std::string_view>(kDrops) : kThings;
    return kind > 0 && kind < std::ssize(targets) ? targets[kind] : kNoTable;
}

// In these the game goes from one row to the next by adding 1 to the Id.
constexpr std::string_view kWithoutGaps[] = {"MainStageCfg",    "GradeCfg",          "GradeChallengeCfg",
                                             "PlaceLevelCfg",   "JobQueueCfg",       "FansAttrCfg",
                                             "FansNicknameCfg", "FansClassLevelCfg", "PartnerBondageCfg"};

class Checker {
public:
    explicit Checker(const ConfigService& tables) : m_Tables(tables) {}

    std::vector<std::string> Run() {
        for (const ConfigTable* table : m_Tables.Tables()) {
            CheckIds(*table);
            for (const Column& column : table->Type().Columns()) {
                if (!column.refersTo.empty() || !column.thingOf.empty()) CheckColumn(*table, column);
            }
        }
        return std::move(m_Mistakes);
    }

private:
    void CheckIds(const ConfigTable& table) {
        const std::string_view name = table.Type().name;
        const bool withoutGaps =
            std::find(std::begin(kWithoutGaps), std::end(kWithoutGaps), name) != std::end(kWithoutGaps);
        std::unordered_set<int> ids;
        for (int i = 0; i < table.Count(); i++) {
            const int id = table.RowAt(i)->Id;
            if (!ids.insert(id).second) Report(table, id, "another row has this Id");
            if (withoutGaps && i > 0 && id != table.RowAt(i - 1)->Id + 1) Report(table, id, "the Id before is missing");
        }
    }

    void Report(const ConfigTable& table, int id, const std::string& mistake) {
        m_Mistakes.push_back(std::string(table.Type().name) + " " + std::to_string(id) + ": " + mistake);
    }

    void CheckColumn(const ConfigTable& table, const Column& column) {
        for (int i = 0; i < table.Count(); i++) {
            auto* row = table.RowAt(i);
            const std::string_view target = column.thingOf.empty() ? column.refersTo : ThingTarget(table, column, row);
            for (int id : Numbers(column, row)) {
                if (id > 0 && !Values(target).contains(id)) {
                    Report(
                        table, row->Id,
                        std::string(column.name) + " " + std::to_string(id) + " is missing in " + std::string(target));
                }
            }
        }
    }

    static std::string_view ThingTarget(const ConfigTable& table, const Column& column, Model::ConfigBase* row) {
        return TargetOfThing(column.thingOf, Numbers(*table.Type().FindColumn(column.thingOf), row).Get(0));
    }

    static Model::IntList Numbers(const Column& column, Model::ConfigBase* row) {
        Model::IntList numbers;
        column.With(row, [&](auto& value) {
            if constexpr (std::is_same_v<decltype(value), int&>) numbers = {value};
            if constexpr (std::is_same_v<decltype(value), Model::IntList&>) numbers = value;
        });
        return numbers;
    }

    // All values of a column such as "DropCfg.DropID".
    const std::unordered_set<int>& Values(std::string_view target) {
        auto [found, isNew] = m_Values.try_emplace(target);
        if (!isNew) return found->second;
        const std::size_t dot = target.find('.');
        const ConfigTable* table = m_Tables.FindTable(target.substr(0, dot));
        for (int i = 0; table && i < table->Count(); i++) {
            auto* row = table->RowAt(i);
            const Column* column = table->Type().FindColumn(target.substr(dot + 1));
            found->second.insert(column ? Numbers(*column, row).Get(0) : row->Id);
        }
        return found->second;
    }

    const ConfigService& m_Tables;
    std::map<std::string_view, std::unordered_set<int>> m_Values;
    std::vector<std::string> m_Mistakes;
};

}  // namespace

std::vector<std::string> CheckTables(const ConfigService& tables) {
    return Checker(tables).Run();
}

}  // namespace Velmark::Core::XProto
