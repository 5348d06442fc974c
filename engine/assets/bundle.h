// Assets that are opened together, such as the figure of a fighter with its pictures. The path X/name.assetbundle means
// the file X/name.* below the data folder, or else the files in X/name/; nobody writes lists.
//
//     Bundle::Open(path, Callback<Ref<Bundle>>(this, [this](Ref<Bundle> bundle) {
//         if (!bundle) return LogError("no figure {}", m_Name);
//         if (const auto figure = bundle->Load<Template>(m_Name)) figure->Make(node);
//         bundle->Close();
//     }));
#pragma once

#include "engine/assets/asset_loader.h"
#include "engine/base/ref.h"

namespace eng {

class Bundle final : public Object {
public:
    // Takes the same addresses as web requests. Reports in a later frame, with none when there is nothing.
    static void Open(std::string_view address, Callback<Ref<Bundle>> opened);
    static bool Ready();  // whether opening may begin

    // By name, at once.
    template <class T = Asset>
    std::shared_ptr<T> Load(std::string_view name) {
        return std::static_pointer_cast<T>(Load(name, typeid(T)));
    }

    // All of them, the one called like the bundle first, the others by name. Reports in a later frame.
    void LoadAll(Callback<const AssetList&> loaded);

    // References to the bundle become empty. What is in use stays; with its objects, the rest is unloaded too.
    void Close(bool withObjects = false);

    const std::vector<AssetSource>& Content() const { return m_Content; }
    std::string Describe() const override { return m_Name; }

    static const std::vector<std::unique_ptr<Bundle>>& AllOpen();

private:
    Bundle(std::string name, std::vector<AssetSource> content)
        : m_Name(std::move(name)), m_Content(std::move(content)) {}
    std::shared_ptr<Asset> Load(std::string_view name, const std::type_info& type);

    std::string m_Name;
    std::vector<AssetSource> m_Content;
};

}  // namespace eng
