/*
 * Finds assets by path and type and holds each loaded one once. Find turns a path into a source,
 * Load reads it unless its key is already there, and Keep files the result, even when it is none.
 * Assets stay until an unload finds that nobody but the store holds them.
 */
#include "engine/assets/asset_store.h"

#include "engine/assets/bundle.h"
#include "engine/assets/template.h"
#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/base/log.h"

namespace eng {
namespace {
AssetStore* s_Store = nullptr;
constexpr std::string_view kTemplates = ".ui";  // files that hold several
}  // namespace

std::string AssetSource::Name() const {
    if (!file.part.empty()) return file.part;
    const std::string_view stem = kind ? file.Stem() : std::string_view(file.name);
    // "res/Atlas/icons.atlas" becomes "icons". Without a slash, rfind gives npos, and adding 1
    // wraps to 0, so the whole stem remains.
    return std::string(stem.substr(stem.rfind('/') + 1));
}

std::string AssetSource::Key() const {
    // The type is part of the key because one file can be read as several kinds, each an asset of
    // its own.
    return Format("{}#{}#{}", file.name, file.part, type->name());
}

AssetStore::AssetStore() {
    s_Store = this;
}
AssetStore::~AssetStore() {
    s_Store = nullptr;
}
bool AssetStore::Exists() {
    return s_Store;
}
AssetStore& AssetStore::Instance() {
    if (!s_Store) throw Error("there is no application: assets need one");
    return *s_Store;
}

AssetSource AssetStore::SourceOf(const TemplateEntry& entry) {
    AssetFile file = *entry.file;
    file.part = entry.name;
    return {file, &typeid(Template), AssetKind::Of(file.Extension()).front()};
}

// Shared templates come first, then the files of that name in order, and for each the kinds in
// order of registration. A template file without a main entry is passed over.
AssetSource AssetStore::Find(std::string_view path, const std::type_info& type) {
    constexpr std::string_view kShared = "res/UI/";
    if (type == typeid(Template) && path.starts_with(kShared)) {
        const TemplateEntry* entry = templates.FindShared(path.substr(kShared.size()));
        if (entry && entry->IsTemplate()) return SourceOf(*entry);
    }
    for (const AssetFile& file : files.Named(path)) {
        for (const AssetKind* kind : AssetKind::Of(file.Extension())) {
            if (kind->type != type) continue;
            if (file.Extension() != kTemplates) return {file, &type, kind};
            if (const TemplateEntry* entry = templates.Open(file).Main()) return SourceOf(*entry);
        }
    }
    // A source without a kind makes Load ask the finders.
    return {{std::string(path)}, &type};
}

std::shared_ptr<Asset> AssetStore::Load(const AssetSource& source) {
    const auto found = m_Loaded.find(source.Key());
    // This may be none: a failed read is remembered and not tried again until it is unloaded.
    if (found != m_Loaded.end()) return found->second;
    if (!source.kind) return AskFinders(source);
    std::shared_ptr<Asset> asset;
    try {
        asset = source.kind->read(source.file);
        if (!asset) LogError("{} can't be read", source.file.name);
    } catch (const std::exception& error) {
        // Errors in templates go on to the caller. Nothing is kept then, so the next Load reads
        // the file again.
        if (*source.type == typeid(Template)) throw;
        LogError("{}", error.what());
    }
    return Keep(source, std::move(asset));
}

std::shared_ptr<Asset> AssetStore::Keep(const AssetSource& source, std::shared_ptr<Asset> asset) {
    if (asset && asset->name.empty()) asset->name = source.Name();
    // When the key is already there, emplace leaves the old asset in place and that one is
    // returned, so all holders share it.
    return m_Loaded.emplace(source.Key(), std::move(asset)).first->second;
}

std::shared_ptr<Asset> AssetStore::AskFinders(const AssetSource& source) {
    for (const AssetFinder::Find find : AssetFinder::All()) {
        if (auto asset = find(source.file.name, *source.type)) return Keep(source, std::move(asset));
    }
    const std::string message = Format("there is no asset {}", source.file.name);
    // The message is its own key, so each missing path is logged once, although the finders are
    // asked again every time.
    LogOnce(LogLevel::Info, message, message);
    return nullptr;
}

static bool IsUnused(const std::shared_ptr<Asset>& asset) {
    // A count of 1 is the store's own hold. Entries that are none go too, which lets a failed file
    // be tried again.
    return !asset || (asset.use_count() == 1 && !asset->PartsInUse());
}

// What goes may have held others: atlases their textures, templates their sprites.
void AssetStore::UnloadUnused() {
    // Repeated until a pass removes nothing: once an atlas is gone, its texture may be down to the
    // store's hold and goes in the next pass.
    while (std::erase_if(m_Loaded, [](const auto& entry) { return IsUnused(entry.second); })) {
    }
}

// One pass in the given order, so an asset held by another goes only if its holder comes earlier
// in the list.
void AssetStore::Unload(const std::vector<AssetSource>& sources) {
    for (const AssetSource& source : sources) {
        const auto found = m_Loaded.find(source.Key());
        if (found != m_Loaded.end() && IsUnused(found->second)) m_Loaded.erase(found);
    }
}

}  // namespace eng
