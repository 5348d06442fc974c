// The sample data: messages in text form, in which "@now-3600" stands for the time an hour ago. A file in an account's
// own folder (32/NTF_PROP_LIST.txt) takes the place of the one for all (NTF_PROP_LIST.txt).
#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace google::protobuf {
class Message;
}

namespace server {

class Samples {
public:
    // Without a folder it is "../server/data", seen from the program's folder.
    Samples(const std::filesystem::path& folder, const uint64_t& now);

    bool Load(google::protobuf::Message& message, const std::string& account = "") const;  // false without a file
    // Of "social/chatter.txt", or of all files in the folder "pushes". Empty lines and comments are left out.
    std::vector<std::string> Lines(const std::string& name, const std::string& account = "") const;

private:
    std::vector<std::filesystem::path> Folders(const std::string& account) const;  // the account's own first
    std::string Read(const std::filesystem::path& file) const;

    std::filesystem::path m_Folder;
    const uint64_t& m_Now;
};

}  // namespace server
