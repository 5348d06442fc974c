/*
 * Keeps all values in a map in memory and writes the whole map to one text file at each change.
 * The first access reads the file, later ones use the map. A change goes through Save, which
 * replaces the file and leaves the wait for the disk to a background task. Close waits for those
 * tasks and drops the map, so an access after it would read the file anew. The map and the task
 * list have no lock, so calls must not overlap between threads.
 */
#include "engine/host/store.h"

#include <fcntl.h>
#include <unistd.h>

#include <charconv>
#include <future>

#include "engine/base/log.h"
#include "engine/host/files.h"

namespace eng {
namespace {

using Stored = std::variant<int32_t, float, std::string>;
using Values = std::map<std::string, Stored, std::less<>>;

// The file has a line for each value: type, key and value with tabs between them.
constexpr const char* kTypes[] = {"int", "float", "text"};

std::optional<Values> s_Values;  // read on first use
std::vector<std::future<void>> s_Flushes;

std::string Path() {
    return Files::WritableFolder() + "/values.txt";
}

// Keeps tabs and line breaks out of the fields, since they separate fields and lines. The
// backslash is doubled so that a text with a backslash and an n in it isn't read back as a line
// break.
std::string Escaped(std::string_view text) {
    std::string result;
    for (const char c : text) {
        if (c == '\\') {
            result += "\\\\";
        } else if (c == '\n') {
            result += "\\n";
        } else if (c == '\t') {
            result += "\\t";
        } else {
            result += c;
        }
    }
    return result;
}

std::string Unescaped(std::string_view text) {
    std::string result;
    for (size_t i = 0; i < text.size(); ++i) {
        // After a backslash, a character other than n and t stands for itself, which turns a
        // doubled backslash into one. A single one at the very end is kept.
        if (text[i] == '\\' && i + 1 < text.size()) {
            const char c = text[++i];
            result += c == 'n' ? '\n' : c == 't' ? '\t' : c;
        } else {
            result += text[i];
        }
    }
    return result;
}

std::string Line(std::string_view key, const Stored& value) {
    char number[32];
    std::string text;
    if (const auto* words = std::get_if<std::string>(&value)) {
        text = Escaped(*words);
    } else if (const auto* whole = std::get_if<int32_t>(&value)) {
        // to_chars doesn't depend on the locale, and a float gets the shortest form that reads
        // back as the same value.
        text.assign(number, std::to_chars(number, std::end(number), *whole).ptr);
    } else {
        text.assign(number, std::to_chars(number, std::end(number), std::get<float>(value)).ptr);
    }
    // The variant's index picks the type word, so kTypes has to keep the order of the types in
    // Stored.
    return Format("{}\t{}\t{}\n", kTypes[value.index()], Escaped(key), text);
}

template <class T>
bool ReadNumber(std::string_view text, Stored& value) {
    T number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    value = number;
    // The number has to fill the whole text: "12x" stops at the x and is refused, as is a number
    // out of range.
    return error == std::errc() && end == text.data() + text.size();
}

bool ReadLine(std::string_view line, Values& values) {
    const size_t first = line.find('\t');
    // Without a first tab, first + 1 wraps round to 0, so this search is still valid and the check
    // below refuses the line.
    const size_t second = line.find('\t', first + 1);
    if (first == std::string_view::npos || second == std::string_view::npos) return false;
    const std::string_view type = line.substr(0, first);
    const std::string_view text = line.substr(second + 1);
    // Starts as text, which also holds for a type word other than int and float; those two put the
    // number in its place.
    Stored value = Unescaped(text);
    if (type == "int" && !ReadNumber<int32_t>(text, value)) return false;
    if (type == "float" && !ReadNumber<float>(text, value)) return false;
    values[Unescaped(line.substr(first + 1, second - first - 1))] = value;
    return true;
}

Values& All() {
    if (s_Values) return *s_Values;
    // Filled before the file is read, so that a missing file counts as an empty map and isn't
    // tried again at each access.
    s_Values.emplace();
    const std::string text = Files::Read(Path()).value_or("");
    size_t at = 0;
    // One bad line clears this for good, but &= still calls ReadLine for those after it.
    bool whole = true;
    for (size_t end; (end = text.find('\n', at)) != std::string::npos; at = end + 1)
        whole &= ReadLine(std::string_view(text).substr(at, end - at), *s_Values);
    // The loop leaves at behind the last line break, so anything beyond it is a line that was cut
    // short.
    if (!whole || at < text.size()) LogWarning("{} is damaged; what could be read is kept", Path());
    return *s_Values;
}

template <class T>
T Find(std::string_view key, const T& ifMissing) {
    const auto found = All().find(key);
    // Gives null for a value of another type: after Set("a", 1), Get("a", 1.5f) answers 1.5.
    const T* value = found == All().end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : ifMissing;
}

// Waits until the disk itself has the file, for the case that the power goes. That can take longer than a frame.
void Flush(const std::string& path) {
    const int file = open(path.c_str(), O_RDONLY);
    if (file < 0) return;
    fsync(file);
    close(file);
}

void Save() {
    std::string text;
    for (const auto& [key, value] : All())
        text += Line(key, value);
    try {
        Files::Write(Path(), text);
        // Only tasks that have ended are removed. Dropping the future of a running one would wait
        // for it, and so hold up the caller.
        std::erase_if(s_Flushes, [](const auto& flush) {
            return flush.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
        });
        s_Flushes.push_back(std::async(std::launch::async, Flush, Path()));
    } catch (const std::exception& error) {
        LogError("values can't be stored: {}", error.what());
    }
}

void Change(std::string_view key, Stored value) {
    All().insert_or_assign(std::string(key), std::move(value));
    Save();
}

}  // namespace

bool Store::Has(std::string_view key) {
    return All().contains(key);
}
int32_t Store::Get(std::string_view key, int32_t ifMissing) {
    return Find(key, ifMissing);
}
float Store::Get(std::string_view key, float ifMissing) {
    return Find(key, ifMissing);
}
std::string Store::Get(std::string_view key, const std::string& ifMissing) {
    return Find(key, ifMissing);
}

void Store::Set(std::string_view key, int32_t value) {
    Change(key, value);
}
void Store::Set(std::string_view key, float value) {
    Change(key, value);
}
void Store::Set(std::string_view key, const std::string& value) {
    Change(key, value);
}

void Store::DeleteAll() {
    All().clear();
    // Writes a file without lines rather than deleting it.
    Save();
}

void Store::Close() {
    s_Flushes.clear();  // waits for them
    s_Values.reset();
}

}  // namespace eng
