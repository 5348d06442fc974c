/*
 * Counts the users of each open bundle in one map shared by the whole program. RegAB enters a
 * bundle with a count of 1, AddUseCount raises it and UnRegAB lowers it, so each successful
 * AddUseCount needs an UnRegAB of its own.
 */
#include "res/load/res_ab_manager.h"

#include <map>

#include "core/log.h"
#include "core/singleton_class.h"

using eng::Bundle;
using eng::Ref;

namespace NS_Datalite {
namespace {

struct OpenBundle {
    Ref<Bundle> ab;
    int useCount;
};
struct OpenBundles : SingletonClass<OpenBundles> {
    std::map<std::string, OpenBundle> dict;
};

std::map<std::string, OpenBundle>& Dict() {
    return OpenBundles::Instance().dict;
}

}  // namespace

Ref<Bundle> ResABManager::RegAB(const std::string& path, Ref<Bundle> ab) {
    Dict().try_emplace(path, OpenBundle{ab, 1});
    return ab;
}

bool ResABManager::AddUseCount(const std::string& path) {
    const auto found = Dict().find(path);
    if (found == Dict().end()) return false;
    ++found->second.useCount;
    return true;
}

// With two users the first call lowers the count to 1 and leaves the bundle open; the second
// reaches 0, closes it and drops the entry. Unknown paths are ignored.
void ResABManager::UnRegAB(const std::string& path, bool unloadUsedObjects) {
    const auto found = Dict().find(path);
    if (found == Dict().end() || --found->second.useCount > 0) return;
    if (found->second.ab) found->second.ab->Close(unloadUsedObjects);
    Dict().erase(found);
}

Ref<Bundle> ResABManager::GetAB(const std::string& path) {
    const auto found = Dict().find(path);
    return found == Dict().end() ? nullptr : found->second.ab;
}

bool ResABManager::CheckAB(const std::string& path) {
    return Dict().contains(path);
}

void ResABManager::UnloadAll() {
    // Closes regardless of the counts. A later UnRegAB finds no entry and does nothing.
    for (const auto& [path, open] : std::exchange(Dict(), {})) {
        if (open.ab) {
            open.ab->Close();
        } else {
            Log::Error("ab is null ->{0}", path);
        }
    }
}

void ResABManager::PrintInfo() {
    for (const auto& [path, open] : Dict())
        Log::Info("{0}   ({1})", path, open.useCount);
}

}  // namespace NS_Datalite
