/*
 * Gives each text the time and passes it to Write, which under one lock keeps the line in memory,
 * shows it on the console and, while EnableSave is on, hands it to the LogFile. The callers differ
 * in the level and in the text to show; an empty one skips Write's console step. Listing, clearing
 * and closing take the same lock, so they can't meet a half-finished Write.
 */
#include "core/log.h"

#include <deque>
#include <mutex>

#include "core/date_time.h"
#include "core/digits.h"
#include "core/log_file.h"
#include "engine/base/log.h"

namespace {

constexpr size_t kLineCount = 100;
const std::string kPrefix = "> ";

struct Journal {
    std::mutex lock;  // the list, the console and the file get the lines in the same order
    std::deque<Log::Line> lines;
    LogFile file;
};

Journal& TheJournal() {
    static Journal* journal = new Journal;  // lines come until the very end of the process
    return *journal;
}

// Keeps the line, shows it on the console unless that text is empty, and saves it.
void Write(Log::LogEnum level, const std::string& line, const std::string& shown) {
    // Both are indexed by level - 1, as INFO is 1. The severities end at ERROR, so an EXCEPTION
    // must come with an empty text to show, or the index 3 would run past them.
    static constexpr eng::LogLevel kSeverities[] = {eng::LogLevel::Info, eng::LogLevel::Warning, eng::LogLevel::Error};
    static constexpr const char* kMarks[] = {"[I]", "[W]", "[E]", "[X]"};
    const int index = static_cast<int>(level) - 1;

    Journal& journal = TheJournal();
    // Held until the file is written. The mutex isn't recursive, so nothing called from here may
    // write to Log itself.
    const std::lock_guard guard(journal.lock);
    if (journal.lines.size() > kLineCount) journal.lines.pop_front();
    journal.lines.push_back({level, line});
    if (!shown.empty()) eng::Log(kSeverities[index], shown);
    // ERROR and EXCEPTION also get the call stack in the file.
    if (Log::EnableSave) journal.file.Write(kMarks[index] + line, level >= Log::LogEnum::ERROR);
}

std::string GetLogTime() {
    const DateTime now = DateTime::Now();
    return Digits(now.Hour(), 2) + ":" + Digits(now.Minute(), 2) + ":" + Digits(now.Second(), 2) + "." +
           Digits(now.Millisecond(), 3) + " ";
}

}  // namespace

void Log::WriteInfo(const std::string& text) {
    const std::string line = GetLogTime() + text;
    Write(LogEnum::INFO, line, kPrefix + line);
}

void Log::WriteRedInfo(const std::string& text) {
    const std::string line = GetLogTime() + text;
    // The colour tags go to the console only; the list and the file get the plain line.
    Write(LogEnum::INFO, line, kPrefix + "<color=#AB2B2B>" + line + "</color>");
}

void Log::WriteError(const std::string& text) {
    const std::string line = GetLogTime() + text;
    Write(LogEnum::ERROR, line, kPrefix + line);
}

void Log::WriteHarmlessError(const std::string& text) {
    const std::string line = GetLogTime() + text;
    // The empty text keeps Write from showing this as an error; the warning below takes its place.
    Write(LogEnum::ERROR, line, "");
    eng::Log(eng::LogLevel::Warning, kPrefix + line);
}

void Log::WriteException(const std::string& text) {
    Write(LogEnum::EXCEPTION, GetLogTime() + text, "");
}

void Log::ShowPackageInfo(LogPackageType type, std::string_view info, int32_t cmd) {
    const char* color = type == LogPackageType::ClientToServer ? "#ffff00" : "#123CBC";
    // Here the time stands at the end, and the list and the file get the prefix and the colour
    // tags too.
    const std::string line = kPrefix + eng::Format("<color={0}>{1} {2} </color> - {3}", color, info, cmd, GetLogTime());
    Write(LogEnum::WARNING, line, line);
}

std::vector<Log::Line> Log::ListBugs() {
    // The lines are copied under the lock, so the caller can go through them while other threads
    // write.
    const std::lock_guard guard(TheJournal().lock);
    return {TheJournal().lines.begin(), TheJournal().lines.end()};
}

void Log::ClearBugs() {
    const std::lock_guard guard(TheJournal().lock);
    TheJournal().lines.clear();
}

void Log::CloseLog() {
    const std::lock_guard guard(TheJournal().lock);
    TheJournal().file.Close();
}
