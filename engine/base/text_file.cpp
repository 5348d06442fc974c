/*
 * Turns the text of a file into a tree of TextLine and offers checks that formats use on the
 * result. Split drops comments and measures indentation, then Block and Tree call each other to
 * nest lines, write out repetitions and pass each finished line to TextScanner. Up to that point
 * the lines are views into the caller's text; the tree that comes out owns its strings.
 */
#include "engine/base/text_file.h"

#include <algorithm>
#include <charconv>

#include "engine/base/format.h"
#include "engine/base/text_scanner.h"
#include "engine/base/utf8.h"

namespace eng {

namespace {

struct SourceLine {
    std::string_view text;  // without indentation and comment
    size_t level = 0;
    TextPlace where;
};

// {1-5} in the name of a line.
struct Repeat {
    std::string_view source;
    int first = 0, last = -1;
};

std::string_view WithoutComment(std::string_view line) {
    bool quoted = false;
    for (size_t at = 0; at < line.size(); ++at) {
        if (line[at] == '"') quoted = !quoted;
        // The character after a backslash is skipped, so \" doesn't end the quoted text. After a
        // backslash at the very end, at equals the size, which substr still accepts.
        if (line[at] == '\\') ++at;
        if (!quoted && line.substr(at).starts_with("//")) return line.substr(0, at);
    }
    return line;
}

std::vector<SourceLine> Split(std::string_view file, std::string_view text, int firstLine) {
    // Begins one line early because the loop counts up before it reads. All places share one copy
    // of the file name.
    TextPlace where{std::make_shared<const std::string>(file), firstLine - 1};
    std::vector<SourceLine> lines;
    constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
    if (text.starts_with(kByteOrderMark)) text.remove_prefix(kByteOrderMark.size());
    while (!text.empty()) {
        ++where.line;
        const std::string_view whole = text.substr(0, text.find('\n'));
        // The last line may have no line break to remove, hence the min.
        text.remove_prefix(std::min(text.size(), whole.size() + 1));
        if (!IsUtf8(whole)) throw TextError(where, "the file is not UTF-8");
        // Tested before the comment is cut off, so a tab is refused in comments and quoted texts
        // too.
        if (whole.find('\t') != whole.npos) throw TextError(where, "expected blanks, found a tab");
        const std::string_view line = WithoutComment(whole);
        const size_t begin = line.find_first_not_of(" \r");
        // Blank lines and pure comments leave no entry, so they don't affect how deep the next
        // line may go.
        if (begin == line.npos) continue;
        // A line may go one level deeper than the one before, and the first must be at level 0.
        // After a line with 2 blanks, 0, 2 or 4 are accepted, while 3 or 6 raise an error.
        const size_t deepest = lines.empty() ? 0 : lines.back().level + 1;
        if (begin % 2 != 0 || begin / 2 > deepest) {
            throw TextError(where,
                            Format("expected two blanks per level and at most {}, found {}", deepest * 2, begin));
        }
        lines.push_back({line.substr(begin, line.find_last_not_of(" \r") + 1 - begin), begin / 2, where});
    }
    return lines;
}

std::optional<Repeat> FindRepeat(const SourceLine& line) {
    // Braces count only before the first of these signs, so those in file="{a}" are plain text.
    // The search starts at 1 to let a quoted first word have a repetition as well.
    const std::string_view name = line.text.substr(0, line.text.find_first_of("\"=([:", 1));
    const size_t open = name.find('{');
    if (open == name.npos) return {};
    Repeat repeat{name.substr(open, name.find('}', open) + 1 - open)};
    const char* end = name.data() + name.size();
    const char* dash = std::from_chars(name.data() + open + 1, end, repeat.first).ptr;
    const char* close = dash == end ? end : std::from_chars(dash + 1, end, repeat.last).ptr;
    // The test against end comes first, since neither pointer may be read there. A number that
    // from_chars can't read keeps its default, so {2-} has last at -1 and fails as smaller than
    // first.
    if (close == end || *dash != '-' || *close != '}' || repeat.last < repeat.first) {
        throw TextError(line.where, Format("expected numbers such as {1-5}, found {}", name.substr(open)));
    }
    return repeat;
}

std::string Replace(std::string text, std::string_view what, std::string_view by) {
    // Goes on behind the inserted text, so that it isn't searched again. An empty what would be
    // found forever.
    for (size_t at = 0; (at = text.find(what, at)) != text.npos; at += by.size())
        text.replace(at, what.size(), by);
    return text;
}

std::vector<TextLine> Block(std::span<const SourceLine> source, const std::string& number);

// A line with all below it; the number is that of the innermost repetition, or empty.
TextLine Tree(std::span<const SourceLine> source, std::string text, const std::string& number) {
    // Outside a repetition $ stays as written. Inside nested ones a line sees the inner number,
    // not the outer one.
    if (!number.empty()) text = Replace(std::move(text), "$", number);
    TextLine line = TextScanner(text, source.front().where).Line();
    line.lines = Block(source.subspan(1), number);
    return line;
}

std::vector<TextLine> Block(std::span<const SourceLine> source, const std::string& number) {
    std::vector<TextLine> lines;
    while (!source.empty()) {
        const SourceLine& first = source.front();
        // The tree ends before the next line that is not deeper: with levels 0 1 2 1 0 the first
        // tree has four lines.
        const auto next =
            std::find_if(source.begin() + 1, source.end(), [&](auto& line) { return line.level <= first.level; });
        const auto tree = source.first(next - source.begin());
        const std::string text(first.text);
        // Braces are read before $ is replaced, so bell{1-$} raises an error even inside a
        // repetition.
        if (const auto repeat = FindRepeat(first)) {
            for (int i = repeat->first; i <= repeat->last; ++i) {
                const std::string own = std::to_string(i);
                lines.push_back(Tree(tree, Replace(text, repeat->source, own), own));
            }
        } else {
            lines.push_back(Tree(tree, text, number));
        }
        source = source.subspan(tree.size());
    }
    return lines;
}

}  // namespace

std::vector<TextLine> ParseText(std::string_view file, std::string_view text, int firstLine) {
    return Block(Split(file, text, firstLine), {});
}

void TextPart::Fail(std::string_view expected) const {
    // Puts the part together again as it was written, such as 0.4:1 or loop=3. The time is asked
    // first because a frame has a key as well.
    const std::string_view sign = time ? ":" : IsClass() ? " " : key.empty() ? "" : "=";
    throw TextError(value.where, Format("expected {}, found {}{}{}", expected, key, sign, value.ToString()));
}

bool TextLine::HasName() const {
    if (parts.empty() || !parts[0].key.empty()) return false;
    const TextValue& value = parts[0].value;
    // A node path or a colour is a value and not a name, but a number passes as one.
    return value.form == TextValue::Form::Word && !value.IsPath() && !value.text.starts_with('#');
}

const std::string& TextLine::Name() const {
    if (!HasName()) Fail(Format("expected a name after {}", word));
    return parts[0].value.text;
}

std::span<const TextPart> TextLine::PartsAfterName() const {
    return std::span(parts).subspan(HasName() ? 1 : 0);
}

const TextValue& TextLine::At(size_t index, std::string_view expected) const {
    if (index >= parts.size()) Fail(Format("expected {}, found the end of the line", expected));
    if (!parts[index].key.empty()) parts[index].Fail(expected);
    return parts[index].value;
}

void TextLine::EndAfter(size_t count) const {
    if (parts.size() > count) parts[count].Fail("the end of the line");
    RefuseLines();
}

void TextLine::RefuseLines() const {
    // The error points at the first line below, not at this one.
    if (!lines.empty()) lines[0].Fail(Format("expected no lines below {}", word));
}

}  // namespace eng
