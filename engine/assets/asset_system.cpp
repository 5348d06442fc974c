#include "engine/assets/asset_store.h"
#include "engine/loop/system.h"

namespace eng {
namespace {

class AssetSystem final : public System {
public:
    void Run() override {}

private:
    AssetStore m_Store;
};

}  // namespace

std::unique_ptr<System> MakeAssets(const AppOptions&) {
    return std::make_unique<AssetSystem>();
}

}  // namespace eng
