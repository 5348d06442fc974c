/*
 * Checks a binary config format from single numbers up to whole tables, comparing against bytes
 * spelled out in hex. Numbers are zigzag varints, and a field starts with a varint tag holding
 * field number times 8 plus a type from 0 to 7. An object is a two-byte field count, low byte
 * first, followed by its fields; a table is a row count, then an id and an object per row. Stream
 * tests call the reader and writer directly, while table tests go through Load and the lookups.
 */
#include "config/proto_stream.h"

#include <gmock/gmock.h>

#include "config/config_list.h"
#include "config/rows/guild.h"

namespace Velmark::Core::XProto {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

// "0a ff" as bytes.
std::string Bytes(std::string_view hex) {
    // Each byte takes two digits and a separator, so literals joined across lines need a space at
    // the end of every piece but the last.
    std::string bytes;
    for (std::size_t i = 0; i + 1 < hex.size(); i += 3) {
        bytes += static_cast<char>(std::stoi(std::string(hex.substr(i, 2)), nullptr, 16));
    }
    return bytes;
}

std::string Repeat(std::string_view bytes, int times) {
    std::string repeated;
    for (; times > 0; times--)
        repeated += bytes;
    return repeated;
}

TEST(ProtoStream, PacksNumbers) {
    // Zigzag doubles a number and maps negatives to odd values: 1000 becomes 2000, whose low seven
    // bits give D0 with the continuation bit set, and the remaining 15 gives 0F.
    const std::pair<int, std::string_view> cases[] = {{0, "00"},
                                                      {-1, "01"},
                                                      {1, "02"},
                                                      {63, "7E"},
                                                      {-64, "7F"},
                                                      {64, "80 01"},
                                                      {1000, "D0 0F"},
                                                      {2147483647, "FE FF FF FF 0F"},
                                                      {-2147483647 - 1, "FF FF FF FF 0F"}};
    for (const auto& [number, hex] : cases) {
        ProtoStream written;
        written.WriteInt(number);
        EXPECT_EQ(written.ToArray(), Bytes(hex)) << number;
        EXPECT_EQ(ProtoStream(written.ToArray()).ReadInt(), number);

        // The same value must pack to the same bytes at either width.
        ProtoStream writtenLong;
        writtenLong.WriteLong(number);
        EXPECT_EQ(writtenLong.ToArray(), Bytes(hex)) << number;
        EXPECT_EQ(ProtoStream(writtenLong.ToArray()).ReadLong(), number);
    }
    ProtoStream lowest;
    lowest.WriteLong(INT64_MIN);
    EXPECT_EQ(lowest.ToArray(), Bytes("FF FF FF FF FF FF FF FF FF 01"));
    EXPECT_EQ(ProtoStream(lowest.ToArray()).ReadLong(), INT64_MIN);
}

TEST(ProtoStream, PacksLists) {
    const Model::ColumnList<int64_t> numbers{1, INT64_MIN};
    const Model::ColumnList<Model::KeyValue> objects{{5, 0}, {0, -7}};
    ProtoStream stream;
    // Write returns how many fields it wrote. The empty list adds 0 and leaves no bytes, hence 2
    // for three calls.
    EXPECT_EQ(stream.Write(1, numbers) + stream.Write(2, objects) + stream.Write(3, Model::IntList()), 2);
    // Tag 1A is 26, or 13 after zigzag: field 1, type 5. In the objects, members equal to 0 are
    // left out, so each has a field count of 1.
    EXPECT_EQ(stream.ToArray(), Bytes("1A 04 02 FF FF FF FF FF FF FF FF FF 01 "
                                      "2E 04 01 00 10 0A 01 00 20 0D"));
    // Read for a list starts at the element count, so the one-byte tag is stepped over here and
    // again before the second list.
    stream.Position = 1;
    Model::ColumnList<int64_t> readNumbers;
    stream.Read(readNumbers);
    EXPECT_EQ(readNumbers, numbers);
    stream.Position++;
    Model::ColumnList<Model::KeyValue> readObjects;
    stream.Read(readObjects);
    ASSERT_EQ(readObjects.size(), 2);
    EXPECT_EQ(readObjects[1].Value, -7);
    EXPECT_EQ(stream.Available(), 0);
    EXPECT_THROW(stream.Get(), std::out_of_range);
}

TEST(ConfigTable, ReadsAndWritesAFile) {
    const std::string file = Bytes("02 06 03 00 10 06 20 E8 07 34 06 61 62 63");
    ConfigList<Model::GuildDepotCfg> table;
    // Load stops after the counted rows and ignores the rest.
    table.Load(file + "what follows is not read");
    ASSERT_EQ(table.Count(), 1);
    EXPECT_EQ(table.GetAt(0)->Id, 3);
    EXPECT_EQ(table.GetAt(0)->Level, 3);
    EXPECT_EQ(table.GetAt(0)->Cost, 500);
    EXPECT_EQ(table.GetAt(0)->Desc, "abc");
    EXPECT_EQ(table.Save(), file);
}

TEST(ConfigTable, SkipsColumnsThatItDoesNotKnow) {
    ConfigList<Model::GuildDepotCfg> table;
    // The row announces 11 fields, and unknown ones count too. The type in the tag's low three
    // bits is enough to skip a value, nested ones included; a skip of the wrong length would
    // misread Cost and Desc behind it.
    table.Load(
        Bytes("02 06 0B 00 "
              "80 01 02 "                             // tag 8: number
              "82 01 04 "                             // long
              "84 01 04 78 79 "                       // text
              "86 01 02 00 10 02 16 01 00 28 02 06 "  // object that holds a number and an object with a list
              "10 06 "                                // Level
              "88 01 04 02 04 "                       // list of numbers
              "8A 01 02 02 "                          // list of longs
              "8C 01 04 00 02 78 "                    // list of texts
              "8E 01 04 00 00 01 00 10 02 "           // list of objects
              "20 E8 07 "                             // Cost
              "34 06 61 62 63"));                     // Desc
    ASSERT_EQ(table.Count(), 1);
    EXPECT_EQ(table.GetAt(0)->Cost, 500);
    EXPECT_EQ(table.GetAt(0)->Desc, "abc");
}

TEST(ConfigTable, NamesItselfWhenItIsDamaged) {
    const std::pair<std::string_view, std::string> cases[] = {
        {"no bytes", ""},
        {"an answer in place of the table", R"({"code":404})"},
        {"number without an end", Bytes("80 80 80 80 80 00")},
        {"ends within a row", Bytes("02 06 03 00 10 06 20")},
        {"ends within a text", Bytes("02 06 01 00 34 06 61")},
        {"more rows than bytes", Bytes("80 A8 D6 B9 07 06 00 00")},
        {"more elements than bytes", Bytes("02 06 01 00 88 01 80 A8 D6 B9 07 02")},
        {"less than no elements", Bytes("02 06 01 00 88 01 01")},
        {"objects without an end", Bytes("02 06 01 00 86 01") + Repeat(Bytes("01 00 16"), 100000)},
    };
    for (const auto& [damage, file] : cases) {
        ConfigList<Model::GuildDepotCfg> table;
        // A good row is loaded first to show that a failed Load leaves the table empty. The
        // stream's std::out_of_range is not a std::runtime_error, so Load has to convert it and
        // add the row type's name.
        table.Load(Bytes("02 06 00 00"));
        EXPECT_THAT([&] { table.Load(file); }, ThrowsMessage<std::runtime_error>(HasSubstr("GuildDepotCfg"))) << damage;
        EXPECT_EQ(table.Count(), 0) << damage;
    }
}

TEST(ProtoStream, ListsShareOneLimit) {
    ProtoStream written;
    written.Write(1, Model::TextList(1000));
    const std::string bytes = written.ToArray() + written.ToArray();
    ProtoStream stream(bytes);
    // Leaves room for 1500 strings out of 256 MiB: the first list of 1000 fits, the second finds
    // only 500 left.
    stream.TakeRoom(1, (256 << 20) - 1500 * sizeof(std::string));
    Model::TextList list;
    stream.ReadInt();
    stream.Read(list);
    stream.ReadInt();
    EXPECT_THROW(stream.Read(list), std::out_of_range);
}

TEST(ConfigTable, FindsTheFirstRowWithAnId) {
    ConfigList<Model::GuildDepotCfg> table;
    // Five rows with ids 5, 3, 5, 1 and 7, unsorted and with one id repeated.
    table.Load(Bytes("0A 0A 01 00 20 02 06 00 00 0A 01 00 20 04 02 00 00 0E 00 00"));
    EXPECT_EQ(table.GetOne(5), table.GetAt(0));
    EXPECT_EQ(table.GetOne(1), table.GetAt(3));
    EXPECT_EQ(table.GetOne(4), nullptr);
    EXPECT_EQ(table.GetLast()->Id, 7);
    EXPECT_EQ(table.GetAt(5), nullptr);
    // Rows come in file order, not in the order asked; both rows with id 5 are returned, and
    // asking for 3 twice adds nothing.
    EXPECT_THAT(table.GetList(std::vector{3, 5, 3}),
                testing::ElementsAre(table.GetAt(0), table.GetAt(1), table.GetAt(2)));
    EXPECT_EQ(ConfigList<Model::GuildDepotCfg>().GetLast(), nullptr);
}

}  // namespace
}  // namespace Velmark::Core::XProto
