/*
 * Turns a path into a sorted list of asset sources and loads from that list by name or as a whole.
 * Open passes through the loader before ContentOf searches the files, and the new bundle goes into
 * the store's list, which owns it. Close only retires a bundle; the object stays in that list
 * until the list is swept.
 */
#include "engine/assets/bundle.h"

#include <tuple>

#include "engine/assets/template.h"
#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/host/files.h"

namespace eng {
namespace {

// What is in a file, as the first of its kinds.
void AddContent(const AssetFile& file, std::vector<AssetSource>& content) {
    AssetStore& store = AssetStore::Instance();
    if (file.Extension() != ".ui") {
        const AssetKind* kind = AssetKind::Of(file.Extension()).front();
        content.push_back({file, &kind->type, kind});
        return;
    }
    for (const TemplateEntry& entry : store.templates.Open(file).Entries()) {
        if (entry.IsTemplate()) content.push_back(AssetStore::SourceOf(entry));
    }
}

std::vector<AssetSource> ContentOf(const std::string& path) {
    std::vector<AssetSource> content;
    PackagedFiles& files = AssetStore::Instance().files;
    for (const AssetFile& file : files.Named(path))
        AddContent(file, content);
    // The folder counts only if the files of that stem gave nothing: with X/name.png there,
    // X/name/ isn't looked at.
    if (content.empty()) {
        const std::string folder = path + "/";
        for (const AssetFile& file : files.Starting(folder)) {
            // The search for a slash starts behind the folder, so X/name/a.png is taken and
            // X/name/sub/b.png is not.
            if (file.name.find('/', folder.size()) == std::string::npos) AddContent(file, content);
        }
    }
    // Code takes the first one and makes a node of it.
    const std::string main = path.substr(path.rfind('/') + 1);
    // False sorts before true: first what is called like the bundle, then the rest by name, and of
    // equal names the template first. For X/fighter that gives the template fighter, the picture
    // fighter, arm, body.
    const auto rank = [&](const AssetSource& source) {
        std::string name = source.Name();
        const bool isOther = name != main;
        return std::tuple(isOther, std::move(name), *source.type != typeid(Template));
    };
    std::stable_sort(content.begin(), content.end(), [&](auto& a, auto& b) { return rank(a) < rank(b); });
    return content;
}

}  // namespace

bool Bundle::Ready() {
    return AssetStore::Exists();
}

const std::vector<std::unique_ptr<Bundle>>& Bundle::AllOpen() {
    return AssetStore::Instance().bundles;
}

void Bundle::Open(std::string_view address, Callback<Ref<Bundle>> opened) {
    constexpr std::string_view kExtension = ".assetbundle";
    std::string path = Files::PackagedName(address).value_or(std::string(address));
    if (path.ends_with(kExtension)) path.resize(path.size() - kExtension.size());
    // An empty path marks a refused name. It is reported as nullptr by the callback below, like a
    // bundle without content.
    if (!Files::CheckName(path)) path.clear();
    // There is nothing to load yet; the empty list only serves to run the callback from the loader
    // and not inside this call.
    AssetLoader::Instance().Load(
        {}, {opened.GetOwner(), [opened, path](const AssetList&) {
                 std::vector<AssetSource> content = path.empty() ? std::vector<AssetSource>() : ContentOf(path);
                 if (content.empty()) return opened(nullptr);
                 auto& bundles = AssetStore::Instance().bundles;
                 // The constructor is private, which rules out make_unique.
                 bundles.push_back(std::unique_ptr<Bundle>(new Bundle(path, std::move(content))));
                 opened(bundles.back().get());
             }});
}

std::shared_ptr<Asset> Bundle::Load(std::string_view name, const std::type_info& type) {
    for (const AssetSource& source : m_Content) {
        if (source.Name() != name) continue;
        if (type == typeid(Asset) || type == *source.type) return AssetStore::Instance().Load(source);
        // The content names one kind for a file, the first of its extension. A caller who wants
        // another type gets it if a further kind of that extension makes it.
        for (const AssetKind* kind : AssetKind::Of(source.file.Extension())) {
            if (kind->type == type) return AssetStore::Instance().Load({source.file, &type, kind});
        }
    }
    LogInfo("{} holds no such asset {}", m_Name, name);
    return nullptr;
}

void Bundle::LoadAll(Callback<const AssetList&> loaded) {
    AssetLoader::Instance().Load(m_Content, std::move(loaded));
}

void Bundle::Close(bool withObjects) {
    // A second Close does nothing. After Retire the object itself still exists, so m_Content can
    // be used below.
    if (Destroyed()) return;
    Retire();
    if (withObjects) AssetStore::Instance().Unload(m_Content);
}

}  // namespace eng
