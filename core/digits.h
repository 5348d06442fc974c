// Whole numbers with zeros in front, for clocks and dates.
#pragma once

#include <string>

std::string Digits(int value, int atLeast);  // Digits(7, 2) is "07", Digits(-5, 2) is "-05"
