// Loads what lies in the packaged data folder. What was loaded is shared and stays loaded until UnloadUnused.
//
//     if (const auto texture = Assets::Load<Texture>("Textures/Harbour")) m_Card->SetTexture(texture);
//     Node* item = Assets::Load<Template>("UI/ScoreRow")->Make(m_List->node);
#pragma once

#include <memory>
#include <string_view>
#include <typeinfo>

#include "engine/assets/asset.h"
#include "engine/base/callback.h"

namespace eng {

class Assets {
public:
    // From data/res/, the path without extension; templates of UI/ are found by their names, whatever file they stand
    // in. A missing file gives none and one info line per path: callers have their own words for it. A template with a
    // mistake raises an error that says where it is.
    template <class T>
    static std::shared_ptr<T> Load(std::string_view path) {
        return std::static_pointer_cast<T>(Load(path, typeid(T)));
    }
    static std::shared_ptr<Asset> Load(std::string_view path, const std::type_info& type);

    // Reports in a later frame, with none on failure. Pictures are decoded meanwhile.
    template <class T>
    static void LoadAsync(std::string_view path, Callback<std::shared_ptr<T>> loaded) {
        LoadAsync(path, typeid(T),
                  Callback<std::shared_ptr<Asset>>(loaded.GetOwner(), [loaded](const std::shared_ptr<Asset>& asset) {
                      loaded(std::static_pointer_cast<T>(asset));
                  }));
    }
    static void LoadAsync(std::string_view path, const std::type_info& type, Callback<std::shared_ptr<Asset>> loaded);

    // Drops what nothing refers to.
    static void UnloadUnused();
};

}  // namespace eng
