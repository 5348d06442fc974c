// The bundles that are open, each with the number of those who use it. They are found by their addresses.
#pragma once

#include <string>

#include "engine/assets/bundle.h"

namespace NS_Datalite {

class ResABManager {
public:
    // Used once. A bundle that is open already stays as it is.
    static eng::Ref<eng::Bundle> RegAB(const std::string& path, eng::Ref<eng::Bundle> ab);

    static bool AddUseCount(const std::string& path);                      // false when it isn't open
    static void UnRegAB(const std::string& path, bool unloadUsedObjects);  // the last one closes it

    static eng::Ref<eng::Bundle> GetAB(const std::string& path);
    static bool CheckAB(const std::string& path);

    static void UnloadAll();  // objects in use stay
    static void PrintInfo();
};

}  // namespace NS_Datalite
