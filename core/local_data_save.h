// Values that stay on the device between runs, for the device as a whole or (encipher) for the player who is logged in.
// A value that was never saved, or is of another type, reads as 0 or "".
#pragma once

#include <cstdint>
#include <string>

#include "core/singleton_class.h"

class LocalDataSave final : public SingletonClass<LocalDataSave> {
public:
    void SaveData(const std::string& key, int32_t value, bool encipher = true);
    void SaveData(const std::string& key, float value, bool encipher = true);
    void SaveData(const std::string& key, const std::string& value, bool encipher = true);
    void SaveData(const std::string& key, const char* value, bool encipher = true) {
        SaveData(key, std::string(value), encipher);
    }

    bool HasKey(const std::string& key, bool encipher = true) const;
    int32_t GetIntData(const std::string& key, bool encipher = true) const;
    float GetFloatData(const std::string& key, bool encipher = true) const;
    std::string GetStringData(const std::string& key, bool encipher = true) const;

    static std::string Encipher(const std::string& key);  // the key as it is stored for this player
};
