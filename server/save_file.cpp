/*
 * Stores the states' rows in an SQLite database, or in memory without a path. Opening and reading
 * leave the file as it is; the first Write switches it to a write-ahead log and creates the table,
 * and each Write is one transaction. SQLite's errors pass through Check to Fail, which throws.
 */
#include "server/save_file.h"

#include <sqlite3.h>

#include "engine/base/error.h"
#include "engine/base/format.h"

namespace server {

SaveFile::SaveFile(const std::filesystem::path& path) : m_Path(path), m_Database(nullptr, &sqlite3_close) {
    sqlite3* database = nullptr;
    const int result = sqlite3_open(path.empty() ? ":memory:" : std::filesystem::absolute(path).c_str(), &database);
    // SQLite usually gives a handle even when opening fails. It has to be owned before Check,
    // which reads the error message from it and may throw.
    m_Database.reset(database);
    Check(result);
    // Otherwise closing could move a log left from an earlier run into the file, though nothing
    // was written. The first Write allows it again.
    sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
    Run("PRAGMA locking_mode = EXCLUSIVE");  // two servers would overwrite each other
}

std::vector<SaveFile::Row> SaveFile::Read() {
    // A new file has no tables yet, and preparing the select on states would fail.
    if (!Step(Prepare("SELECT 1 FROM sqlite_master"))) return {};
    const Statement select = Prepare("SELECT owner, type, bytes FROM states");
    const auto column = [&](int number) {
        const auto* bytes = static_cast<const char*>(sqlite3_column_blob(select.get(), number));
        // SQLite gives null for a blob of no length, which becomes an empty string.
        return bytes ? std::string(bytes, sqlite3_column_bytes(select.get(), number)) : std::string();
    };
    std::vector<Row> rows;
    while (Step(select))
        rows.push_back({column(0), column(1), column(2)});
    return rows;
}

void SaveFile::Write(const std::vector<Row>& rows) {
    if (!std::exchange(m_Written, true)) {
        sqlite3_db_config(m_Database.get(), SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 0, nullptr);
        // Stands before BEGIN, since the journal mode can't change to WAL within a transaction.
        // The primary key is what lets REPLACE overwrite the row of the same owner and type.
        Run("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
            "CREATE TABLE IF NOT EXISTS states (owner TEXT, type TEXT, bytes BLOB, PRIMARY KEY (owner, type))");
    }
    Run("BEGIN");
    const Statement replace = Prepare("REPLACE INTO states VALUES (?, ?, ?)");
    for (const Row& row : rows) {
        // SQLITE_STATIC means that SQLite doesn't copy the bytes, so the row must stay unchanged
        // until its Step is done.
        Check(sqlite3_bind_text64(replace.get(), 1, row.owner.data(), row.owner.size(), SQLITE_STATIC, SQLITE_UTF8));
        Check(sqlite3_bind_text64(replace.get(), 2, row.type.data(), row.type.size(), SQLITE_STATIC, SQLITE_UTF8));
        Check(sqlite3_bind_blob64(replace.get(), 3, row.bytes.data(), row.bytes.size(), SQLITE_STATIC));
        Step(replace);
        // Without the reset, the next row's values could not be bound.
        sqlite3_reset(replace.get());
    }
    Run("COMMIT");
}

void SaveFile::Fail(const std::string& reason) const {
    throw eng::Error(eng::Format("The saved game {} can't be used: {}", m_Path.string(), reason));
}

SaveFile::Statement SaveFile::Prepare(const char* sql) {
    sqlite3_stmt* statement = nullptr;
    Check(sqlite3_prepare_v2(m_Database.get(), sql, -1, &statement, nullptr));
    return {statement, &sqlite3_finalize};
}

bool SaveFile::Step(const Statement& statement) {
    const int result = sqlite3_step(statement.get());
    if (result != SQLITE_ROW && result != SQLITE_DONE) Check(result);
    return result == SQLITE_ROW;
}

void SaveFile::Run(const char* sql) {
    Check(sqlite3_exec(m_Database.get(), sql, nullptr, nullptr, nullptr));
}

void SaveFile::Check(int result) const {
    if (result != SQLITE_OK) Fail(sqlite3_errmsg(m_Database.get()));
}

}  // namespace server
