/*
 * Parses the declaration text of a row class into columns with types, tags and offsets, so that
 * rows can be handled through untyped pointers. The RowType constructor does this once; the other
 * row methods walk the result and reach values through Column::With. A row must be constructed
 * before Decode, which leaves columns absent from the stream untouched. RowBlock owns the memory
 * and constructs its rows up front.
 */
#include "config/row_type.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "config/proto_stream.h"

namespace Velmark::Core::XProto {

namespace {

struct TypeName {
    std::string_view name;
    ColumnType type;
    std::size_t size;
    std::size_t alignment;
};

template <class T>
constexpr TypeName Describe(std::string_view name, ColumnType type) {
    return {name, type, sizeof(T), alignof(T)};
}

// Names must match the declarations letter for letter and hold no space, because the parser ends a
// type at the first one.
constexpr TypeName kTypes[] = {
    Describe<int>("int", ColumnType::Int),
    Describe<Model::Key>("Key", ColumnType::Int),
    Describe<int64_t>("int64_t", ColumnType::Long),
    Describe<std::string>("std::string", ColumnType::Text),
    Describe<Model::IntList>("IntList", ColumnType::IntList),
    Describe<Model::TextList>("TextList", ColumnType::TextList),
    Describe<std::optional<Model::Vec2>>("std::optional<Vec2>", ColumnType::Vec2),
    Describe<std::optional<Model::Vec3>>("std::optional<Vec3>", ColumnType::Vec3),
};

const TypeName& FindType(std::string_view name) {
    for (const TypeName& type : kTypes) {
        if (type.name == name) return type;
    }
    throw std::logic_error("no column can be a " + std::string(name));
}

std::size_t Align(std::size_t offset, std::size_t alignment) {
    // Rounds up to a multiple: 12 at alignment 8 gives 19 / 8 * 8 = 16, and 16 stays 16.
    return (offset + alignment - 1) / alignment * alignment;
}

// Takes the text up to one of the characters, and that character too.
std::string_view Take(std::string_view& text, std::string_view ends) {
    const std::size_t end = std::min(text.find_first_of(ends), text.size());
    const auto taken = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return taken;
}

// What stands in the brackets of REFERS_TO(...) and the like, or nothing.
std::string_view Remark(std::string_view text, std::string_view macro) {
    const std::size_t start = text.find(macro);
    if (start == text.npos) return {};
    // The 1 skips the opening bracket.
    text.remove_prefix(start + macro.size() + 1);
    return Take(text, ")");
}

}  // namespace

// The text reads "{ Key Level; int Cost; std::string Desc; }".
RowType::RowType(const Model::RowText& text) : name(text.name), size(text.size) {
    std::string_view rest = text.columns;
    Take(rest, "{");
    // Columns start behind the inherited Id. With a 4-byte int, Level in the example lies at 4 and
    // Cost at 8; Desc moves from 12 to 16 if strings align to 8.
    std::size_t end = sizeof(Model::ConfigBase);
    std::size_t alignment = alignof(Model::ConfigBase);
    int tag = 2;
    while (rest.find(';') != rest.npos) {
        std::string_view line = Take(rest, ";");
        line.remove_prefix(line.find_first_not_of(' '));
        const std::string_view typeName = Take(line, " ");
        const TypeName& type = FindType(typeName);
        const std::string_view column = Take(line, " ");
        const bool isKey = typeName == "Key";
        if (isKey) tag = 1;
        if (const auto given = Remark(line, "AT_TAG"); !given.empty()) tag = std::stoi(std::string(given));
        const std::size_t offset = Align(end, type.alignment);
        // Tags that AT_TAG jumps over stay -1. Tags must rise from column to column, since resize
        // also shrinks and would drop higher ones.
        m_ByTag.resize(tag + 1, -1);
        m_ByTag[tag++] = static_cast<int>(m_Columns.size());
        m_Columns.push_back(
            {column, Remark(line, "REFERS_TO"), Remark(line, "THING_OF"), type.type, isKey, tag - 1, offset});
        end = offset + type.size;
        alignment = std::max(alignment, type.alignment);
    }
    // The end is padded as the compiler pads a struct, so the sum must equal sizeof.
    if (Align(end, alignment) != size) throw std::logic_error("the columns do not fill a " + std::string(name));
}

const Column* RowType::FindColumn(std::string_view column) const {
    for (const Column& candidate : m_Columns) {
        if (candidate.name == column) return &candidate;
    }
    return nullptr;
}

// Expects raw memory. Construction without arguments gives numbers 0 and leaves optionals empty,
// the state an omitted column keeps.
void RowType::Construct(void* row) const {
    std::construct_at(static_cast<Model::ConfigBase*>(row));
    for (const Column& column : m_Columns) {
        column.With(row, [](auto& value) { std::construct_at(&value); });
    }
}

void RowType::Destroy(void* row) const {
    for (const Column& column : m_Columns) {
        column.With(row, [](auto& value) { std::destroy_at(&value); });
    }
}

void RowType::Decode(void* row, ProtoStream& stream) const {
    static_cast<Model::ConfigBase*>(row)->Id = stream.ReadInt();
    for (int fields = stream.ReadFixedShort(); fields > 0; fields--) {
        const int key = stream.ReadInt();
        // Key 26 is tag 3 with type 2, a String. An unknown tag is skipped by its type, so that
        // the next key is found.
        const int tag = key >> ProtoDefine::TAG_TYPE_BITS;
        const int column = tag > 0 && tag < static_cast<int>(m_ByTag.size()) ? m_ByTag[tag] : -1;
        if (column < 0) {
            stream.ReadUnknow(key);
        } else {
            m_Columns[column].With(row, [&](auto& value) { stream.Read(value); });
        }
    }
}

void RowType::Encode(const void* row, ProtoStream& stream) const {
    stream.WriteInt(static_cast<const Model::ConfigBase*>(row)->Id);
    const std::size_t start = stream.Position;
    // Reserves the place of the column count, known only once Write has left out the empty
    // columns.
    stream.WriteFixedShort(0);
    int fields = 0;
    for (const Column& column : m_Columns) {
        column.With(const_cast<void*>(row), [&](const auto& value) { fields += stream.Write(column.tag, value); });
    }
    stream.WriteFixedShort(fields, start);
}

RowBlock::RowBlock(const RowType& type, int count)
    : m_Type(&type), m_Rows(std::make_unique_for_overwrite<std::byte[]>(type.size * count)) {
    for (; m_Count < count; m_Count++)
        m_Type->Construct(At(m_Count));
}

// The swap leaves the former rows to the other block's destructor, with the type it needs to
// destroy them.
RowBlock& RowBlock::operator=(RowBlock&& other) noexcept {
    std::swap(m_Type, other.m_Type);
    std::swap(m_Rows, other.m_Rows);
    std::swap(m_Count, other.m_Count);
    return *this;
}

// The byte array cannot destroy the strings and lists inside it, so this happens before its memory
// goes.
RowBlock::~RowBlock() {
    for (int i = 0; i < m_Count; i++)
        m_Type->Destroy(At(i));
}

}  // namespace Velmark::Core::XProto
