// Loads bundles.
#pragma once

namespace NS_Datalite {

class DataLite {
public:
    static void Init() {}
};

}  // namespace NS_Datalite
