/*
 * Turns the values of a text file into numbers, sizes, colours, vectors and names. The Is methods
 * test by trying to parse, and many of the As methods ask them first, then parse again or raise an
 * error through Fail. That error names the place, what was expected and the value written out by
 * ToString. Nothing is cached, so text, form and items are the whole state.
 */
#include "engine/base/text_value.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/base/format.h"

namespace eng {

template <class T>
static std::optional<T> Parse(std::string_view text) {
    T value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The whole text has to be used up: 12px is no number, and neither is an empty text.
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return value;
}

static std::optional<float> ParseNumber(std::string_view text) {
    const auto number = Parse<float>(text);
    // from_chars also reads words such as inf and nan, which must not pass as numbers here.
    return number && std::isfinite(*number) ? number : std::nullopt;
}

static std::optional<TextSize> ParseSize(std::string_view text) {
    const size_t cross = text.find('x');
    if (cross == text.npos) return {};
    const std::string_view sides[] = {text.substr(0, cross), text.substr(cross + 1)};
    std::optional<float> lengths[2];
    for (int i = 0; i < 2; ++i) {
        // An underscore leaves its side without a length, so 160x_ gives a width of 160 and no
        // height. Negative lengths are refused.
        if (sides[i] == "_") continue;
        lengths[i] = ParseNumber(sides[i]);
        if (!lengths[i] || *lengths[i] < 0) return {};
    }
    return TextSize{lengths[0], lengths[1]};
}

std::string TextPlace::ToString() const {
    return Format("{}:{}", file ? *file : "?", line);
}

TextError::TextError(const TextPlace& where, const std::string& message)
    : Error(Format("{}: {}", where.ToString(), message)) {}

bool TextValue::IsNumber() const {
    // The form counts too: 12 in quotes is a text and not a number.
    return form == Form::Word && ParseNumber(text);
}

bool TextValue::IsSize() const {
    return form == Form::Word && ParseSize(text);
}

bool TextValue::IsColor() const {
    return form == Form::Word && Color::Parse(text);
}

float TextValue::AsNumber() const {
    if (!IsNumber()) Fail("a number");
    return *ParseNumber(text);
}

long long TextValue::AsInteger(long long least, long long most) const {
    // Parsed as an integer and not through float, so large values stay exact and 3.0 is refused.
    const auto number = form == Form::Word ? Parse<long long>(text) : std::nullopt;
    if (!number) Fail("a whole number");
    if (*number < least || *number > most) Fail(Format("a whole number from {} to {}", least, most));
    return *number;
}

bool TextValue::AsBool() const {
    if (!Is("on") && !Is("off")) Fail("on or off");
    return Is("on");
}

const std::string& TextValue::AsText() const {
    // Quotes are optional for a text, but lists and groups are refused.
    if (form != Form::Word && form != Form::Text) Fail("a text");
    return text;
}

Color TextValue::AsColor() const {
    if (!IsColor()) Fail("a colour such as #FFE080 or #FFE08080");
    return *Color::Parse(text);
}

TextSize TextValue::AsSize() const {
    if (!IsSize()) Fail("a size such as 160x56");
    return *ParseSize(text);
}

std::string TextValue::AsPath() const {
    if (!IsPath()) Fail("a node such as @Panel/Ok");
    return text.substr(1);
}

std::vector<float> TextValue::AsNumbers(size_t least, size_t most) const {
    // When one number is enough it may stand without brackets, so 5 gives {5}.
    if (least <= 1 && IsNumber()) return {AsNumber()};
    // A name before the bracket is refused, so t(1,2) doesn't pass as two numbers.
    if (form != Form::Group || !text.empty() || items.size() < least || items.size() > most) {
        Fail(least == most ? Format("{} numbers in brackets", least)
                           : Format("{} to {} numbers in brackets", least, most));
    }
    std::vector<float> numbers;
    for (const TextValue& item : items)
        numbers.push_back(item.AsNumber());
    return numbers;
}

Vec2 TextValue::AsVec2() const {
    const auto numbers = AsNumbers(2, 2);
    return {numbers[0], numbers[1]};
}

Vec3 TextValue::AsVec3() const {
    const auto numbers = AsNumbers(2, 3);
    return {numbers[0], numbers[1], numbers.size() > 2 ? numbers[2] : 0};
}

Vec2 TextValue::Offset() const {
    // A word without brackets has no offset: t gives (0,0), t(0,-16) gives (0,-16).
    if (form == Form::Word) return {};
    if (form != Form::Group || items.size() != 2) Fail("an offset such as t(0,-16)");
    return {items[0].AsNumber(), items[1].AsNumber()};
}

std::pair<std::string, float> TextValue::AsProduct() const {
    const size_t star = text.find('*');
    // Without a star the factor is 1, and substr below then takes the whole text. The first star
    // divides, so a*6 gives a and 6, while a* and a*b*2 raise an error.
    const auto factor = star == text.npos ? 1 : ParseNumber(std::string_view(text).substr(star + 1));
    if (form != Form::Word || star == 0 || !factor) Fail("a name with a factor, such as ParamAngleX*6");
    return {text.substr(0, star), *factor};
}

std::span<const TextValue> TextValue::AsList() const {
    if (form == Form::List) return items;
    // A single value counts as a list of one. Both spans point into this value and hold only as
    // long as it lives unchanged.
    return {this, 1};
}

size_t TextValue::AsOneOf(std::span<const std::string_view> names) const {
    const auto found = std::find(names.begin(), names.end(), text);
    // The result is the place in names, so their order decides the number. Of equal names the
    // first one wins.
    if (form == Form::Word && found != names.end()) return found - names.begin();
    std::string all;
    for (std::string_view name : names) {
        if (!name.empty()) all += Format(all.empty() ? "{}" : ", {}", name);  // numbers in between may have none
    }
    Fail("one of " + all);
}

void TextValue::Fail(std::string_view expected) const {
    throw TextError(where, Format("expected {}, found {}", expected, ToString()));
}

std::string TextValue::ToString() const {
    if (form == Form::Word) return text;
    // Quotes are put back but escapes are not, so a line break in the text appears as a real one
    // in the message.
    if (form == Form::Text) return '"' + text + '"';
    std::string list;
    for (const TextValue& item : items) {
        if (!list.empty()) list += ',';
        list += item.ToString();
    }
    // A group gets its name back in front of the bracket, as in t(0,-16).
    return form == Form::List ? '[' + list + ']' : text + '(' + list + ')';
}

}  // namespace eng
