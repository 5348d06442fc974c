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

class Bundle;

// A file, and what is to be made of it. Without a kind it is an asset without a file, which a finder may know.
struct AssetSource {
    AssetFile file;
    const std::type_info* type;
    const AssetKind* kind = nullptr;

    std::string Name() const;  // of the asset
    std::string Key() const;
};

class AssetStore {
public:
    AssetStore();
    ~AssetStore();
    static AssetStore& Instance();
    static bool Exists();

    // The path is that below the data folder, without extension.
    AssetSource Find(std::string_view path, const std::type_info& type);
    static AssetSource SourceOf(const TemplateEntry& entry);

    // Templates with a mistake raise an error; everything else that fails is logged and gives none.
    std::shared_ptr<Asset> Load(const AssetSource& source);
    std::shared_ptr<Asset> Load(std::string_view path, const std::type_info& type) { return Load(Find(path, type)); }
    bool IsLoaded(const AssetSource& source) const { return m_Loaded.contains(source.Key()); }

    // Takes over what was read elsewhere, unless it has been loaded meanwhile. Gives what counts.
    std::shared_ptr<Asset> Keep(const AssetSource& source, std::shared_ptr<Asset> asset);

    // Drops what nothing refers to.
    void UnloadUnused();
    void Unload(const std::vector<AssetSource>& sources);

    PackagedFiles files;
    TemplateFiles templates{files};
    std::vector<std::unique_ptr<Bundle>> bundles;

private:
    std::shared_ptr<Asset> AskFinders(const AssetSource& source);

    std::map<std::string, std::shared_ptr<Asset>, std::less<>> m_Loaded;  // none for those that can't be read
};

}  // namespace eng
