// Log lines. May be called from any thread; sinks decide where the lines go.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/base/format.h"

namespace eng {

enum class LogLevel { Info, Warning, Error };

void Log(LogLevel level, std::string_view text);

template <class... A>
void LogInfo(std::string_view pattern, const A&... values) {
    Log(LogLevel::Info, Format(pattern, values...));
}
template <class... A>
void LogWarning(std::string_view pattern, const A&... values) {
    Log(LogLevel::Warning, Format(pattern, values...));
}
template <class... A>
void LogError(std::string_view pattern, const A&... values) {
    Log(LogLevel::Error, Format(pattern, values...));
}

// For everything that could repeat each frame: logs the first time that the key comes up in a run.
void LogOnce(LogLevel level, std::string_view key, std::string_view text);
void ForgetLoggedOnce();

// Receives every line. It is called by the thread that logs, one line at a time.
class LogSink {
public:
    virtual ~LogSink() = default;
    virtual void Write(LogLevel level, std::string_view text) = 0;
};

void AddLogSink(std::shared_ptr<LogSink> sink);
void RemoveLogSink(const std::shared_ptr<LogSink>& sink);
void LogToConsole(bool on);  // on at first

// The console keeps only the errors, and this file gets all lines anew. An empty path ends that. False when the file
// can't be written; the console then keeps everything.
bool DivertConsole(const std::string& path);

// The functions that led here, one per line.
std::string CallStack();

}  // namespace eng
