#include "config/config_list.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

#include "config/proto_stream.h"

namespace Velmark::Core::XProto {

ConfigTable::ConfigTable(const Model::RowText& row, std::vector<ConfigTable*>* tables) : m_Type(row), m_Rows(m_Type) {
    if (tables) tables->push_back(this);
}

ConfigTable::~ConfigTable() = default;

Model::ConfigBase* ConfigTable::RowWithId(int id) const {
    const auto found = std::lower_bound(m_ById.begin(), m_ById.end(), id,
                                        [this](int position, int wanted) { return RowAt(position)->Id < wanted; });
    return found != m_ById.end() && RowAt(*found)->Id == id ? RowAt(*found) : nullptr;
}

void ConfigTable::Take(RowBlock rows) {
    m_Rows = std::move(rows);
    m_ById.resize(Count());
    std::iota(m_ById.begin(), m_ById.end(), 0);
    std::stable_sort(m_ById.begin(), m_ById.end(), [this](int a, int b) { return RowAt(a)->Id < RowAt(b)->Id; });
}

void ConfigTable::Load(std::string_view bytes) {
    Take(RowBlock(m_Type));
    try {
        ProtoStream stream(bytes);
        int count = stream.ReadCount();
        // A text that a server sends in place of the table can begin like this too.
        if (count < 0 && stream.Available() > 0) throw std::out_of_range("capacity");
        count = std::max(count, 0);
        stream.TakeRoom(count, m_Type.size);
        RowBlock rows(m_Type, count);
        for (int i = 0; i < count; i++)
            m_Type.Decode(rows.At(i), stream);
        Take(std::move(rows));
    } catch (const std::out_of_range& error) {
        throw std::runtime_error(std::string(m_Type.name) + ".dat is damaged: " + error.what());
    }
}

std::string ConfigTable::Save() const {
    ProtoStream stream;
    stream.WriteInt(Count());
    for (int i = 0; i < Count(); i++)
        m_Type.Encode(RowAt(i), stream);
    return stream.ToArray();
}

}  // namespace Velmark::Core::XProto
