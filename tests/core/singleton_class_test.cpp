/*
 * Four threads at a time ask for the one instance of a class that counts its own constructions and
 * destructions, within an application that is built and ended twice.
 */
#include "core/singleton_class.h"

#include <gtest/gtest.h>

#include <thread>
#include <vector>

#include "engine/test/test_app.h"

struct Counted final : SingletonClass<Counted> {
    Counted() { ++made; }
    ~Counted() { ++released; }
    static inline std::atomic<int> made = 0, released = 0;
};

TEST(SingletonClass, IsMadeOnceByManyThreadsAndEndsWithTheApplication) {
    for (int run = 1; run <= 2; ++run) {
        eng::TestApp app;
        EXPECT_FALSE(Counted::Exists());
        std::vector<std::thread> threads;
        for (int i = 0; i < 4; ++i)
            threads.emplace_back([] { Counted::Instance(); });
        for (std::thread& thread : threads)
            thread.join();
        EXPECT_TRUE(Counted::Exists());
        EXPECT_EQ(Counted::made, run);
        // The instance of this run still lives; the second run sees the one release of the first.
        EXPECT_EQ(Counted::released, run - 1);
    }
}
