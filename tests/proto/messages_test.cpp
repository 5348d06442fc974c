/*
 * Holds the generated messages and enums to fixed bytes, sizes and numbers. Parsers come from
 * ProtoDic, and the wire format is checked both ways: text to bytes, and bytes back to the same
 * message.
 */
#include <google/protobuf/descriptor.pb.h>
#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "proto/proto_dic.h"

using google::protobuf::TextFormat;
using namespace std::string_literals;

TEST(Messages, AreWrittenAndReadAsTheServerDoes) {
    struct Case {
        int id;
        const char* content;
        std::string bytes;
    };
    // Zero is the default and is not written, so timestamp 0 gives no bytes. In the last case 0x10
    // announces 16 bytes: 2 for pos, 7 and 2 for the equip_list entries, 5 for the packed
    // suit_ids. 300 is 2 * 128 + 44 and so becomes ac 02. The s suffix keeps the zero byte, at
    // which a plain C string would end.
    const Case cases[] = {
        {2, "", ""},
        {10, "timestamp: 0", ""},
        {10, "timestamp: 1", "\x08\x01"},
        {502, "role_pos_list { pos: 1 equip_list { equip_pos: 1 equip_uuid: 300 } equip_list {} suit_ids: [1, 300] }",
         "\x0a\x10"
         "\x08\x01"
         "\x1a\x05\x08\x01\x10\xac\x02"
         "\x1a\x00"
         "\x22\x03\x01\xac\x02"s},
    };
    for (const Case& each : cases) {
        const auto parser = ProtoDic::GetMessageParser(ProtoDic::GetProtoTypeByProtoId(each.id));
        const auto message = parser.Parse("");
        ASSERT_TRUE(TextFormat::ParseFromString(each.content, message.get())) << each.content;
        EXPECT_EQ(message->SerializeAsString(), each.bytes) << each.content;
        EXPECT_EQ(parser.Parse(each.bytes)->ShortDebugString(), message->ShortDebugString());
    }
}

TEST(Messages, DropFieldsOfNewerServersAndRefuseBrokenOnes) {
    const auto parser = ProtoDic::GetMessageParser(Velmark::NTF_SYNC_TIME::descriptor());
    // 10 05 is field 2 with the value 5, which this message does not have; it is gone when the
    // message is written again.
    EXPECT_EQ(parser.Parse("\x08\x01\x10\x05")->SerializeAsString(), "\x08\x01");
    // A tag without its value makes the parser return null instead of a half-filled message.
    EXPECT_EQ(parser.Parse("\x08"), nullptr);
}

TEST(Messages, HaveTheAgreedSchema) {
    google::protobuf::FileDescriptorProto schema;
    Velmark::NTF_SYNC_TIME::descriptor()->file()->CopyTo(&schema);
    EXPECT_EQ(schema.ByteSizeLong(), 38231u) << "New messages and fields change the size. Old ones stay as they are.";
}

TEST(Enums, AreNamedWithoutTheirOwnPrefix) {
    EXPECT_EQ(ThingType::Item, 1);
    EXPECT_EQ(CurrencyID::CyDiamond, 2);
    EXPECT_EQ(SweepOpenType::SweepOpenType, 0);
    EXPECT_EQ(QualityType::Quality, 1);
    EXPECT_EQ(SynType::SynIFightPower, 1);
    EXPECT_EQ(FactionShowPhasePart::FshowPartKnBattle1, 4);
    EXPECT_EQ(ErrorCode::FcFshowReviveLimit, 3419);
    EXPECT_EQ(FIGHTEVENT::FeTriggerPassiveskill, 6);
}
