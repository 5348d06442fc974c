// How a DateTime is written and read.
#include <algorithm>
#include <vector>

#include "core/date_time.h"
#include "core/digits.h"
#include "core/texts.h"

// Writes a time by a pattern and reads one back from text. ToString takes the pattern in runs of
// equal characters: a run of one of the six letters becomes that part, padded to the length of the
// run, so in March "MM" gives 03 and "M" gives 3, while other runs are copied. Parse splits the
// text at separators, builds a time from the numbers and accepts it only if its parts are those
// same numbers.
std::string DateTime::ToString(std::string_view pattern) const {
    constexpr std::string_view kLetters = "yMdHms";
    const int values[] = {Year(), Month(), Day(), Hour(), Minute(), Second()};
    std::string text;
    while (!pattern.empty()) {
        // When the run reaches the end of the pattern the search finds nothing and returns npos,
        // which min turns into the remaining length.
        const size_t run = std::min(pattern.find_first_not_of(pattern.front()), pattern.size());
        const size_t letter = kLetters.find(pattern.front());
        if (letter == kLetters.npos) {
            text += pattern.substr(0, run);
        } else {
            text += Digits(values[letter], static_cast<int>(run));
        }
        pattern.remove_prefix(run);
    }
    return text;
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    constexpr std::string_view kSeparators = "-/. T:";
    const std::string trimmed = TrimBlanks(text);
    std::vector<int> numbers;
    // After the last piece end is npos, which makes substr take the rest of the text and then ends
    // the loop.
    for (size_t at = 0, end = 0; end != trimmed.npos; at = end + 1) {
        end = trimmed.find_first_of(kSeparators, at);
        const auto number = ParseNumber<uint16_t>(std::string_view(trimmed).substr(at, end - at));
        if (!number) return std::nullopt;
        numbers.push_back(*number);
    }
    // A date alone, with hour and minute, or with seconds as well. Four numbers are refused, as an
    // hour without minutes is no time.
    if (numbers.size() != 3 && numbers.size() != 5 && numbers.size() != 6) return std::nullopt;
    // Fills up with zeros, so a date alone means its midnight.
    numbers.resize(6);
    const DateTime time(numbers[0], numbers[1], numbers[2], numbers[3], numbers[4], numbers[5]);
    // What the calendar doesn't have, such as the 30th of February, comes out as another time.
    const std::vector<int> read{time.Year(), time.Month(), time.Day(), time.Hour(), time.Minute(), time.Second()};
    // "2024/2/30" is built as 1 March, so month and day differ from what was read and the result
    // is empty. The clamped years and months are caught in the same way.
    return read == numbers ? std::optional(time) : std::nullopt;
}
