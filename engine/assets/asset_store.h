// All loaded assets, and the way from a path to a file and its kind. Belongs to the App; for the engine's own use.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/assets/asset_kind.h"
#include "engine/assets/packaged_files.h"
#include "engine/assets/template_files.h"

namespace eng {

// A file, and what is to be made of it.
struct AssetSource {
    AssetFile file;
    const AssetKind* kind = nullptr;  // none when there is no such asset

    std::string Key() const;
};

class AssetStore {
public:
    AssetStore();
    ~AssetStore();
    static AssetStore& Instance();

    static AssetSource SourceOf(const TemplateEntry& entry);

    // The path is that below the data folder, without extension.
    AssetSource Find(std::string_view path, const std::type_info& type);
    std::shared_ptr<Asset> Load(std::string_view path, const std::type_info& type);
    std::shared_ptr<Asset> Load(const AssetSource& source);

    void UnloadUnused();

    PackagedFiles files;
    TemplateFiles templates{files};

private:
    std::map<std::string, std::shared_ptr<Asset>, std::less<>> m_Loaded;
};

}  // namespace eng
