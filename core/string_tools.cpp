/*
 * Turns delimited texts into lists, queues and small vectors. toStringArray does all the
 * splitting; ToNumbers parses its pieces into whichever container is wanted, ToVector checks the
 * count of numbers, and ToVectors splits twice, first into vectors and then into their numbers.
 * The special text "0" and the empty pieces therefore act on every function here.
 */
#include "core/string_tools.h"

#include "core/texts.h"
#include "engine/base/error.h"
#include "engine/base/format.h"

// The whole piece must be a number of type T that fits. " 7" and "" raise an error, and so do
// "1.5" for an int32_t and "-1" for a uint32_t.
template <class T>
static T ToNumber(const std::string& piece) {
    const auto number = ParseNumber<T>(piece);
    if (!number) throw eng::Error(eng::Format("\"{0}\" is no such number", piece));
    return *number;
}

// The element type comes from the container, so vectors and deques share this code. An empty text
// isn't an empty list: it has one empty piece, which raises an error.
template <class List>
static List ToNumbers(std::string_view text, char delimiter) {
    List numbers;
    for (const std::string& piece : StringTools::toStringArray(text, delimiter))
        numbers.push_back(ToNumber<typename List::value_type>(piece));
    return numbers;
}

// A wrong count gives zeros and no error: "1,2" for three numbers becomes 0, 0, 0. The text "0"
// has no numbers and ends the same way. A piece that is no number still raises an error.
template <size_t N>
static std::array<float, N> ToVector(std::string_view text, char delimiter) {
    const std::vector<float> numbers = StringTools::toFloatArray(text, delimiter);
    std::array<float, N> vector{};
    if (numbers.size() == N) std::copy(numbers.begin(), numbers.end(), vector.begin());
    return vector;
}

// With ';' and ',' the text "1,2;3,4" gives two vectors. "0" as the whole text gives none, but as
// one piece among others it gives a vector of zeros. A delimiter at the end leaves an empty piece,
// which raises an error.
template <size_t N>
static std::vector<std::array<float, N>> ToVectors(std::string_view text, char delimiter, char inner) {
    std::vector<std::array<float, N>> vectors;
    for (const std::string& piece : StringTools::toStringArray(text, delimiter))
        vectors.push_back(ToVector<N>(piece, inner));
    return vectors;
}

std::vector<std::string> StringTools::toStringArray(std::string_view text, char delimiter) {
    if (text == "0") return {};
    std::vector<std::string> pieces;
    // For "5|7" the first round finds the delimiter at 1 and takes "5", the second starts at 2,
    // finds none and takes the rest. The loop tests end only after that, so the last piece is
    // kept, even an empty one as in "5|".
    for (size_t start = 0, end = 0; end != std::string_view::npos; start = end + 1) {
        end = text.find(delimiter, start);
        pieces.emplace_back(text.substr(start, end - start));
    }
    return pieces;
}

std::vector<float> StringTools::toFloatArray(std::string_view text, char delimiter) {
    return ToNumbers<std::vector<float>>(text, delimiter);
}
std::vector<int32_t> StringTools::toIntArray(std::string_view text, char delimiter) {
    return ToNumbers<std::vector<int32_t>>(text, delimiter);
}
std::vector<uint32_t> StringTools::toUintArray(std::string_view text, char delimiter) {
    return ToNumbers<std::vector<uint32_t>>(text, delimiter);
}

std::deque<std::string> StringTools::toStringQueue(std::string_view text, char delimiter) {
    // Strings need no parsing, so the pieces are just copied into the queue.
    const auto pieces = toStringArray(text, delimiter);
    return {pieces.begin(), pieces.end()};
}
std::deque<float> StringTools::toFloatQueue(std::string_view text, char delimiter) {
    return ToNumbers<std::deque<float>>(text, delimiter);
}
std::deque<int32_t> StringTools::toIntQueue(std::string_view text, char delimiter) {
    return ToNumbers<std::deque<int32_t>>(text, delimiter);
}
std::deque<uint32_t> StringTools::toUintQueue(std::string_view text, char delimiter) {
    return ToNumbers<std::deque<uint32_t>>(text, delimiter);
}

std::array<float, 2> StringTools::toVector2(std::string_view text, char delimiter) {
    return ToVector<2>(text, delimiter);
}
std::array<float, 3> StringTools::toVector3(std::string_view text, char delimiter) {
    return ToVector<3>(text, delimiter);
}
std::array<float, 4> StringTools::toVector4(std::string_view text, char delimiter) {
    return ToVector<4>(text, delimiter);
}
std::vector<std::array<float, 2>> StringTools::toVector2Array(std::string_view text, char delimiter, char inner) {
    return ToVectors<2>(text, delimiter, inner);
}
std::vector<std::array<float, 3>> StringTools::toVector3Array(std::string_view text, char delimiter, char inner) {
    return ToVectors<3>(text, delimiter, inner);
}
std::vector<std::array<float, 4>> StringTools::toVector4Array(std::string_view text, char delimiter, char inner) {
    return ToVectors<4>(text, delimiter, inner);
}
