// A value in one of the engine's text files, and where it stands. The accessors say what was expected when a value is
// something else: "ui/shop.ui:12: expected a number, found abc".
#pragma once

#include <climits>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/error.h"
#include "engine/base/math.h"

namespace eng {

struct TextPlace {
    std::shared_ptr<const std::string> file;
    int line = 0;

    std::string ToString() const;  // "ui/shop.ui:12"
};

class TextError : public Error {
public:
    TextError(const TextPlace& where, const std::string& message);
};

// 160x56; a side written as "_" is none.
struct TextSize {
    std::optional<float> width, height;
};

struct TextValue {
    enum class Form {
        Word,   // 24, 160x56, #FFFFFF, quadOut, icons/Btn, @Panel/Ok
        Text,   // "出售"
        Group,  // (0,60), t(0,-16), @Clips.Play("open")
        List    // [262,330,392]
    };

    Form form = Form::Word;
    std::string text;              // the word, the quoted text, or the name before a group
    std::vector<TextValue> items;  // of a group or list
    TextPlace where;

    bool Is(std::string_view word) const { return form == Form::Word && text == word; }
    bool IsNumber() const;
    bool IsSize() const;
    bool IsColor() const;
    bool IsPath() const { return form == Form::Word && text.starts_with('@'); }

    float AsNumber() const;
    long long AsInteger(long long least = INT_MIN, long long most = INT_MAX) const;
    bool AsBool() const;                // on, off
    const std::string& AsText() const;  // a text or a word
    Color AsColor() const;
    TextSize AsSize() const;
    std::string AsPath() const;  // without the @

    std::vector<float> AsNumbers(size_t least, size_t most) const;  // (1,2,3); a single number needs no brackets
    Vec2 AsVec2() const;
    Vec3 AsVec3() const;                              // z may be left out
    Vec2 Offset() const;                              // the (0,-16) of t(0,-16), zero when there is none
    std::pair<std::string, float> AsProduct() const;  // ParamAngleX*6, a name alone counts once

    std::span<const TextValue> AsList() const;                      // a single value is a list of one
    size_t AsOneOf(std::span<const std::string_view> names) const;  // its place among the names

    // Raises "expected ..., found ...".
    [[noreturn]] void Fail(std::string_view expected) const;

    std::string ToString() const;  // as it stands in the file
};

}  // namespace eng
