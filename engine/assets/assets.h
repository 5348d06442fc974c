// Loads what lies in the packaged data folder.
#pragma once

#include <memory>
#include <string_view>

#include "engine/assets/asset.h"
#include "engine/base/callback.h"
#include "engine/base/format.h"
#include "engine/base/log.h"

namespace eng {

class Assets {
public:
    // From data/res/, the path without extension. A missing file, or one of another kind, gives none and one info line
    // per path: callers have their own words for it.
    template <class T>
    static std::shared_ptr<T> Load(std::string_view path) {
        return std::dynamic_pointer_cast<T>(LoadAny(path, typeid(T)));
    }

    // Reports in a later frame, with none on failure.
    template <class T>
    static void LoadAsync(std::string_view path, Callback<std::shared_ptr<T>> loaded) {
        LoadAnyAsync(path, typeid(T),
                     Callback<std::shared_ptr<Asset>>(loaded.GetOwner(), [loaded](std::shared_ptr<Asset> asset) {
                         loaded(std::dynamic_pointer_cast<T>(asset));
                     }));
    }

    // Drops cached assets that nothing refers to.
    static void UnloadUnused();

private:
    static std::shared_ptr<Asset> LoadAny(std::string_view path, const std::type_info& type);
    static void LoadAnyAsync(std::string_view path, const std::type_info& type,
                             Callback<std::shared_ptr<Asset>> loaded);
};

}  // namespace eng
