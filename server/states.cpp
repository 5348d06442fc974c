#include "server/states.h"

#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/io/zero_copy_stream_impl_lite.h>

#include "server/answers.h"

namespace server {
namespace {

// Equal messages give equal bytes, also when they hold maps.
std::string BytesOf(const google::protobuf::Message& message) {
    std::string bytes;
    {
        google::protobuf::io::StringOutputStream stream(&bytes);
        google::protobuf::io::CodedOutputStream coded(&stream);
        coded.SetSerializationDeterministic(true);
        message.SerializeToCodedStream(&coded);
    }
    return bytes;
}

}  // namespace

States::States(const std::filesystem::path& file) : m_File(file) {
    for (const SaveFile::Row& row : m_File.Read()) {
        auto message = NewMessage(row.type);
        if (!message) continue;  // of another version; it stays in the file
        if (!message->ParseFromString(row.bytes)) m_File.Fail(row.type + " of " + row.owner + " is damaged");
        const Key key{row.owner, message->GetDescriptor()};
        m_States[key] = {std::move(message), row.bytes};
    }
}

States::~States() = default;

std::set<std::string> States::Owners() const {
    std::set<std::string> owners;
    for (const auto& [key, state] : m_States)
        owners.insert(key.first);
    return owners;
}

google::protobuf::Message& States::Get(const std::string& owner, MessageType type, Beginning beginning,
                                       const std::function<void(google::protobuf::Message&)>& begin) {
    const auto [place, isNew] = m_States.try_emplace({owner, type});
    State& state = place->second;
    if (!std::exchange(state.isHandedOut, true)) m_HandedOut.push_back(place);
    if (isNew) {
        state.message = NewMessage(type->full_name());
        begin(*state.message);
        if (beginning == Beginning::Repeatable) state.kept = BytesOf(*state.message);
    }
    return *state.message;
}

void States::Keep() {
    for (const Place place : std::exchange(m_HandedOut, {})) {
        State& state = place->second;
        state.isHandedOut = false;
        std::string bytes = BytesOf(*state.message);
        if (state.kept == bytes) continue;
        state.kept = std::move(bytes);
        m_Unsaved.insert(place->first);
    }
}

void States::TakeBack() {
    for (const Place place : std::exchange(m_HandedOut, {})) {
        State& state = place->second;
        state.isHandedOut = false;
        if (!state.kept) {
            m_States.erase(place);
        } else if (state.kept != BytesOf(*state.message)) {
            state.message->ParseFromString(*state.kept);
        }
    }
}

void States::Save() {
    if (m_Unsaved.empty()) return;
    std::vector<SaveFile::Row> rows;
    for (const Key& key : m_Unsaved)
        rows.push_back({key.first, key.second->full_name(), *m_States.at(key).kept});
    m_File.Write(rows);
    m_Unsaved.clear();
}

}  // namespace server
