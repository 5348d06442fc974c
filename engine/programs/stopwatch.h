/*
 * Times a callable on the steady clock, which never goes back, and keeps its quickest round;
 * without any rounds the result is 1e9.
 */
#pragma once

#include <algorithm>
#include <chrono>

namespace eng {

// Milliseconds of the quickest of several rounds.
template <class F>
double Quickest(int rounds, F&& measured) {
    double best = 1e9;
    for (int round = 0; round < rounds; ++round) {
        const auto start = std::chrono::steady_clock::now();
        measured();
        const std::chrono::duration<double, std::milli> taken = std::chrono::steady_clock::now() - start;
        best = std::min(best, taken.count());
    }
    return best;
}

}  // namespace eng
