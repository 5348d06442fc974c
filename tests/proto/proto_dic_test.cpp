/*
 * Pins the table that links protocol ids to message types. One test walks through the ids, checks
 * that the lookups agree in both directions and folds ids and names into a single hash. The other
 * looks up what has no entry and compares the error lines, which a log sink collects, with the
 * expected ones.
 */
#include "proto/proto_dic.h"

#include <google/protobuf/message.h>
#include <gtest/gtest.h>

#include "engine/base/log.h"
#include "proto/game_message.pb.h"

using namespace Velmark;

// Servers and clients of all versions rely on these numbers.
TEST(ProtoDic, KeepsTheIdsOfTheProtocol) {
    uint64_t sum = 0xcbf29ce484222325;  // FNV-1a of "1 Velmark.NTF_HEARTBEAT\n2 Velmark.CS_HEARTBEAT\n…"
    int known = 0;
    // Ids go up to 16 bits. The ascending order is part of the hash, so it must not change.
    for (int id = 0; id <= 0xffff; ++id) {
        if (!ProtoDic::ContainProtoId(id)) continue;
        const MessageType type = ProtoDic::GetProtoTypeByProtoId(id);
        EXPECT_TRUE(ProtoDic::ContainProtoType(type));
        EXPECT_EQ(ProtoDic::GetProtoIdByProtoType(type), id);
        EXPECT_EQ(ProtoDic::GetMessageParser(type).Parse("")->GetDescriptor(), type);
        // Unsigned, because a negative char would be sign-extended and flip the upper bits of the
        // sum.
        for (const unsigned char letter : std::to_string(id) + " " + NameOf(type) + "\n")
            sum = (sum ^ letter) * 0x100000001b3;
        ++known;
    }
    EXPECT_EQ(known, 560);
    EXPECT_EQ(sum, 0x6367cab1e27a761c) << "A new message changes both numbers. If there is none, an old id has moved.";
}

struct Lines final : eng::LogSink {
    void Write(eng::LogLevel level, std::string_view text) override {
        if (level == eng::LogLevel::Error) errors.emplace_back(text);
    }
    std::vector<std::string> errors;
};

TEST(ProtoDic, ReportsWhatHasNoEntry) {
    const auto lines = std::make_shared<Lines>();
    eng::AddLogSink(lines);
    EXPECT_EQ(ProtoDic::GetProtoTypeByProtoId(864), nullptr);
    EXPECT_EQ(ProtoDic::GetProtoIdByProtoType(NTF_ACTIVITY_INFO::descriptor()), 0);
    EXPECT_EQ(ProtoDic::GetProtoIdByProtoType(nullptr), 0);
    // This type is missing from the table and gives two error lines. NTF_ACTIVITY_INFO is listed
    // without an id and gives one, and for the same reason it still has a parser below.
    EXPECT_EQ(ProtoDic::GetProtoIdByProtoType(PlayerBriefInfo::descriptor()), 0);
    // Taken out before the comparison, so that lines from later lookups and tests are not
    // collected.
    eng::RemoveLogSink(lines);
    EXPECT_EQ(lines->errors,
              (std::vector<std::string>{
                  "协议存在问题,协议ID=864", "协议存在问题,协议TYPE=Velmark.NTF_ACTIVITY_INFO",
                  "协议存在问题,协议TYPE=", "Velmark.PlayerBriefInfo is missing in proto/message_ids.cpp",
                  "协议存在问题,协议TYPE=Velmark.PlayerBriefInfo"}));

    EXPECT_FALSE(ProtoDic::ContainProtoType(NTF_ACTIVITY_INFO::descriptor()));
    EXPECT_TRUE(ProtoDic::GetMessageParser(NTF_ACTIVITY_INFO::descriptor()));
    EXPECT_FALSE(ProtoDic::GetMessageParser(PlayerBriefInfo::descriptor()));
}
