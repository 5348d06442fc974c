// The files that the client ships, from the data folder and from the one that the build fills.
#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/asset_kind.h"

namespace eng {

// As they are at its first use.
class PackagedFiles {
public:
    // Those whose names begin with the text, in order of name.
    std::span<const AssetFile> Starting(std::string_view text);

    // Those that differ in their extension only: "res/Atlas/icons".
    std::vector<AssetFile> Named(std::string_view stem);

private:
    void List(const std::string& folder);

    std::vector<AssetFile> m_Files;
    bool m_Listed = false;
};

}  // namespace eng
