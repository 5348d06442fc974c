#include "engine/assets/assets.h"

namespace eng {

std::shared_ptr<Asset> Assets::LoadAny(std::string_view, const std::type_info&) {
    return nullptr;
}
void Assets::LoadAnyAsync(std::string_view, const std::type_info&, Callback<std::shared_ptr<Asset>>) {}
void Assets::UnloadUnused() {}

}  // namespace eng
