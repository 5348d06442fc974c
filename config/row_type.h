// The columns of a row class, found in the text of its declaration: one piece of code serves all classes.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "config/row.h"

namespace Velmark::Core::XProto {

class ProtoStream;

enum class ColumnType : uint8_t { Int, Long, Text, IntList, TextList, Vec2, Vec3 };

struct Column {
    std::string_view name;
    std::string_view refersTo;  // "ItemsCfg.Id"
    std::string_view thingOf;   // "DropType"
    ColumnType type;
    bool isKey;
    int tag;
    std::size_t offset;

    // Calls the action with the column's value in a row, which may be a value that is still to be made.
    template <class Action>
    void With(void* row, Action action) const;
};

class RowType {
public:
    explicit RowType(const Model::RowText& text);

    const std::string_view name;
    const std::size_t size;
    const std::vector<Column>& Columns() const { return m_Columns; }
    const Column* FindColumn(std::string_view column) const;

    void Construct(void* row) const;
    void Destroy(void* row) const;
    void Decode(void* row, ProtoStream& stream) const;
    void Encode(const void* row, ProtoStream& stream) const;

private:
    std::vector<Column> m_Columns;
    std::vector<int> m_ByTag;  // place in m_Columns, or -1
};

// Rows of one class, one behind the other.
class RowBlock {
public:
    explicit RowBlock(const RowType& type) : m_Type(&type) {}
    RowBlock(const RowType& type, int count);
    RowBlock(RowBlock&& other) noexcept { *this = std::move(other); }
    RowBlock& operator=(RowBlock&& other) noexcept;
    ~RowBlock();

    int Count() const { return m_Count; }
    void* At(int position) const { return m_Rows.get() + position * m_Type->size; }

private:
    const RowType* m_Type = nullptr;
    std::unique_ptr<std::byte[]> m_Rows;
    int m_Count = 0;
};

template <class Action>
void Column::With(void* row, Action action) const {
    void* value = static_cast<std::byte*>(row) + offset;
    switch (type) {
        case ColumnType::Int:
            return action(*static_cast<int*>(value));
        case ColumnType::Long:
            return action(*static_cast<int64_t*>(value));
        case ColumnType::Text:
            return action(*static_cast<std::string*>(value));
        case ColumnType::IntList:
            return action(*static_cast<Model::IntList*>(value));
        case ColumnType::TextList:
            return action(*static_cast<Model::TextList*>(value));
        case ColumnType::Vec2:
            return action(*static_cast<std::optional<Model::Vec2>*>(value));
        case ColumnType::Vec3:
            return action(*static_cast<std::optional<Model::Vec3>*>(value));
    }
}

}  // namespace Velmark::Core::XProto
