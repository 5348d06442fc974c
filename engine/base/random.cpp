#include "engine/base/random.h"

#include <random>

namespace eng {

Random& Random::Shared() {
    static Random random(std::random_device{}());
    return random;
}

// SplitMix64: its state only counts on, so that threads can share a source without a lock.
uint64_t Random::Next() {
    constexpr uint64_t kStep = 0x9E3779B97F4A7C15;
    uint64_t value = m_State.fetch_add(kStep, std::memory_order_relaxed) + kStep;
    value = (value ^ value >> 30) * 0xBF58476D1CE4E5B9;
    value = (value ^ value >> 27) * 0x94D049BB133111EB;
    return value ^ value >> 31;
}

int Random::Range(int a, int b) {
    if (b <= a) return a;
    const uint64_t count = static_cast<int64_t>(b) - a;
    return static_cast<int>(a + static_cast<int64_t>((Next() >> 32) * count >> 32));
}

float Random::Range(float a, float b) {
    constexpr int kBits = 24;
    const double t = static_cast<double>(Next() >> (64 - kBits)) / ((1 << kBits) - 1);
    return static_cast<float>(a + (static_cast<double>(b) - a) * t);
}

}  // namespace eng
