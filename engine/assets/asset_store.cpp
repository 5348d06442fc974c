#include "engine/assets/asset_store.h"

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/host/files.h"

namespace eng {
namespace {
AssetStore* s_Store = nullptr;
}

std::string AssetSource::Key() const {
    return Format("{}#{}#{}", file.name, file.part, kind->type.name());
}

AssetStore::AssetStore() {
    s_Store = this;
}
AssetStore::~AssetStore() {
    s_Store = nullptr;
}
AssetStore& AssetStore::Instance() {
    if (!s_Store) throw Error("there is no application: assets need one");
    return *s_Store;
}

AssetSource AssetStore::Find(std::string_view path, const std::type_info& type) {
    constexpr std::string_view kShared = "res/UI/";
    if (type == typeid(Template) && path.starts_with(kShared)) {
        const TemplateEntry* entry = templates.FindShared(path.substr(kShared.size()));
        return entry && entry->IsTemplate() ? SourceOf(*entry) : AssetSource();
    }
    for (const AssetFile& file : files.Named(path)) {
        for (const AssetKind* kind : AssetKind::Of(file.Extension())) {
            if (kind->type != type) continue;
            if (file.Extension() != ".ui") return {file, kind};
            if (const TemplateEntry* entry = templates.Open(file).Main()) return SourceOf(*entry);
        }
    }
    return {};
}

AssetSource AssetStore::SourceOf(const TemplateEntry& entry) {
    AssetFile file = *entry.file;
    file.part = entry.name;
    return {file, AssetKind::Of(file.Extension()).front()};
}

std::shared_ptr<Asset> AssetStore::Load(std::string_view path, const std::type_info& type) {
    if (!Files::CheckName(path)) return nullptr;
    if (const AssetSource source = Find(path, type); source.kind) return Load(source);

    const std::string key = Format("{}##{}", path, type.name());
    if (const auto found = m_Loaded.find(key); found != m_Loaded.end()) return found->second;
    for (const AssetFinder::Find find : AssetFinder::All()) {
        if (const auto asset = find(path, type)) return m_Loaded[key] = asset;
    }
    const std::string message = Format("there is no asset {}", path);
    LogOnce(LogLevel::Info, message, message);
    return nullptr;
}

std::shared_ptr<Asset> AssetStore::Load(const AssetSource& source) {
    const std::string key = source.Key();
    if (const auto found = m_Loaded.find(key); found != m_Loaded.end()) return found->second;
    std::shared_ptr<Asset> asset;
    try {
        asset = source.kind->read(source.file);
        if (!asset) LogError("{} can't be read", source.file.name);
    } catch (const std::exception& error) {
        if (source.kind->type == typeid(Template)) throw;
        LogError("{}", error.what());
    }
    if (asset && asset->name.empty()) {
        const std::string_view stem = source.file.Stem();
        asset->name = stem.substr(stem.rfind('/') + 1);
    }
    return m_Loaded[key] = asset;
}

// What goes may have held others: atlases their textures, templates their sprites.
void AssetStore::UnloadUnused() {
    const auto unused = [](const auto& entry) {
        return !entry.second || (entry.second.use_count() == 1 && !entry.second->PartsInUse());
    };
    while (std::erase_if(m_Loaded, unused)) {
    }
}

std::shared_ptr<Asset> Assets::Load(std::string_view path, const std::type_info& type) {
    return AssetStore::Instance().Load(Format("res/{}", path), type);
}

void Assets::UnloadUnused() {
    AssetStore::Instance().UnloadUnused();
}

}  // namespace eng
