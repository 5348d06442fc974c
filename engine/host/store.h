// Small values kept on the device between runs: whole numbers, floats and texts under text keys. Every change is in
// the file when the call returns; when the disk refuses it, an error line says so and the value counts for this run.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace eng {

class Store {
public:
    static bool Has(std::string_view key);  // of any type

    // A value of another type counts as missing.
    static int32_t Get(std::string_view key, int32_t ifMissing);
    static float Get(std::string_view key, float ifMissing);
    static std::string Get(std::string_view key, const std::string& ifMissing);

    static void Set(std::string_view key, int32_t value);
    static void Set(std::string_view key, float value);
    static void Set(std::string_view key, const std::string& value);

    static void DeleteAll();

private:
    friend class HostSystem;
    static void Close();
};

}  // namespace eng
