// A loaded config table: its rows in the order of the file, which never change afterwards.
#pragma once

#include <span>

#include "config/row_type.h"

namespace Velmark::Core::XProto {

// What all tables have in common, whatever their rows.
class ConfigTable {
public:
    explicit ConfigTable(const Model::RowText& row, std::vector<ConfigTable*>* tables = nullptr);
    ConfigTable(const ConfigTable&) = delete;
    ~ConfigTable();

    const RowType& Type() const { return m_Type; }
    int Count() const { return m_Rows.Count(); }
    Model::ConfigBase* RowAt(int position) const { return static_cast<Model::ConfigBase*>(m_Rows.At(position)); }
    Model::ConfigBase* RowWithId(int id) const;  // the first one, or none

    // Damaged bytes leave the table empty and raise an error that names it.
    void Load(std::string_view bytes);
    std::string Save() const;
    void Take(RowBlock rows);

private:
    RowType m_Type;
    RowBlock m_Rows;
    std::vector<int> m_ById;  // positions of the rows, sorted by Id
};

template <class Row>
class ConfigList : public ConfigTable {
public:
    // A table of a service joins the list of its tables.
    explicit ConfigList(std::vector<ConfigTable*>* tables = nullptr)
        : ConfigTable(TextOfRow(static_cast<const Row*>(nullptr)), tables) {}

    const Row* begin() const { return static_cast<const Row*>(RowAt(0)); }
    const Row* end() const { return begin() + Count(); }

    // Each of these answers nothing when there is no such row.
    const Row* GetOne(int id) const { return static_cast<const Row*>(RowWithId(id)); }
    const Row* GetAt(int position) const { return position >= 0 && position < Count() ? begin() + position : nullptr; }
    const Row* GetLast() const { return GetAt(Count() - 1); }

    template <class Test>
    const Row* Find(Test test) const {
        for (const Row& row : *this) {
            if (test(row)) return &row;
        }
        return nullptr;
    }

    template <class Test>
    std::vector<const Row*> FindAll(Test test) const {
        std::vector<const Row*> found;
        for (const Row& row : *this) {
            if (test(row)) found.push_back(&row);
        }
        return found;
    }

    // In the order of the table, whatever the order of the ids.
    std::vector<const Row*> GetList(std::span<const int> ids) const {
        return FindAll([&](const Row& row) {
            for (int id : ids) {
                if (id == row.Id) return true;
            }
            return false;
        });
    }
};

}  // namespace Velmark::Core::XProto
