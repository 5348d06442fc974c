/*
 * Reads numbers, lengths, transforms and colours from the values of tags. Numbers does the
 * groundwork for the other three, and text that gives nothing usable leads to a default rather
 * than an error.
 */
#include "engine/gfx/svg/values.h"

#include <cmath>
#include <map>

namespace eng::svg {

// Whatever can't begin a number is skipped, so "10px, 20" gives 10 and 20. The loop relies on
// ReadNumber cutting off what it has read.
std::vector<float> Numbers(std::string_view text) {
    std::vector<float> numbers;
    while (!text.empty()) {
        const size_t start = text.find_first_of("+-.0123456789");
        if (start == std::string_view::npos) break;
        text.remove_prefix(start);
        float value = 0;
        if (!ReadNumber(text, value)) break;
        numbers.push_back(value);
    }
    return numbers;
}

float Length(std::string_view text, float whole, float otherwise) {
    const auto numbers = Numbers(text);
    if (numbers.empty()) return otherwise;
    return text.ends_with('%') ? numbers[0] * whole / 100 : numbers[0];
}

// Each matrix is multiplied on the right, so the last one written acts first: "translate(10, 0)
// scale(2)" takes (1, 0) to (12, 0).
Matrix ReadTransform(std::string_view text) {
    Matrix all;
    for (size_t open = 0; (open = text.find('(')) != std::string_view::npos;) {
        std::string_view name = text.substr(0, open);
        name.remove_prefix(std::min(name.find_first_not_of(" ,\t\r\n"), name.size()));
        const size_t close = std::min(text.find(')'), text.size() - 1);
        std::vector<float> v = Numbers(text.substr(open, close - open));
        // The count is kept because the zeros added next would hide that scale got one number for
        // both directions. Those zeros also make rotate turn about the origin when no centre is
        // given.
        const size_t given = v.size();
        v.resize(6);
        text.remove_prefix(close + 1);
        const float cosine = std::cos(Radians(v[0])), sine = std::sin(Radians(v[0]));
        if (name == "matrix") all = all * Matrix{v[0], v[1], v[2], v[3], v[4], v[5]};
        if (name == "translate") all = all * Matrix{1, 0, 0, 1, v[0], v[1]};
        if (name == "scale") all = all * Matrix{v[0], 0, 0, given > 1 ? v[1] : v[0]};
        if (name == "skewX") all = all * Matrix{1, 0, std::tan(Radians(v[0])), 1};
        if (name == "skewY") all = all * Matrix{1, std::tan(Radians(v[0])), 0, 1};
        if (name == "rotate") {
            all = all * Matrix{1, 0, 0, 1, v[1], v[2]} * Matrix{cosine, sine, -sine, cosine} *
                  Matrix{1, 0, 0, 1, -v[1], -v[2]};
        }
    }
    return all;
}

Color ReadColor(std::string_view text) {
    static const std::map<std::string_view, Color> names{{"white", {1, 1, 1, 1}},    {"red", {1, 0, 0, 1}},
                                                         {"green", {0, 0.5f, 0, 1}}, {"blue", {0, 0, 1, 1}},
                                                         {"yellow", {1, 1, 0, 1}},   {"gray", {0.5f, 0.5f, 0.5f, 1}}};
    if (const auto color = Color::Parse(text)) return *color;
    if (const auto named = names.find(text); named != names.end()) return named->second;
    if (text.starts_with("rgb")) {
        auto v = Numbers(text);
        v.resize(3);
        // One per cent sign anywhere makes all three count out of 100. Without one, "rgb(255, 0,
        // 51)" gives 1, 0 and 0.2.
        const float most = text.find('%') != std::string_view::npos ? 100.f : 255.f;
        return {Clamp01(v[0] / most), Clamp01(v[1] / most), Clamp01(v[2] / most), 1};
    }
    return {0, 0, 0, 1};
}

}  // namespace eng::svg
