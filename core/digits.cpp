/*
 * Pads the digits of a number with zeros; the minus sign isn't counted in the length.
 */
#include "core/digits.h"

#include <cstdint>
#include <cstdlib>

std::string Digits(int value, int atLeast) {
    // Widened first, because the smallest int has no positive counterpart in int.
    std::string digits = std::to_string(std::abs(int64_t{value}));
    while (static_cast<int>(digits.size()) < atLeast)
        digits.insert(0, 1, '0');
    return value < 0 ? "-" + digits : digits;
}
