/*
 * Feeds a FrameReader bytes cut at arbitrary places and checks that whole frames come out in
 * order, and that impossible lengths throw.
 */
#include "net/frame_reader.h"

#include <gtest/gtest.h>

#include "engine/base/error.h"

namespace {

std::vector<std::string> ReadAll(FrameReader& reader) {
    std::vector<std::string> read;
    while (const auto frame = reader.Next())
        read.push_back(std::to_string(frame->protoId) + ":" + std::string(frame->body));
    return read;
}

}  // namespace

TEST(FrameReader, PutsFramesTogetherWhereverTheyAreCut) {
    const std::string stream = FrameHeader(0x1234, 3) + "abc" + FrameHeader(2, 0) + FrameHeader(3, 2) + "de";
    // 0x1234 is 4660. The frame without a body still has to come out, as "2:".
    const std::vector<std::string> whole{"4660:abc", "2:", "3:de"};
    for (size_t first = 0; first <= stream.size(); ++first) {
        // Starting at first makes some pieces empty, which must do no harm.
        for (size_t second = first; second <= stream.size(); ++second) {
            FrameReader reader;
            std::vector<std::string> read;
            for (const auto& piece :
                 {stream.substr(0, first), stream.substr(first, second - first), stream.substr(second)}) {
                // Frames are read after every piece, so the reader has to keep an unfinished one
                // until the next.
                reader.Add(piece);
                for (const std::string& frame : ReadAll(reader))
                    read.push_back(frame);
            }
            ASSERT_EQ(read, whole) << "cut at " << first << " and " << second;
        }
    }
}

TEST(FrameReader, RefusesLengthsThatCannotBe) {
    for (const char length : {0, 1, 2, 3}) {
        FrameReader reader;
        // In braces this is two bytes, the length and a 0, and not a run of zeros.
        reader.Add(std::string{length, 0});
        EXPECT_THROW(reader.Next(), eng::Error);
    }
}
