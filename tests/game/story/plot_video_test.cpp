/*
 * Plays a clip to its end, skips one and asks for a missing one; each time the end callback has to
 * run exactly once.
 */
#include "game/story/plot_video.h"

#include <gtest/gtest.h>

#include "tests/test_client.h"

TEST(PlotVideo, EndsOnceHoweverItEnds) {
    struct Case {
        const char* clip;
        bool skip;
        int plays;
    };
    for (const Case& each : {Case{"loading.mp4", false, 1}, {"loading.mp4", true, 1}, {"missing.mp4", false, 0}}) {
        TestClient client;
        if (!each.plays) client.ExpectError("missing.mp4 is missing");
        int plays = 0, ends = 0;
        PlotVideo::PlayVideo(
            each.clip, [&] { ++ends; }, [&] { ++plays; });
        client.WaitFor([&] { return plays || ends; });
        if (each.skip) client.Tap("SkipBtn");
        EXPECT_EQ(ends, each.skip || !each.plays);
        // Long enough for the unskipped clip to finish, and for a second end to show up after a
        // skip.
        client.Wait(5);
        EXPECT_EQ(ends, 1);
        EXPECT_EQ(plays, each.plays);
    }
}
