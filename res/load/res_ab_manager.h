// The bundles that are open.
#pragma once

namespace NS_Datalite {

class ResABManager {
public:
    static void UnloadAll();
};

}  // namespace NS_Datalite
