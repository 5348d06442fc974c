// The one grammar of the engine's text files: templates, pictures, clips, figures and sounds.
//
//   bank theatre
//     theme  24 loop tone=[262,330,392]   // a comment
//     bell{1-3}  file="bell $.ogg"
//
// Two blanks indent a line below another one. A line is a word and its parts, which are plain values, key=value,
// frames (0.4:1) and classes (": Image", "+ Button"). {1-3} in a name repeats the line with all below it, and $ is the
// number there. Texts in quotes know \n, \" and \\. The reader knows no word of any format, so a format reads as:
//
//   for (const TextLine& bank : ParseText(path, text)) {
//       if (bank.word != "bank") bank.Fail("expected bank");
//       banks.push_back({bank.Name()});
//       for (const TextLine& line : bank.lines) {
//           Sound sound{line.word};
//           for (const TextPart& part : line.parts) {
//               if (part.key == "file") sound.file = part.value.AsText();
//               else if (part.Is("loop")) sound.loop = true;
//               else if (part.IsNumber()) sound.seconds = part.value.AsNumber();
//               else part.Fail("a length, loop or file=");
//           }
//       }
//   }
#pragma once

#include "engine/base/text_value.h"

namespace eng {

struct TextPart {
    std::string key;            // empty for a plain value; ":" or "+" before a class; the time of a frame as written
    std::optional<float> time;  // of a frame
    TextValue value;

    // Plain values only.
    bool Is(std::string_view word) const { return key.empty() && value.Is(word); }
    bool IsNumber() const { return key.empty() && value.IsNumber(); }
    bool IsSize() const { return key.empty() && value.IsSize(); }
    bool IsColor() const { return key.empty() && value.IsColor(); }
    bool IsText() const { return key.empty() && value.form == TextValue::Form::Text; }
    bool IsClass() const { return key == ":" || key == "+"; }

    // Raises "expected ..., found ...".
    [[noreturn]] void Fail(std::string_view expected) const;
};

struct TextLine {
    std::string word;  // the first one: what the line is, or in some formats already its name
    std::vector<TextPart> parts;
    std::vector<TextLine> lines;  // those below it
    TextPlace where;

    // For lines whose name follows the word. It may be missing before a key, a class or a quoted text.
    bool HasName() const;
    const std::string& Name() const;                   // raises an error when it is missing
    std::span<const TextPart> PartsAfterName() const;  // all parts when there is no name

    // For lines whose parts have fixed places: the plain value there, or "expected ...".
    const TextValue& At(size_t index, std::string_view expected) const;
    void EndAfter(size_t count) const;  // refuses further parts and lines below
    void RefuseLines() const;           // refuses lines below

    [[noreturn]] void Fail(const std::string& message) const { throw TextError(where, message); }
};

// The name of the file, and the line where the text begins in it, are for messages. Raises TextError.
std::vector<TextLine> ParseText(std::string_view file, std::string_view text, int firstLine = 1);

}  // namespace eng
