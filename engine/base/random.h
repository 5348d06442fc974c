// Random numbers. Sources with the same seed give the same numbers.
#pragma once

#include <atomic>
#include <cstdint>

namespace eng {

class Random {
public:
    explicit Random(uint64_t seed) : m_State(seed) {}

    static Random& Shared();  // begins differently in each run, unless seeded

    void Seed(uint64_t seed) { m_State = seed; }

    int Range(int a, int b);        // without b; a when there is nothing between
    float Range(float a, float b);  // with both ends

private:
    uint64_t Next();

    std::atomic<uint64_t> m_State;
};

}  // namespace eng
