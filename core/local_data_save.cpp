/*
 * Keeps values in eng::Store, where the key alone decides whether an entry belongs to the device
 * or to a player. Saving, asking and reading all pass through StoredKey, so a value is found only
 * with the same encipher flag it was saved with.
 */
#include "core/local_data_save.h"

#include "engine/host/store.h"
#include "game/account/player_role_info.h"

static std::string StoredKey(const std::string& key, bool encipher) {
    return encipher ? LocalDataSave::Encipher(key) : key;
}

// Nothing is scrambled: for player 7 the key "volume" becomes "7_volume". The id is read at each
// call, so after a change of player the same key leads to another entry.
std::string LocalDataSave::Encipher(const std::string& key) {
    return std::to_string(PlayerRoleInfo::PlayerId) + "_" + key;
}

void LocalDataSave::SaveData(const std::string& key, int32_t value, bool encipher) {
    eng::Store::Set(StoredKey(key, encipher), value);
}

void LocalDataSave::SaveData(const std::string& key, float value, bool encipher) {
    eng::Store::Set(StoredKey(key, encipher), value);
}

void LocalDataSave::SaveData(const std::string& key, const std::string& value, bool encipher) {
    eng::Store::Set(StoredKey(key, encipher), value);
}

bool LocalDataSave::HasKey(const std::string& key, bool encipher) const {
    return eng::Store::Has(StoredKey(key, encipher));
}

// The second argument is what comes back without a stored value; HasKey tells that from a saved 0.
int32_t LocalDataSave::GetIntData(const std::string& key, bool encipher) const {
    return eng::Store::Get(StoredKey(key, encipher), 0);
}

float LocalDataSave::GetFloatData(const std::string& key, bool encipher) const {
    return eng::Store::Get(StoredKey(key, encipher), 0.f);
}

std::string LocalDataSave::GetStringData(const std::string& key, bool encipher) const {
    return eng::Store::Get(StoredKey(key, encipher), std::string());
}
