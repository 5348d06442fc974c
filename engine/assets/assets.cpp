/*
 * Puts res/ before a path and asks the store at once or, for LoadAsync, passes the source found to
 * the loader. A name that Files::CheckName refuses gives none.
 */
#include "engine/assets/assets.h"

#include "engine/assets/asset_loader.h"
#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/host/files.h"

namespace eng {

std::shared_ptr<Asset> Assets::Load(std::string_view path, const std::type_info& type) {
    return Files::CheckName(path) ? AssetStore::Instance().Load(Format("res/{}", path), type) : nullptr;
}

void Assets::LoadAsync(std::string_view path, const std::type_info& type, Callback<std::shared_ptr<Asset>> loaded) {
    std::vector<AssetSource> sources;
    try {
        if (Files::CheckName(path)) sources.push_back(AssetStore::Instance().Find(Format("res/{}", path), type));
    } catch (const std::exception& error) {
        LogError("{}", error.what());
    }
    // The list is empty when the name was refused or the search raised an error. It goes to the
    // loader all the same, so that the caller still gets its report, with nullptr.
    AssetLoader::Instance().Load(sources, {loaded.GetOwner(), [loaded](const AssetList& assets) {
                                               loaded(assets.empty() ? nullptr : assets.front());
                                           }});
}

void Assets::UnloadUnused() {
    AssetStore::Instance().UnloadUnused();
}

}  // namespace eng
