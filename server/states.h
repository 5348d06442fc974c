// All that the server keeps: one message of each type for each owner. It notes which of them were handed out, so that
// their changes can be kept or taken back without any feature's help.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <set>

#include "proto/proto_dic.h"
#include "server/save_file.h"

namespace server {

class States {
public:
    // Whether a state has to be saved as it begins, or would begin alike the next time.
    enum class Beginning { Unique, Repeatable };

    explicit States(const std::filesystem::path& file);
    ~States();

    std::set<std::string> Owners() const;
    google::protobuf::Message& Get(const std::string& owner, MessageType type, Beginning beginning,
                                   const std::function<void(google::protobuf::Message&)>& begin);

    void Keep();      // what has changed since the last Keep or TakeBack
    void TakeBack();  // the same
    void Save();      // what was kept

private:
    using Key = std::pair<std::string, MessageType>;
    struct State {
        std::unique_ptr<google::protobuf::Message> message;
        std::optional<std::string> kept;  // none before the first Keep
        bool isHandedOut = false;
    };
    using Place = std::map<Key, State>::iterator;

    SaveFile m_File;
    std::map<Key, State> m_States;
    std::vector<Place> m_HandedOut;
    std::set<Key> m_Unsaved;
};

}  // namespace server
