// How files become assets: the table of all kinds, by extension. Each module registers those that it reads:
//
//     static std::shared_ptr<Atlas> ReadAtlas(const AssetFile& file);
//     static const AssetKind s_Atlas(".atlas", &ReadAtlas);
//
// A file can be read as several kinds; the one registered first is what bundles hold. A function that raises an error
// or gives none fails the load.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/assets/asset.h"

namespace eng {

// A packaged file.
struct AssetFile {
    std::string name;  // below the data folder: "res/Atlas/icons.atlas"; for messages too
    std::string path;  // where it lies
    std::string part;  // which asset is meant, of a file that holds several

    std::string_view Stem() const;       // the name without extension
    std::string_view Extension() const;  // ".atlas"
    std::string Bytes() const;           // raises an error when it can't be read
};

enum class AssetThread { Main, Any };  // in which its function may run

struct AssetKind {
    template <class T>
    AssetKind(std::string_view extension, std::shared_ptr<T> (*read)(const AssetFile&),
              AssetThread thread = AssetThread::Main)
        : AssetKind(extension, typeid(T), read, thread) {}

    std::string_view extension;
    const std::type_info& type;
    std::function<std::shared_ptr<Asset>(const AssetFile&)> read;
    AssetThread thread;

    // Those for a file, the first one registered first.
    static const std::vector<const AssetKind*>& Of(std::string_view extension);

private:
    AssetKind(std::string_view extension, const std::type_info& type,
              std::function<std::shared_ptr<Asset>(const AssetFile&)> read, AssetThread thread);
};

// Assets without a file of their own, such as the parts of a puppet. Asked when no file fits: the path is that below
// the data folder, without extension. Gives none when it isn't one of them.
struct AssetFinder {
    using Find = std::shared_ptr<Asset> (*)(std::string_view path, const std::type_info& type);

    explicit AssetFinder(Find find);
    static const std::vector<Find>& All();
};

}  // namespace eng
