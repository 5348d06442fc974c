// The game's log: its last lines for the debug panel, the console, and a file on the device when that is switched on.
// For any thread. Values have numbered places: Log::Error("GuildDepotCfg has no row {0}", level)
#pragma once

#include <atomic>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/format.h"

class Log {
public:
    enum class LogEnum { INFO = 1, WARNING, ERROR, EXCEPTION };
    enum class LogPackageType { ClientToServer, ServerToClient };

    struct Line {
        LogEnum level;
        std::string text;
    };

    static inline std::atomic<bool> EnableLog = true;    // for plain info lines
    static inline std::atomic<bool> EnableSave = false;  // for the file

    template <class... A>
    static void Info(std::string_view message, const A&... args) {
        if (EnableLog) WriteInfo(eng::Format(message, args...));
    }
    template <class... A>
    static void RedInfo(std::string_view message, const A&... args) {
        WriteRedInfo(eng::Format(message, args...));
    }
    template <class... A>
    static void Error(std::string_view message, const A&... args) {
        WriteError(eng::Format(message, args...));
    }
    // An error for the debug panel and the file, although nothing is wrong. The console and tests get a warning.
    template <class... A>
    static void HarmlessError(std::string_view message, const A&... args) {
        WriteHarmlessError(eng::Format(message, args...));
    }
    template <class... A>
    static void Exception(std::string_view message, const A&... args) {  // not on the console
        WriteException(eng::Format(message, args...));
    }
    static void ShowPackageInfo(LogPackageType type, std::string_view info, int32_t cmd);

    static std::vector<Line> ListBugs();  // the last hundred, the oldest first
    static void ClearBugs();

    static void CloseLog();  // the next line that is saved begins a new file

private:
    static void WriteInfo(const std::string& text);
    static void WriteRedInfo(const std::string& text);
    static void WriteError(const std::string& text);
    static void WriteHarmlessError(const std::string& text);
    static void WriteException(const std::string& text);
};
