/*
 * Reads tab-separated text into a ConfigTable: a header that names the columns, then one row a
 * line. AppendTextTable cuts the text with Lines, matches the header in FindColumns and has
 * ReadRow pass each filled cell to the Parse overload for its field's type. Bad input throws
 * std::invalid_argument, which AppendTextTable turns into a runtime_error with the line's number.
 * ReadTextTable empties the table first, then appends.
 */
#include "config/text_table.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>

#include "config/config_list.h"
#include "config/proto_stream.h"

namespace Velmark::Core::XProto {

namespace {

// Gives at least one part, since empty text yields one empty part; callers rely on this when they
// read lines[0] and cells[0] without a check.
std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    for (;;) {
        const std::size_t end = text.find(separator);
        parts.push_back(text.substr(0, end));
        if (end == text.npos) return parts;
        text.remove_prefix(end + 1);
    }
}

// Spreadsheets put a mark before the text, and some end lines with two characters.
std::vector<std::string_view> Lines(std::string_view text) {
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    while (text.ends_with('\n'))
        text.remove_suffix(1);
    auto lines = Split(text, '\n');
    for (std::string_view& line : lines) {
        if (line.ends_with('\r')) line.remove_suffix(1);
    }
    return lines;
}

template <class Number>
void Parse(std::string_view text, Number& value) requires std::is_integral_v<Number> {
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, value);
    // "12a" stops early and fails, as do empty text and numbers out of the type's range.
    if (error != std::errc{} || stop != end) throw std::invalid_argument("\"" + std::string(text) + "\" is no number");
}

void Parse(std::string_view text, std::string& value) {
    value = text;
    // A real line break would end the row, so a cell writes it as a backslash and an n. The search
    // goes on after the break just put in.
    for (std::size_t at = 0; (at = value.find("\\n", at)) != value.npos; at++)
        value.replace(at, 2, "\n");
}

template <class T>
void Parse(std::string_view text, Model::ColumnList<T>& list) {
    for (std::string_view element : Split(text, ';'))
        Parse(element, list.emplace_back());
}

void ParseNumbers(std::string_view text, std::initializer_list<int*> numbers) {
    const auto parts = Split(text, ';');
    if (parts.size() != numbers.size()) throw std::invalid_argument("a place needs all its numbers");
    for (std::size_t i = 0; i < parts.size(); i++)
        Parse(parts[i], *numbers.begin()[i]);
}

void Parse(std::string_view text, std::optional<Model::Vec2>& value) {
    value = Model::Vec2{};
    ParseNumbers(text, {&value->X, &value->Y});
}

void Parse(std::string_view text, std::optional<Model::Vec3>& value) {
    value = Model::Vec3{};
    ParseNumbers(text, {&value->A, &value->B, &value->C});
}

std::vector<const Column*> FindColumns(std::string_view line, const RowType& type) {
    std::vector<const Column*> columns;
    for (std::string_view name : Split(line, '\t')) {
        columns.push_back(type.FindColumn(name));
        // The first column must be Id. Its pointer is not checked for null, because ReadRow
        // handles that cell apart and uses the pointers from 1 on.
        if (columns.size() == 1 ? name != "Id" : !columns.back()) {
            throw std::invalid_argument("\"" + std::string(name) + "\" is no column that can stand here");
        }
    }
    return columns;
}

void ReadRow(std::string_view line, const RowType& type, const std::vector<const Column*>& columns, void* row) {
    const auto cells = Split(line, '\t');
    if (cells.size() > columns.size()) throw std::invalid_argument("more cells than columns");
    int& id = static_cast<Model::ConfigBase*>(row)->Id;
    Parse(cells[0], id);
    for (const Column& column : type.Columns()) {
        // Key columns take the same number as Id, so the header need not name them.
        if (column.isKey) column.With(row, [&](auto& value) { Parse(cells[0], value); });
    }
    for (std::size_t i = 1; i < cells.size(); i++) {
        // An empty cell, or one left off at the end, leaves its field as the new row had it.
        if (!cells[i].empty()) columns[i]->With(row, [&](auto& value) { Parse(cells[i], value); });
    }
}

}  // namespace

void ReadTextTable(std::string_view text, ConfigTable& table) {
    table.Take(RowBlock(table.Type()));
    AppendTextTable(text, table);
}

void AppendTextTable(std::string_view text, ConfigTable& table) {
    const auto lines = Lines(text);
    std::size_t line = 0;
    try {
        const auto columns = FindColumns(lines[0], table.Type());
        const std::string saved = table.Save();
        ProtoStream earlier(saved);
        const int first = earlier.ReadCount();
        // The header is no row, hence the 1 taken off: 3 earlier rows and 5 lines make 7, and the
        // first new row gets index 3.
        RowBlock rows(table.Type(), first + static_cast<int>(lines.size()) - 1);
        for (int i = 0; i < first; i++)
            table.Type().Decode(rows.At(i), earlier);
        for (line = 1; line < lines.size(); line++) {
            ReadRow(lines[line], table.Type(), columns, rows.At(first + static_cast<int>(line) - 1));
        }
        // Handed over only after the last line is read, so a bad line leaves the earlier rows in
        // place.
        table.Take(std::move(rows));
    } catch (const std::invalid_argument& error) {
        throw std::runtime_error("line " + std::to_string(line + 1) + ": " + error.what());
    }
}

}  // namespace Velmark::Core::XProto
