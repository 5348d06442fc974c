/*
 * Hands each line to the console or its diverted file and then to the sinks. All of them live in
 * one journal, whose mutex is held for the whole line, so lines of different threads don't mix and
 * a slow sink holds up every thread that logs. CallStack stands apart and needs no lock.
 */
#include "engine/base/log.h"

#include <cxxabi.h>
#include <execinfo.h>

#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <mutex>
#include <set>
#include <vector>

namespace eng {
namespace {

struct Journal {
    std::recursive_mutex mutex;  // a sink may log
    std::vector<std::shared_ptr<LogSink>> sinks;
    // The transparent comparison lets a string_view be looked up without building a string.
    std::set<std::string, std::less<>> loggedOnce;
    bool console = true;
    std::ofstream diverted;
};

Journal& TheJournal() {
    static Journal* journal = new Journal;  // lines come until the very end of the process
    return *journal;
}

// "program(_ZN3eng4Node7DestroyEv+0x1f) [0x55…]" becomes "eng::Node::Destroy()".
std::string Demangled(const std::string& frame) {
    // When there is no parenthesis, npos + 1 wraps round to 0, which the check below takes as "not
    // found".
    const size_t start = frame.find('(') + 1;
    const size_t end = frame.find('+', start);
    if (start == 0 || end == std::string::npos || end == start) return frame;
    int status = 0;
    char* name = abi::__cxa_demangle(frame.substr(start, end - start).c_str(), nullptr, nullptr, &status);
    // Names that aren't mangled, such as those of C functions, fail to demangle and are shown as
    // they stand. The result is then null, which free accepts.
    std::string result = status == 0 ? name : frame.substr(start, end - start);
    std::free(name);
    return result;
}

// A terminal shows no colours of rich texts.
std::string WithoutColors(std::string_view text) {
    std::string plain;
    while (!text.empty()) {
        const bool isTag = text.starts_with("<color=") || text.starts_with("</color>");
        const size_t end = isTag ? text.find('>') : std::string_view::npos;
        // A tag that is never closed is kept, character by character, instead of swallowing the
        // rest of the line.
        if (end == std::string_view::npos) plain += text.front();
        text.remove_prefix(end == std::string_view::npos ? 1 : end + 1);
    }
    return plain;
}

}  // namespace

void Log(LogLevel level, std::string_view text) {
    Journal& journal = TheJournal();
    const std::lock_guard lock(journal.mutex);
    // The switch covers the diverted file as well. Sinks get their lines either way, with the
    // colour tags still in them.
    if (journal.console) {
        static constexpr const char* kNames[] = {"info", "warning", "error"};
        const std::string line = kNames[static_cast<int>(level)] + (": " + WithoutColors(text)) + '\n';
        // Flushed line by line, so that the last lines are in the file even when the process ends
        // abruptly.
        if (journal.diverted.is_open()) journal.diverted << line << std::flush;
        if (!journal.diverted.is_open() || level == LogLevel::Error) std::fputs(line.c_str(), stderr);
    }
    // A sink may add or remove sinks while it writes. The copy keeps the loop valid and each sink
    // alive until its turn is over.
    const auto sinks = journal.sinks;
    for (const auto& sink : sinks)
        sink->Write(level, text);
}

void LogOnce(LogLevel level, std::string_view key, std::string_view text) {
    {
        Journal& journal = TheJournal();
        const std::lock_guard lock(journal.mutex);
        // Check and entry happen under one lock, so two threads can't both log the same key. The
        // key is entered before the line goes out, so a sink that repeats the call from its Write
        // gets no second line.
        if (journal.loggedOnce.contains(key)) return;
        journal.loggedOnce.emplace(key);
    }
    Log(level, text);
}

void ForgetLoggedOnce() {
    const std::lock_guard lock(TheJournal().mutex);
    TheJournal().loggedOnce.clear();
}

void AddLogSink(std::shared_ptr<LogSink> sink) {
    const std::lock_guard lock(TheJournal().mutex);
    TheJournal().sinks.push_back(std::move(sink));
}

void RemoveLogSink(const std::shared_ptr<LogSink>& sink) {
    const std::lock_guard lock(TheJournal().mutex);
    std::erase(TheJournal().sinks, sink);
}

bool DivertConsole(const std::string& path) {
    const std::lock_guard lock(TheJournal().mutex);
    // The assignment closes the file used before, and opening a path empties a file that is
    // already there.
    TheJournal().diverted = path.empty() ? std::ofstream() : std::ofstream(path);
    return TheJournal().diverted.is_open();
}

void LogToConsole(bool on) {
    const std::lock_guard lock(TheJournal().mutex);
    TheJournal().console = on;
}

std::string CallStack() {
    void* frames[64];
    const int count = backtrace(frames, 64);
    char** names = backtrace_symbols(frames, count);
    std::string text;
    // Frame 0 is CallStack itself. The names share one allocation, so a single free releases them;
    // it is null when memory ran out.
    for (int i = 1; names && i < count; ++i)
        text += Demangled(names[i]) + "\n";
    std::free(names);
    return text;
}

}  // namespace eng
