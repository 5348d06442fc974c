// The SQLite file in which the server keeps all states, a row for each owner and type of message.
#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <vector>

struct sqlite3;
struct sqlite3_stmt;

namespace server {

class SaveFile {
public:
    struct Row {
        std::string owner;
        std::string type;
        std::string bytes;
    };

    // Without a path it lies in memory. Errors name the file, and nothing in it changes before the first Write.
    explicit SaveFile(const std::filesystem::path& path);

    std::vector<Row> Read();
    void Write(const std::vector<Row>& rows);  // all or none
    [[noreturn]] void Fail(const std::string& reason) const;

private:
    using Statement = std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)>;

    Statement Prepare(const char* sql);
    bool Step(const Statement& statement);  // whether it brought a row
    void Run(const char* sql);
    void Check(int result) const;

    const std::filesystem::path m_Path;
    std::unique_ptr<sqlite3, int (*)(sqlite3*)> m_Database;
    bool m_Written = false;
};

}  // namespace server
