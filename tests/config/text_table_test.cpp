/*
 * Feeds small tab-separated texts to ReadTextTable and AppendTextTable and looks at the rows, the
 * error messages and the findings of CheckTables. The first line of a text names the columns, each
 * further line is a row, and a semicolon parts the elements of a list or vector. Each test has a
 * ConfigService of its own, so no rows carry over.
 */
#include "config/text_table.h"

#include <gmock/gmock.h>

#include "config/check_tables.h"
#include "config/config_service.h"

namespace Velmark::Core::XProto {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

TEST(TextTable, ReadsEveryKindOfColumn) {
    ConfigService tables;
    // The file holds a backslash and an n, which become a real line break. Blank lines at the end
    // add no row.
    ReadTextTable("Id\tName\tSource\tPrice\r\n7\t一行\\n两行\t1;2\t-5\r\n8\t\t\t\r\n\n", tables.ItemsCfgList);
    ASSERT_EQ(tables.ItemsCfgList.Count(), 2);
    EXPECT_EQ(tables.ItemsCfgList.GetOne(7)->Name, "一行\n两行");
    EXPECT_THAT(tables.ItemsCfgList.GetOne(7)->Source, ElementsAre(1, 2));
    EXPECT_EQ(tables.ItemsCfgList.GetOne(7)->Price, -5);
    EXPECT_TRUE(tables.ItemsCfgList.GetOne(8)->Source.empty());

    // A byte order mark before the header is skipped. Row 4 ends before its second cell, which
    // leaves the vector unset.
    ReadTextTable("\xEF\xBB\xBFId\tCupEffectOffset\n3\t0;-20;5\n4", tables.GradeCfgList);
    EXPECT_EQ(tables.GradeCfgList.GetOne(3)->GradeID, 3);
    EXPECT_EQ(tables.GradeCfgList.GetOne(3)->CupEffectOffset->B, -20);
    EXPECT_FALSE(tables.GradeCfgList.GetOne(4)->CupEffectOffset);

    // 3000000000 does not fit into 32 bits: SoundId takes it, while Price refuses it in the next
    // test.
    ReadTextTable("Id\tSoundId\n1\t3000000000", tables.SoundCfgList);
    EXPECT_EQ(tables.SoundCfgList.GetOne(1)->SoundId, 3000000000);
}

TEST(TextTable, NamesTheLineOfAMistake) {
    // Lines are counted from 1 with the header included. Id has to be the first column, and a
    // blank line between rows is a mistake, unlike one at the end.
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"Name\tId\n", "line 1: \"Name\""},
        {"Id\tNane\n", "line 1: \"Nane\""},
        {"Id\tPrice\n1\t5\n2\t5a", "line 3: \"5a\""},
        {"Id\tPrice\n1\t5\n\n2\t5", "line 3: \"\""},
        {"Id\tSource\n1\t5;", "line 2: \"\""},
        {"Id\tPrice\n1\t5\t6", "line 2: more cells"},
        {"Id\tPrice\n1\t3000000000", "line 2: \"3000000000\""},
    };
    for (const auto& [text, message] : cases) {
        ConfigService tables;
        EXPECT_THAT([&] { ReadTextTable(text, tables.ItemsCfgList); },
                    ThrowsMessage<std::runtime_error>(HasSubstr(std::string(message))));
    }
}

TEST(CheckTables, NamesWhatWouldGoWrong) {
    ConfigService tables;
    ReadTextTable("Id\n1\n2\n4", tables.GradeCfgList);
    ReadTextTable("Id\n1\n3\n1", tables.SoundCfgList);
    ReadTextTable("Id\tSource\tSoldCoin\n1\t4;5\t1\n2\t0\t3", tables.ItemsCfgList);
    ReadTextTable("Id\tGotoID\n4", tables.ItemSourceCfgList);
    // DropType chooses the table for ItemID: with 1, item 2 is found in ItemsCfg; with 2, it is
    // looked up in CardCfg, which has no rows here; with 8, the unknown 9 is not reported.
    ReadTextTable("Id\tDropID\tDropType\tItemID\n1\t9\t1\t2\n2\t9\t2\t2\n3\t9\t8\t9", tables.DropCfgList);
    // These must be all the findings, in whatever order. A Source of 0 refers to nothing, and the
    // gap between 1 and 3 is accepted in SoundCfg, though GradeCfg may have none.
    EXPECT_THAT(CheckTables(tables),
                testing::UnorderedElementsAre(
                    "ItemsCfg 1: Source 5 is missing in ItemSourceCfg.Id",
                    "ItemsCfg 2: SoldCoin 3 is missing in ItemsCfg.Id", "DropCfg 2: ItemID 2 is missing in CardCfg.Id",
                    "SoundCfg 1: another row has this Id", "GradeCfg 4: the Id before is missing"));
}

}  // namespace
}  // namespace Velmark::Core::XProto

TEST(TextTable, AFeatureAddsRowsWithColumnsOfItsOwn) {
    ConfigService tables;
    ReadTextTable("Id\tName\tSource\n7\t门票\t1;2", tables.ItemsCfgList);
    AppendTextTable("Id\tPrice\n3\t50", tables.ItemsCfgList);
    ASSERT_EQ(tables.ItemsCfgList.Count(), 2);
    EXPECT_EQ(tables.ItemsCfgList.GetOne(7)->Name, "门票");
    EXPECT_EQ(tables.ItemsCfgList.GetOne(7)->Source.size(), 2u);
    // Index 1 is the appended row, although its Id 3 is below 7: rows stay in the order of their
    // arrival.
    EXPECT_EQ(tables.ItemsCfgList.GetAt(1)->Price, 50);
}
