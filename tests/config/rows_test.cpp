/*
 * Checks the row classes of the config tables through their RowType, which lists the columns of a
 * class. AllTables gathers the lists, Describe turns a type into one text to compare with
 * kColumnNumbers, and Filler and Print write and read the columns of a row without knowing its
 * class. Writing and reading through the same Column would hide a column tied to the wrong member,
 * so the last test fills by column and reads by member name.
 */
#include <gtest/gtest.h>

#include <set>
#include <sstream>
#include <tuple>

#include "column_numbers.h"
#include "config/config_service.h"

namespace Velmark::Core::XProto {
namespace {

template <class... Rows>
using Lists = std::tuple<ConfigList<Rows>...>;

// Tables that the client does not load.
using OtherLists =
    Lists<Model::AccountCfg, Model::GameSettingCfg, Model::GiftCodeCfg, Model::HolidayCfg, Model::CardTransmigrationCfg,
          Model::EquipAdvanceCfg, Model::EquipRemodelCfg, Model::MainEventCfg, Model::MonsterDynStandardCfg,
          Model::WarParamsCfg, Model::PlotIntimacyCfg, Model::GradeRobotCfg, Model::IntimacyAssociateCfg,
          Model::IntimacyConfCfg, Model::IntimacyGiftsCfg, Model::IntimacyPartnerCfg, Model::IntimacyPlotCfg,
          Model::IntimacyValueCfg, Model::IntimacyVisitCfg, Model::FansBlackAttrCfg, Model::FansClubActivityTimesCfg,
          Model::FansEventProbabilityCfg, Model::AVWorksAttrModeCfg, Model::AVWorksGiftsCfg, Model::PhoneParamsCfg,
          Model::WeiboParamsCfg, Model::ShopGroupsCfg, Model::RecruitProbCfg, Model::AchievementCfg, Model::ActivityCfg,
          Model::ActivityInfoBoardCfg, Model::IRewardsCfg, Model::FactionShowCoWinCfg, Model::FactionShowEndWinCfg>;

// Owns the lists and keeps pointers to them. The pointers to others lead into this very object, so
// a copy would still point into the original.
struct AllTables {
    ConfigService service;
    OtherLists others;
    // Has to stand after service, because members are initialised in the order of their
    // declaration and this one calls service.
    std::vector<ConfigTable*> tables = service.Tables();

    AllTables() {
        std::apply([this](auto&... list) { (tables.push_back(&list), ...); }, others);
    }
};

// Writes the type's name, then for each column a blank, its tag, a letter for its type, a colon
// and its name. A column Id with tag 2 and type number 0 adds " 2i:Id". The letter is picked by
// the enum's number, so the letters must keep the order of the enum.
std::string Describe(const RowType& type) {
    std::string text(type.name);
    for (const Column& column : type.Columns()) {
        text += ' ' + std::to_string(column.tag) + "iltIT23"[static_cast<int>(column.type)] + ':';
        text += column.name;
    }
    return text;
}

TEST(RowClasses, KeepTheNumbersOfTheirColumns) {
    std::set<std::string> described;
    // The range is a member of the temporary, which therefore lives until the loop ends, and the
    // lists with it.
    for (const ConfigTable* table : AllTables().tables)
        described.insert(Describe(table->Type()));
    const std::set<std::string> agreed(std::begin(kColumnNumbers), std::end(kColumnNumbers));
    for (const std::string& table : described)
        EXPECT_TRUE(agreed.contains(table)) << "tests/config/column_numbers.h lacks this: " << table;
    for (const std::string& table : agreed)
        EXPECT_TRUE(described.contains(table)) << "no row class has these columns any more: " << table;
}

// A different value for each number that it is asked for.
struct Filler {
    int number = 0;
    void operator()(int& value) { value = ++number; }
    // Lies above 32 bits, so a value cut down to an int on the way would come back different.
    void operator()(int64_t& value) { value = (int64_t{1} << 40) + ++number; }
    void operator()(std::string& value) { value = "text " + std::to_string(++number); }
    // Braces are evaluated from left to right, so -number sees the raised number: the fifth call
    // gives 5, 0, -5.
    void operator()(Model::IntList& value) { value = {++number, 0, -number}; }
    void operator()(Model::TextList& value) { value = {"", "text " + std::to_string(++number)}; }
    void operator()(std::optional<Model::Vec2>& value) { value = {++number, 0}; }
    void operator()(std::optional<Model::Vec3>& value) { value = {0, ++number, -number}; }
};

// Picks the way to print by what the value's type can do. Vectors are read without asking whether
// they are set, so the row must have been filled; the empty second row of the test below is not
// printed.
std::string Print(const RowType& type, void* row) {
    std::ostringstream text;
    const auto print = [&](const auto& value) {
        if constexpr (requires { text << value; }) {
            text << value << ' ';
        } else if constexpr (requires { value->C; }) {
            text << value->A << ',' << value->B << ',' << value->C << ' ';
        } else if constexpr (requires { value->Y; }) {
            text << value->X << ',' << value->Y << ' ';
        } else {
            for (const auto& element : value)
                text << element << ',';
        }
    };
    for (const Column& column : type.Columns())
        column.With(row, print);
    return text.str();
}

TEST(RowClasses, SurviveWritingAndReading) {
    for (ConfigTable* table : AllTables().tables) {
        const RowType& type = table->Type();
        RowBlock rows(type, 2);  // the second one stays empty
        // The lookup by 7 below succeeds only if the filling leaves this Id alone and Save and
        // Load keep it.
        static_cast<Model::ConfigBase*>(rows.At(0))->Id = 7;
        Filler fill;
        for (const Column& column : type.Columns())
            column.With(rows.At(0), [&](auto& value) { fill(value); });
        // Has to be taken before Take moves the rows away.
        const std::string before = Print(type, rows.At(0));
        table->Take(std::move(rows));
        table->Load(table->Save());
        ASSERT_EQ(table->Count(), 2);
        EXPECT_EQ(table->RowWithId(7), table->RowAt(0));
        EXPECT_EQ(Print(type, table->RowAt(0)), before) << type.name;
    }
}

TEST(RowClasses, HaveTheirColumnsWhereTheProgramReadsThem) {
    ConfigList<Model::FightCameraCfg> cameras;
    RowBlock rows(cameras.Type(), 1);
    Filler fill;
    for (const Column& column : cameras.Type().Columns())
        column.With(rows.At(0), [&](auto& value) { fill(value); });
    cameras.Take(std::move(rows));
    const auto& row = *cameras.GetAt(0);
    // Filler counts up by one for each column, so a value tells the place of its column: the third
    // holds "text 3", and the fifth, a Vec3, holds 0, 5, -5, so its B is 5.
    EXPECT_EQ(row.CameraID, 1);
    EXPECT_EQ(row.CameraShakeType, "text 3");
    EXPECT_EQ(row.CameraCRightOffset->B, 5);
    EXPECT_EQ(row.IsAttackShow, 7);
    EXPECT_EQ(row.FaceStayTime, 26);
}

}  // namespace
}  // namespace Velmark::Core::XProto
