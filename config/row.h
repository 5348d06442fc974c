// What the row classes of the config tables are made of. The headers in config/rows hold nothing but columns: tables
// are read, written and checked with a list of the columns that the program makes from the same text (row_type.h).
#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Velmark::Core::Model {

// Make a row with {}: its numbers have no value otherwise.
struct ConfigBase {
    int Id;
};

struct Vec2 {
    int X, Y;
};

struct Vec3 {
    int A, B, C;
};

struct KeyValue {
    int Key, Value;
};

template <class T>
struct ColumnList : std::vector<T> {
    using std::vector<T>::vector;

    // Tables leave lists out or cut them short, so code that wants a certain element asks for it here.
    T Get(std::size_t index) const { return index < this->size() ? (*this)[index] : T{}; }
};

using IntList = ColumnList<int>;
using TextList = ColumnList<std::string>;

// A column that repeats the row's Id under a name of its own.
using Key = int;

struct RowText {
    const char* name;
    const char* columns;
    std::size_t size;
};

}  // namespace Velmark::Core::Model

// Columns are numbered by their order, from 1 when the first one is a Key and from 2 otherwise.
#define CONFIG_ROW(name, ...)                       \
    struct name : ConfigBase __VA_ARGS__;           \
    constexpr RowText TextOfRow(const name*) {      \
        return {#name, #__VA_ARGS__, sizeof(name)}; \
    }

// Remarks for the checker of the game's data, which stand behind a column's name.
#define REFERS_TO(column)  // every number above 0 must occur in this column
#define THING_OF(column)   // a thing of the kind that this column of the same row names
#define AT_TAG(tag)        // the column's number, where the order does not give it
