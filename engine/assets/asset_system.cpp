/*
 * Owns the asset store and its loader; each Run first removes the bundles that report themselves
 * destroyed, then lets the loader work.
 */
#include "engine/assets/asset_loader.h"
#include "engine/assets/bundle.h"
#include "engine/loop/system.h"

namespace eng {
namespace {

class AssetSystem final : public System {
public:
    void Run() override {
        std::erase_if(m_Store.bundles, [](const auto& bundle) { return bundle->Destroyed(); });
        m_Loader.Run();
    }

private:
    AssetStore m_Store;
    // Must stand below m_Store, which it refers to: it is built after the store and gone before
    // it.
    AssetLoader m_Loader{m_Store};
};

}  // namespace

std::unique_ptr<System> MakeAssets(const AppOptions&) {
    return std::make_unique<AssetSystem>();
}

}  // namespace eng
